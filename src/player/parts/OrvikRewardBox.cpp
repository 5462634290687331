/*
 * Fills reward boxes from a checked table of sizes and part weights. A box seeds its own generator
 * from the clock, settles its number of parts, then draws them one by one into stacks. `GetRank`
 * turns wins into the rank that the constructor expects, and `RandomizeParts` later picks a few
 * stacks with the shared generator.
 */
#include "player/parts/OrvikRewardBox.h"

#include "engine/core/OrderedMap.h"
#include "engine/core/Random.h"
#include "engine/data/DataTable.h"
#include "platform/time/Clock.h"
#include "player/parts/BoxDraws.h"
#include "player/parts/TroopParametersUtils.h"

namespace {

// The three lists run in step: entry `rank - 1` belongs to one rank. `requiresPart` maps a kind to
// its weight.
struct BoxRules {
    std::vector<int> ranks;
    std::vector<int> ranksType0Box;
    std::vector<int> ranksType1Box;
    OrderedMap<std::string, int> requiresPart;

    FIELDS(ranks, ranksType0Box, ranksType1Box, requiresPart)
};

const DataTable<BoxRules> rules("tables/reward-boxes.json", [](const BoxRules& table) {
    RequireData(!table.ranks.empty() && std::ranges::is_sorted(table.ranks), "rising numbers in \"ranks\"");
    RequireData(table.ranksType0Box.size() == table.ranks.size() &&
                    table.ranksType1Box.size() == table.ranks.size(),
                "a size of both boxes for each of the \"ranks\"");
    RequireData(!table.requiresPart.empty(), "at least one part in \"requiresPart\"");
    for (const auto& [kind, weight] : table.requiresPart) {
        TroopParametersUtils::RequirePart(kind);
        RequireData(weight > 0, "a weight above 0 for \"" + kind + '"');
    }
});

Random RandomOfThisMillisecond() {
    return The<Random>().Fork(The<Clock>().LocalNow().Millisecond());
}

// Walks through the weights until the draw is used up. With weights 3 and 1 the draw is 1 to 4: 1
// to 3 give the first kind, 4 the second. As weights are above 0, the loop always finds one.
const std::string& DrawKind(Random& random) {
    int total = 0;
    for (const auto& [kind, weight] : rules->requiresPart)
        total += weight;
    int left = random.Range(1, total + 1);
    for (const auto& [kind, weight] : rules->requiresPart)
        if ((left -= weight) <= 0)
            return kind;
    throw DataError("No valid part selected. Check simpleChance configuration.");
}

} // namespace

// Rank 0, which `GetRank` answers from the last number of wins on, throws here.
OrvikRewardBox::OrvikRewardBox(int type, int rank, int) {
    const auto& sizes = type == Loss ? rules->ranksType0Box : rules->ranksType1Box;
    if (rank < 1 || rank > std::ssize(sizes))
        throw std::out_of_range("Invalid rank data.");
    auto random = RandomOfThisMillisecond();
    // The size is drawn before the parts from the same generator, so swapping these steps would
    // change every box.
    AddRandomParts(BoxDraws::DetermineCount(random, sizes[rank - 1]), random);
}

OrvikRewardBox OrvikRewardBox::WithCount(int count) {
    OrvikRewardBox box;
    auto random = RandomOfThisMillisecond();
    box.AddRandomParts(count, random);
    return box;
}

void OrvikRewardBox::AddRandomParts(int count, Random& random) {
    for (int i = 0; i < count; ++i)
        BoxDraws::AddOne(parts, DrawKind(random));
}

int OrvikRewardBox::GetRank(int fightWin) {
    return BoxDraws::RankByWins(rules->ranks, fightWin);
}

std::vector<PartShipData> OrvikRewardBox::RandomizeParts(std::vector<PartShipData> parts) {
    auto& random = The<Random>();
    const int size = static_cast<int>(parts.size());
    const int kept = std::min(random.Range(3, 5), size);
    // Swaps only with places from `i` on, so no stack is picked twice or lost. Two stacks are both
    // kept.
    for (int i = 0; i < kept; ++i)
        std::swap(parts[i], parts[random.Range(i, size)]);
    parts.resize(kept);
    return parts;
}
