#pragma once

#include "engine/scene/OwnNode.h"
#include "naval/meta/fleet/PreBattleAttackShipsRender.h"

class Game;
struct FightInfo;

namespace Tessaron {

/// Shows both fleets before one fight until the player is ready, and lets him swap ships through the server.
/// Its sky covers the bare sea for as long as this object lives: until the islands stand.
class PreBattleAttackShips : public Tracked {
public:
    PreBattleAttackShips(Ref<Game> game, std::shared_ptr<FightInfo> fight, float timeDelayClose);

    /// The task is over `timeDelayClose` after the screen began to close.
    Ref<RoutineTask> Activate();
    void Deactivate() { showScreenTask->Stop(); }

private:
    Routine ShowScreen();
    void AskForChange(int place, const std::string& kind);
    void OnChanged(int place, FleetData::Ships ships);

    Ref<Game> game;
    std::shared_ptr<FightInfo> fight;
    float timeDelayClose;
    OwnNode sky;
    Owned<PreBattleAttackShipsRender> screen;
    Task showScreenTask;
};

} // namespace Tessaron
