#pragma once

#include "battle/mode/state/BattleVisit.h"

namespace Tessaron {

class TessaronMode;
class TopMenuRender;
struct SeaBattleSetup;
struct TessaronModeData;

/// One sea battle of the player.
class SeaBattleVisit final : public BattleVisit {
public:
    /// Without a bar it makes one of its own.
    SeaBattleVisit(const Ref<Game>& game, const Ref<TopMenuUI>& bar);

    /// Counts one use of the kind among the player's favourites.
    static std::vector<int> StatsUseShip(const std::string& kind, std::vector<int> ships);

private:
    Ref<TessaronMode> SeaMode() const;

    // SeaBattleVisit.cpp
    Routine SetUp(Ref<Node> modeScene, ModeBattle typeMode) override;
    Routine CreateMode(Ref<Node> modeScene, ModeBattle typeMode);
    void StartTutorialMode(const Ref<Node>& modeScene);
    SeaBattleSetup Setup() const;
    int StepAfterWin(int step) const override;

    // SeaBattleVisitResult.cpp
    Routine OpenVictory(BattleResult result) override;
    Owned<VictoryBattleUI> MakeTotals(const Ref<Node>& pattern) const override;
    void CountLosses(const BattleResult& result) const;
    Routine OpenReward();
    Routine ShowGold();

    Owned<TopMenuRender> ownTopMenu;
};

} // namespace Tessaron
