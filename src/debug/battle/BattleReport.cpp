#include "debug/battle/BattleReport.h"

#include "battle/mode/BattleModeBase.h"
#include "battle/sides/BattleSide.h"
#include "engine/core/Loop.h"
#include "platform/graphics/Graphics.h"

BattleReport::BattleReport(Ref<BattleModeBase> watched, std::string units)
    : mode(std::move(watched)), units(std::move(units)) {
    for (const Side side : {Side::First, Side::Second}) {
        for (const auto& kind : mode->PlayerOf(side).GetKindShips())
            bought[side][kind] = 0;
        mode->PlayerOf(side).onBuyShip.Add(*this,
                                           [this, side](const std::string& kind) { ++bought[side][kind]; });
    }
    mode->CompleteMission.Add(*this, [this] { Print("First"); });
    mode->FailMission.Add(*this, [this] { Print("Second"); });
    mode->DrawMission.Add(*this, [this] { Print("none"); });
}

void BattleReport::Print(std::string_view winner) const {
    fmt::print("winner: {}\n", winner);
    fmt::print("scores: {} {}\n", mode->Score(Side::First), mode->Score(Side::Second));
    fmt::print("duration: {:.1f}\n", mode->Duration());
    fmt::print("{} First: {}\n", units, TroopsOf(Side::First));
    fmt::print("{} Second: {}\n", units, TroopsOf(Side::Second));
    // The end is still to be seen where a picture is taken.
    if (!The<Graphics>().Draws())
        The<Loop>().Quit();
}

// The kinds are told only of purchases by the rules, so a side that dropped cards gets just its total.
std::string BattleReport::TroopsOf(Side side) const {
    const int total = mode->BuiltBy(side);
    int listed = 0;
    std::string kinds;
    if (const auto counts = bought.find(side); counts != bought.end())
        for (const auto& [kind, count] : counts->second) {
            kinds += fmt::format(" {}={}", kind, count);
            listed += count;
        }
    return std::to_string(total) + (listed == total ? kinds : "");
}
