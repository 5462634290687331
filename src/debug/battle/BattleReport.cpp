#include "debug/battle/BattleReport.h"

#include "battle/mode/BattleModeBase.h"
#include "battle/sides/BattleSide.h"
#include "engine/core/Loop.h"
#include "platform/graphics/Graphics.h"

BattleReport::BattleReport(BattleModeBase& mode, std::string units) : units(std::move(units)) {
    for (const Side side : {Side::First, Side::Second}) {
        for (const auto& kind : mode.PlayerOf(side).GetKindShips())
            bought[side][kind] = 0;
        mode.PlayerOf(side).onBuyShip.Add(*this,
                                          [this, side](const std::string& kind) { ++bought[side][kind]; });
    }
    mode.onEnd.Add(*this, [this](const BattleResult& result) { Print(result); });
}

void BattleReport::Print(const BattleResult& result) const {
    fmt::print("winner: {}\n", result.IsWin() ? "First" : result.IsDraw() ? "none" : "Second");
    fmt::print("scores: {} {}\n", result.score1, result.score2);
    fmt::print("duration: {:.1f}\n", result.duration);
    fmt::print("{} First: {}\n", units, TroopsOf(Side::First, result.player1.troopsCreate));
    fmt::print("{} Second: {}\n", units, TroopsOf(Side::Second, result.player2.troopsCreate));
    // The end is still to be seen where a picture is taken.
    if (!The<Graphics>().Draws())
        The<Loop>().Quit();
}

// The kinds are told only of purchases by the rules, so a side that dropped cards gets just its total.
std::string BattleReport::TroopsOf(Side side, int total) const {
    int listed = 0;
    std::string kinds;
    if (const auto counts = bought.find(side); counts != bought.end())
        for (const auto& [kind, count] : counts->second) {
            kinds += fmt::format(" {}={}", kind, count);
            listed += count;
        }
    return std::to_string(total) + (listed == total ? kinds : "");
}
