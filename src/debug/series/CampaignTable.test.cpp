/*
 * Feeds three campaigns of one player through Read() and checks the row, the closing line and the
 * verdict.
 */
#include "debug/series/CampaignTable.h"

#include "engine/core/Strings.h"

#include <doctest/doctest.h>

TEST_CASE("the table sums up each land, and a campaign counts as won by its last line alone") {
    CampaignTable table;
    const auto play = [&](int seed, const char* army) {
        table.Read(fmt::format("slow {} level 3: {} battles, 4 won, {} minutes, army {}, recruits 6, "
                               "gold 900, wood 30, village full 12 %",
                               seed, seed * 2, seed * 10, army));
    };
    play(1, "100 > 60 > 90");
    play(2, "80 > 30 > 70");
    play(6, "90 > 20 > 50");
    table.Read("slow 1 campaign: won");
    table.Read("slow 2 campaign: won");
    const auto text = table.Text();
    // Seeds 1, 2 and 6 give 2, 4 and 12 battles, so 6.0 on average and 12 at most. The medians are
    // taken column by column.
    CHECK(Strings::Contains(text, "slow                3      6.0   12       30   60  90 > 30 > 70"));
    // Two of three armies fell under half (30 of 80, 20 of 90), and only the last under a third.
    CHECK(Strings::Contains(text, "67   33\n"));
    CHECK(Strings::Contains(text, "won 2 of 3 campaigns, in 2 once under half"));
    CHECK_FALSE(table.IsWon());
    table.Read("slow 6 campaign: won");
    CHECK(table.IsWon());
    table.Read("usual 7 ");
    CHECK_FALSE_MESSAGE(table.IsWon(), "one that has broken off at once was played, too");
}
