#pragma once

#include "battle/mode/state/BattleStateBase.h"

namespace Tessaron {

class TessaronMode;
class TopMenuRender;
struct SeaBattleSetup;
struct TessaronModeData;

/// One sea battle of the player, from the attack to the way back into the lobby.
class StateBattle : public BattleStateBase {
public:
    using BattleStateBase::BattleStateBase;

    /// The only way into a battle, after the state has been entered. Without a `topMenuRender` it makes a bar
    /// of its own. The callback runs when the battle has started, or has been called off.
    void Attack(const std::string& enemyID, ModeBattle mode, const std::function<void()>& onIntialized);

    /// Null before the battle is built, and once it is torn down.
    Ref<TessaronMode> Battle() const;

    /// Counts one use of the kind among the player's favourites.
    static std::vector<int> StatsUseShip(const std::string& kind, std::vector<int> ships);

private:
    // StateBattle.cpp
    Routine SetUp(Ref<Node> modeScene, ModeBattle typeMode) override;
    Routine CreateMode(Ref<Node> modeScene, ModeBattle typeMode);
    void StartTutorialMode(const Ref<Node>& modeScene);
    SeaBattleSetup Setup() const;
    int StepAfterWin(int step) const override;
    void TearDown() override;
    void EnterLobby() override { game->enterLobby(); }

    // StateBattleResult.cpp
    Routine OpenVictory(bool winUser) override;
    Owned<VictoryBattleUI> MakeTotals(const Ref<Node>& pattern) const override;
    void CountLosses() const;
    Routine OpenReward();
    Routine ShowGold();

    Owned<TopMenuRender> ownTopMenu;
};

} // namespace Tessaron
