/*
 * Checks the single board, with its limit and its rule for equal scores, and then the board cut
 * into bands. The helpers build entries and join their ids into a string, so that one comparison
 * covers both content and order.
 */
#include "player/leaderboard/Rivals.h"

#include <doctest/doctest.h>

namespace {

Rivals::Board::Entry User(const char* id, int score) {
    return std::make_shared<FlagScore>(FlagScore{{.IDUser = id, .Score = score}});
}

std::string Ids(const Rivals::Board::Entries& entries) {
    std::string ids;
    for (const auto& entry : entries)
        ids += entry->IDUser;
    return ids;
}

Rivals::Board BoardOf(const Rivals::Board::Entries& entries) {
    // A hundred bands of 2500 points reach up to 250,000, and one more takes what lies above.
    return {1, 1501, 0, 2500, 100, entries};
}

} // namespace

TEST_CASE("a full board drops its lowest entry for an equal one, and refuses a lower one") {
    const Tracked owner;
    Leaderboard<FlagScore> board(1, 2, 0, {User("a", 5), User("b", 9)});
    std::string dropped;
    board.onRemoveUsers.Add(owner, [&](const auto& users) { dropped += Ids(users); });
    SUBCASE("sorted") {
        board.RecalculatePosition();
    }
    // Runs the case again with `Sorted` false, where the lowest entry is searched for instead of
    // taken from the end.
    SUBCASE("unsorted") {}

    board.AddOrUpdateUserScore(User("c", 4), 0);
    // 4 was refused, but 5 equals the lowest and pushes `a` out. The next call finds `d` already
    // there and only updates it.
    board.AddOrUpdateUserScore(User("d", 5), 0);
    board.AddOrUpdateUserScore(User("d", 10), 0);
    CHECK(Ids(board.RecalculatePosition()) == "db");
    CHECK(dropped == "a");
}

TEST_CASE("only so many entries may share a score") {
    Leaderboard<FlagScore> board(1, 10, 0, {User("a", 700), User("b", 700)});
    board.AddOrUpdateUserScore(User("c", 700), 2);
    // Two entries have 700 already, so `c` overwrites the first of them, `a`.
    CHECK(Ids(board.Scores) == "cb");
}

TEST_CASE("a place is counted across the bands, from 1") {
    CHECK(BoardOf({}).FindIndex(0) == 1);
    CHECK(BoardOf({}).FindIndex(3000) == 1);

    const auto board = BoardOf(
        {User("e", -10), User("d", 2499), User("b", 7000), User("c", 5000), User("a", 2'000'000'000)});
    CHECK(Ids(board.GetRange(0, 5)) == "abcde");
    CHECK(Ids(board.GetRange(1, 2)) == "bc");
    CHECK_THROWS_AS(board.GetRange(4, 2), std::out_of_range);
    // For 5001, `a` counts from the top band; in the band from 5000 to 7499 `c` is the first entry
    // not above it, at index 1, which makes 1 + 1 + 1 = 3.
    for (const auto& [score, place] :
         {std::pair{7001, 2}, {7000, 2}, {5001, 3}, {5000, 3}, {2499, 4}, {1, 5}, {0, 5}})
        CHECK(board.FindIndex(score) == place);
}

TEST_CASE("a user who rises into another band leaves the old one, unless landing on its very edge") {
    auto board = BoardOf({User("a", 2400), User("b", 4900)});
    // The search for the old entry starts at 2600 - 2500 - 1 = 99, in the lowest band, which holds
    // `a` at 2400.
    board.AddOrUpdateUserScore(User("a", 2600), 0);
    CHECK_FALSE(board.Find("a", 2400));
    CHECK(board.Find("a", 2500));
    board.AddOrUpdateUserScore(User("b", 5000), 0);
    CHECK(board.Find("b", 4900));
}
