/*
 * Loads the tactics once for all, checks that an attack can be drawn from them, and draws
 * attackers in proportion to their weights.
 */
#include "battle/troops/ai/Tactics.h"

#include "engine/core/Random.h"
#include "engine/core/Ref.h"
#include "engine/data/DataTable.h"
#include "player/TroopKind.h"

namespace {

const DataTable<Tactics> standard("tables/tactics.json", [](const Tactics& table) {
    RequireData(!table.attackBands.empty(), "at least one of the \"attackBands\"");
    int sum = 0;
    for (const auto& [kind, weight] : table.attackWeights) {
        RequireData(TroopKind::IndexOf(kind) >= 0, "a kind of troop, found \"" + kind + '"');
        sum += weight;
    }
    RequireData(sum > 0, "a weight above 0 in \"attackWeights\"");
});

} // namespace

const Tactics& Tactics::Standard() {
    return *standard;
}

const std::string& Tactics::DrawAttacker() const {
    int sum = 0;
    for (const auto& [kind, weight] : attackWeights)
        sum += weight;
    // With weights 3 and 1, a draw of 0, 1 or 2 falls below zero at the first kind, while 3
    // becomes 0 there and picks the second.
    int drawn = The<Random>().Range(0, sum);
    for (const auto& [kind, weight] : attackWeights)
        if ((drawn -= weight) < 0)
            return kind;
    throw Absent("no kind of troop has a weight for attacks");
}
