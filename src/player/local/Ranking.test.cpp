/*
 * Checks the board through the server's public calls, with a score table written by each test or
 * the game's own. The fixture numbers its rivals so that the score follows from the name: "r7" has
 * 700 points. The player joins the board too, so the expected sizes are one above the number of
 * rivals.
 */
#include "testing/LocalGame.h"

#include <doctest/doctest.h>

namespace {

struct Ranked : LocalGame {
    /// Rivals "r1", "r2" ... with 100, 200 ... points.
    void RivalsUpTo(int count, const std::string& moreLines = "") {
        std::string table = "header\r\n";
        for (int i = 1; i <= count; ++i)
            table += fmt::format("r{0},2026-01-01 10:00:00,{0}00,Rival {0}\r\n", i);
        Data("tables/scores.csv", table + moreLines);
    }

    std::vector<FlagStats> All() { return Answer(server->LoadScores("", 0, 1000)); }
    FlagStats Score(const std::string& who) {
        return Replied<FlagStats>([&](auto reply) { server->LoadScore("", who, reply); });
    }
};

} // namespace

TEST_CASE_FIXTURE(Ranked, "every player with experience has a rival just below") {
    CHECK(All().size() == 401);
    // With 0 experience there is no rival at or below the player, and the answer is an empty
    // entry.
    CHECK(Answer(server->FindEnemey(id, "")).IDUser.empty());
    for (const int experience : {325, 2501, 70'000, 5'000'000}) {
        me->Experience = experience;
        const auto rival = Answer(server->FindEnemey(id, ""));
        CHECK(rival.IDUser.starts_with("rival"));
        // No entry may lie between the rival found and the player, so the rival is the nearest
        // from below.
        CHECK(std::ranges::none_of(
            All(), [&](auto& entry) { return entry.Score > rival.Score && entry.Score <= experience; }));
    }
}

TEST_CASE_FIXTURE(Ranked, "damaged lines and repeated scores are left out of the board") {
    RivalsUpTo(
        20, "twin,2026-01-01 10:00:00,100,Twin\nshort,2026-01-01 10:00:00,1\nlazy,2024-1-2 3:04:05,2,Lazy\n"
            "quoted,2026-01-01 10:00:00,\"9000\",\"<b>Ann, the Bold\"");
    const auto all = All();
    // The 22 are 20 rivals, the quoted line and the player. "twin" repeats the 100 points of "r1",
    // and the comma inside quotes does not split the name.
    CHECK(all.size() == 22);
    CHECK(all.front().NameUser == "<b>Ann, the Bold");
    CHECK(all.back().IDUser == id);
}

TEST_CASE_FIXTURE(Ranked, "ranges are cut to the board and places count from 1") {
    // The player makes it 21 entries, so from 19 there are 2 left. A score of 2000 shares the
    // first place with "r20", 1950 has one entry above it, and -1 is held at the last place.
    RivalsUpTo(20);
    for (const auto& [start, count, size] :
         {std::array{-5, 3, 3}, {19, 5, 2}, {21, 5, 0}, {22, 1, 0}, {0, -1, 0}})
        CHECK(std::ssize(Answer(server->LoadScores("", start, count))) == size);
    for (const auto& [score, place] : {std::pair{99'999, 1}, {2000, 1}, {1950, 2}, {-1, 21}})
        CHECK(Answer(server->LoadPositionOrMax("", id, score)) == place);
}

TEST_CASE_FIXTURE(Ranked, "asking for a score adds nobody, and moves only the player") {
    RivalsUpTo(60);
    CHECK(Score("r60").Score == 6000);
    CHECK(Score("stranger").NameUser == "Trainer");

    me->Experience = 90'000;
    CHECK(Answer(server->LoadPosition("", id, 0)) == 1);
    Answer(server->ChangeNickname(id, "<i>Bea"));
    // 60 rivals and the player: "stranger" was answered but not added.
    CHECK(All().size() == 61);
    CHECK(All().front().NameUser == "<i>Bea");
}

TEST_CASE_FIXTURE(Ranked, "on a small board the rivals gain points twice a day, and the player none") {
    // With the player this makes 19 entries, few enough for the rivals to gain points; with 20
    // rivals the scores stay as in the table.
    RivalsUpTo(18);
    const int first = Score("r1").Score;
    // The first load brings points already, so later gains are measured from here and not from
    // 100.
    CHECK(first > 100);
    CHECK(All().front().Score < 1800 + 5000);

    Later(TimeSpan::FromHours(11));
    CHECK(Score("r1").Score == first);
    Later(TimeSpan::FromHours(19));
    const int gain = Score("r1").Score - first;
    CHECK((gain > 0 && gain < 10'000));

    Later(TimeSpan::FromDays(100));
    const auto all = All();
    CHECK(all.size() == 19);
    CHECK(std::ranges::is_sorted(all, std::greater(), &FlagStats::Score));
    CHECK(all.back().IDUser == id);
    CHECK(all.back().Score == 0);
}
