#pragma once

#include "battle/Side.h"
#include "engine/core/Ref.h"
#include "engine/time/Routine.h"

class BattleModeBase;

/// The steps of a lesson that are the same on land and at sea.
class LessonStepsBase : public Tracked {
public:
    explicit LessonStepsBase(Ref<BattleModeBase> battle) : battle(std::move(battle)) {}

    /// Nobody comes out of that side's houses any more.
    Routine DisablePirateSpawn(Side side);
    Routine EnablePirateSpawn(Side side);

    /// Ends when the player has so many people.
    Routine ValidTakePirates(float count);
    /// Ends when a squad or ship of that side strikes at a colony.
    static Routine ValidShipStartCapturingIsland(Side side);
    /// Ends when the greeting has been read to its end.
    Routine ValidHelloDialogue();

private:
    Ref<BattleModeBase> battle;
};
