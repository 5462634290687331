/*
 * Fills a box in two stages: the type and rank settle how many simple and rare parts it holds,
 * then each part's kind is rolled against a table of chances. Everything happens in the
 * constructor, with a random source forked from the clock. The table is checked up front, and the
 * drawing code relies on those checks instead of testing again.
 */
#include "naval/meta/fleet/RewardBox.h"

#include "engine/core/Find.h"
#include "engine/core/Globals.h"
#include "engine/core/OrderedMap.h"
#include "engine/data/DataTable.h"
#include "platform/time/Clock.h"
#include "player/parts/BoxDraws.h"

namespace Tessaron {
namespace {

constexpr BoxDraws::Odds rareOdds{.oneMore = 25, .usual = 25};
constexpr int highestDraw = 99;

struct RankData {
    int maxUsuallPart = 0;
    int maxRarePart = 0;

    FIELDS(maxUsuallPart, maxRarePart)
};

using PartChances = OrderedMap<std::string, int>;

struct ShipBoxRules {
    std::vector<int> ranks;
    std::vector<RankData> ranksType0Box, ranksType1Box;
    PartChances simpleChance, rareChance;

    FIELDS(ranks, ranksType0Box, ranksType1Box, simpleChance, rareChance)
};

// The numbers are upper bounds, not shares: the first entry that reaches the draw wins. With
// bounds 30 and 99, a draw of 30 takes the first kind and 31 the second. Null when no bound is
// high enough.
const std::string* KindOfDraw(const PartChances& chances, int draw) {
    const auto* found = FindIf(chances, [&](const auto& entry) { return entry.second >= draw; });
    return found ? &found->first : nullptr;
}

const DataTable<ShipBoxRules> boxRules("tables/ship-reward-boxes.json", [](const ShipBoxRules& table) {
    RequireData(!table.ranks.empty() && std::ranges::is_sorted(table.ranks), "rising numbers in \"ranks\"");
    RequireData(!table.ranksType0Box.empty() && !table.ranksType1Box.empty(), "a row for both boxes");
    // An entry that covers the highest draw covers all lower ones too, so the constructor may
    // dereference the result of KindOfDraw untested.
    RequireData(KindOfDraw(table.simpleChance, highestDraw) && KindOfDraw(table.rareChance, highestDraw),
                "a kind of part for every draw up to 99");
});

// Ranks count from 1. With five rows, rank 0 takes the first and rank 9 the fifth. The rows must
// not be empty, or the clamp would have its bounds reversed.
const RankData& NearestRow(const std::vector<RankData>& rows, int rank) {
    return rows[std::clamp(rank, 1, static_cast<int>(rows.size())) - 1];
}

} // namespace

RewardBox::RewardBox(int type, int rank, int repeat) {
    const auto now = The<Clock>().LocalNow();
    // Only the hour and the second enter the number: 14:05:07 gives 1407.
    auto random = The<Random>().Fork(now.Hour() * 100 + now.Second());

    int simple = 0, rare = 0;
    if (type == Wooden) {
        simple = BoxDraws::DetermineCount(random, NearestRow(boxRules->ranksType0Box, rank).maxUsuallPart);
    } else if (type == Metal || type == Turret) {
        const auto& row = NearestRow(boxRules->ranksType1Box, rank);
        const int times = type == Turret ? repeat : 1;
        // The drawn count is multiplied, not drawn anew: 3 parts and a repeat of 15 give 45, and a
        // repeat of 0 gives none.
        simple = BoxDraws::DetermineCount(random, row.maxUsuallPart) * times;
        rare = BoxDraws::DetermineCount(random, row.maxRarePart, rareOdds) * times;
    } else if (type == RankSplit) {
        // The odd part goes to the rare side: rank 5 gives 2 simple and 3 rare, rank 1 a single
        // rare one.
        simple = rank / 2;
        rare = rank - simple;
    }

    const auto roll = [&](const PartChances& chances, int count) {
        for (int i = 0; i < count; ++i)
            BoxDraws::AddOne(parts, *KindOfDraw(chances, random.Range(0, highestDraw + 1)));
    };
    roll(boxRules->simpleChance, simple);
    roll(boxRules->rareChance, rare);
}

int RewardBox::GetRank(int fightWin) {
    return BoxDraws::RankByWins(boxRules->ranks, fightWin);
}

} // namespace Tessaron
