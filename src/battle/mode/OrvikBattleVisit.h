#pragma once

#include "battle/mode/state/BattleVisit.h"
#include "screens/prematch/ChooseBonusEvent.h"

class BattleTroopsMode;

/// One troop battle of the player.
class OrvikBattleVisit final : public BattleVisit {
public:
    /// `layout` takes the place of the one that the battle's scene shows, unless it is empty.
    OrvikBattleVisit(Ref<Game> game, Ref<TopMenuUI> bar, int idFight, ChooseBonusEvent bonuses,
                     std::string layout)
        : BattleVisit(std::move(game), std::move(bar)), idFight(idFight), bonuses(std::move(bonuses)),
          layout(std::move(layout)) {}

    /// The counts of the kinds that the player has fought with, and one more use of this one.
    static std::vector<int> StatsUseTroop(const std::string& kind, std::vector<int> troops);

private:
    Ref<BattleTroopsMode> TroopsMode() const;

    // OrvikBattleVisit.cpp
    Routine SetUp(Ref<Node> modeScene, ModeBattle typeMode) override;
    void CreateMode(const Ref<Node>& modeScene, ModeBattle typeMode);
    void StartTutorialMode(const Ref<Node>& modeScene);
    void WatchForPause();
    void HandlePause(bool isPaused);
    Routine LoseWhenAway();
    int StepAfterWin(int step) const override;

    // OrvikBattleVisitResult.cpp
    void OnDecided(const BattleResult& result) override;
    Routine OpenVictory(BattleResult result) override;
    void FixRewards(const BattleResult& result) const;
    void CountLosses(const BattleResult& result) const;
    Routine OpenReward(Verdict verdict);
    Routine ShowGold(Verdict verdict);

    const int idFight;
    const ChooseBonusEvent bonuses;
    const std::string layout;
    Task pauseWatch;
};
