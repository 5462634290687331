#pragma once

#include "naval/meta/fleet/PreBattleAttackShipsRender.h"

class Game;
struct FightInfo;

namespace Tessaron {

/// Shows both fleets before one fight until the player is ready, and lets him swap ships through the server.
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
    Owned<PreBattleAttackShipsRender> screen;
    Task showScreenTask;
};

} // namespace Tessaron
