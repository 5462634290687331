/*
 * Checks reward boxes against the game's real tables, first the rank for a number of wins, then
 * the contents by type. Since a box depends on the clock, the second test moves the time on
 * between boxes and gathers the counts that turn up.
 */
#include "naval/meta/fleet/RewardBox.h"

#include "testing/LocalGame.h"

#include <doctest/doctest.h>
#include <set>

using Tessaron::RewardBox;

TEST_CASE("the rank of a ship box rises with the wins") {
    HeadlessGame game;
    // The pairs sit on the edges: 29 wins still give rank 1 and 30 give rank 2. A million gives 0,
    // not the top rank.
    for (const auto& [wins, rank] :
         {std::pair{0, 1}, {29, 1}, {30, 2}, {186, 3}, {187, 4}, {314, 5}, {1'000'000, 0}})
        CHECK(RewardBox::GetRank(wins) == rank);
}

TEST_CASE("each type of ship box holds its numbers of simple and rare parts") {
    HeadlessGame game;
    // Ranks 0 and 9 expect the same as 1 and 5, their nearest rows. The turret's 45, 60 and 75 are
    // 3, 4 and 5 parts times 15.
    const struct {
        int type, rank, repeat;
        std::set<int> simple, rare;
    } cases[] = {{0, 1, 0, {1, 2, 3}, {0}},
                 {0, 0, 0, {1, 2, 3}, {0}},
                 {1, 5, 0, {20, 21, 22}, {1, 2, 3}},
                 {1, 9, 0, {20, 21, 22}, {1, 2, 3}},
                 {3, 1, 0, {0}, {1}},
                 {3, 5, 0, {2}, {3}},
                 {4, 1, 15, {45, 60, 75}, {0, 15, 30}},
                 {4, 1, 0, {0}, {0}},
                 {2, 1, 0, {0}, {0}}};
    std::set<std::string> kinds;
    for (const auto& row : cases) {
        std::set<int> simple, rare;
        // Sixty steps of one second meet every value from 0 to 59, so no two boxes of a row share
        // a seed.
        for (int second = 0; second < 60; ++second) {
            The<Clock>().SetUtc(The<Clock>().UtcNow() + TimeSpan::FromSeconds(1));
            auto parts = RewardBox(row.type, row.rank, row.repeat).parts;
            const int all = CountOf(parts);
            for (const auto& stack : parts)
                kinds.insert(stack.ID);
            // These two kinds are the rare ones; what remains is simple, with at most one stack
            // for each of four kinds.
            std::erase_if(parts,
                          [](const auto& stack) { return stack.ID == "speed" || stack.ID == "rotate"; });
            CHECK(parts.size() <= 4);
            simple.insert(CountOf(parts));
            rare.insert(all - CountOf(parts));
        }
        // The sets must be equal, so each expected count has to turn up and no other may.
        CHECK(simple == row.simple);
        CHECK(rare == row.rare);
    }
    CHECK(kinds.size() == 6);
    CHECK(ToJson(RewardBox(1, 5).parts) == ToJson(RewardBox(1, 5).parts));
}
