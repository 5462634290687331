#pragma once

#include "battle/mode/state/BattleStateBase.h"
#include "screens/prematch/ChooseBonusEvent.h"

class BattleTroopsMode;

/// One troop battle of the player, from the attack to the way back into the lobby.
class StateOrvikBattle : public BattleStateBase {
public:
    using BattleStateBase::BattleStateBase;

    void Update() override;

    /// The only way into a battle, after the state has been entered and `topMenuRender` set. The callback
    /// runs when the battle has started, or has been called off.
    void Attack(const std::string& enemyID, int idFight, ModeBattle mode, const ChooseBonusEvent& bonus,
                const std::function<void()>& onIntialized);

    /// Ends the battle as if it had come to that, and answers whether it did: only while `IsFighting`.
    bool EndBattleWith(Verdict verdict);

    /// Null before the battle is built, and once it is torn down.
    Ref<BattleTroopsMode> Battle() const;

    /// The counts of the kinds that the player has fought with, and one more use of this one.
    static std::vector<int> StatsUseTroop(const std::string& kind, std::vector<int> troops);

private:
    // StateOrvikBattle.cpp
    Routine SetUp(Ref<Node> modeScene, ModeBattle typeMode) override;
    void CreateMode(const Ref<Node>& modeScene, ModeBattle typeMode);
    void StartTutorialMode(const Ref<Node>& modeScene);
    void WatchForPause();
    void HandlePause(bool isPaused);
    Routine LoseWhenAway();
    int StepAfterWin(int step) const override;
    void TearDown() override;
    bool AllowsInterstitial() const override;
    void EnterLobby() override;

    // StateOrvikBattleResult.cpp
    void OnDecided() override;
    Routine OpenVictory(bool winUser) override;
    void FixRewards() const;
    void CountLosses() const;
    Routine OpenReward(bool win);
    Routine ShowGold();

    int idFight = 0;
    ChooseBonusEvent bonuses;
    Task pauseWatch;
};
