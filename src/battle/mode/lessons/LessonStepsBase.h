#pragma once

#include "battle/Side.h"
#include "engine/core/Ref.h"
#include "engine/time/Routine.h"

#include <functional>

class BattleModeBase;
class BattleTimer;

/// The steps of a lesson that are the same on land and at sea.
class LessonStepsBase : public Tracked {
public:
    LessonStepsBase(Ref<BattleModeBase> battle, Ref<BattleTimer> clock);

    /// Nobody comes out of that side's houses any more.
    Routine DisablePirateSpawn(Side side);
    Routine EnablePirateSpawn(Side side);

    /// Ends when the player has done what he was asked for. The clock stands until then.
    Routine WaitForPlayer(std::function<bool()> done);
    /// Ends when the player has so many people. He is waited for, too.
    Routine ValidTakePirates(float count);
    /// Ends when a squad or ship of that side strikes at a colony.
    static Routine ValidShipStartCapturingIsland(Side side);
    /// Ends when the greeting has been read to its end.
    Routine ValidHelloDialogue();

private:
    Ref<BattleModeBase> battle;
    Ref<BattleTimer> clock;
};
