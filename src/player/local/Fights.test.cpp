/*
 * Plays fights through the `LocalGame` fixture and checks what they do to the player. The cases
 * follow a fight from its start, with the opponent's id, name and walls, to its result, with pay,
 * counters and streaks. Several of them set the held profile or the started fight directly, which
 * works because the server uses those same objects. Places and parts are drawn at random, so the
 * checks compare sorted kinds, counts or ranges.
 */
#include "platform/storage/Settings.h"
#include "player/WallKind.h"
#include "testing/LocalGame.h"

#include <doctest/doctest.h>

namespace {

/// The kinds on places 1 to 4, sorted. No place may be taken twice.
std::string WallsOf(const CommanderInfo& player) {
    std::set<int> places;
    std::multiset<std::string> walls;
    for (const auto& structure : player.Baza.Structures) {
        // Covers every structure, not just walls, so a wall put on top of another building fails
        // here as well.
        CHECK(places.insert(structure.place).second);
        if (structure.id.starts_with("wall") && structure.place >= 1 && structure.place <= 4)
            walls.insert(structure.id);
    }
    // The multiset has sorted the kinds, which makes the text independent of the places that were
    // drawn.
    return fmt::format("{}", fmt::join(walls, " "));
}

} // namespace

TEST_CASE_FIXTURE(LocalGame, "the first opponent is the player's own base with one wall") {
    const auto fight = StartFight("", 2000);
    CHECK(fight->Player1 == me);
    CHECK(WallsOf(*fight->Player2) == "wall1");
    // The wall went to the copy only, and the player's own base must stay without one.
    CHECK(WallsOf(*me).empty());
    CHECK(fight->RewardExp == 325);
    CHECK(fight->RewardPoint == 2000);
    // A new player has no experience, so the four extra attack parts must be included.
    CHECK(FindBy(fight->RewardPartsWin, &PartShipData::ID, "attack")->Count >= 4);
    CHECK(std::abs(CountOf(fight->RewardPartsWin) - 12) <= 1);
    CHECK(me->Stats.FightsStart == 1);
    // One above the largest amount that is granted, so the reward falls to 400 instead of staying
    // near 2000.
    CHECK(StartFight("", 2001)->RewardPoint == 400);
}

TEST_CASE_FIXTURE(LocalGame, "the opponent has an id of its own, and a name from the board or none") {
    const auto best = Answer(server->LoadScores("", 0, 1)).at(0);
    // An empty id and the player's own both become "rival". An id unknown to the board is kept but
    // gets the default name, and only one from the board brings its own name.
    const std::string cases[][3] = {{"", "rival", "Trainer"},
                                    {id, "rival", "Trainer"},
                                    {"nobody", "nobody", "Trainer"},
                                    {best.IDUser, best.IDUser, best.NameUser}};
    for (const auto& [asked, expectedID, name] : cases) {
        const auto fight = StartFight(asked);
        CHECK(fight->Player2->ID == expectedID);
        CHECK(fight->Player2ID == expectedID);
        CHECK(fight->Player2->Name == name);
    }
}

TEST_CASE_FIXTURE(LocalGame, "the opponent's walls follow the player's experience and never share a place") {
    struct Case {
        int experience;
        FakeServerAPI::Structures own;
        std::string walls;
    };
    // Past the last threshold there is no next one to move towards, so no wall turns and all four
    // are of the kind before the last.
    const std::string lastButOne = (WallKind::All().end() - 2)->id;
    // Below 3000 an existing wall gains one of its own kind, and a base without walls gets a
    // "wall1" if a place is free. From 3000 on the player's walls are discarded, so "wall9" leaves
    // no trace. Entries with an empty id still occupy their places, which is why the last case
    // ends with no wall at all.
    const Case cases[] = {
        {2999, {{"wall2", 1}}, "wall2 wall2"},
        {100, {{"", 1}, {"", 2}, {"", 3}}, "wall1"},
        {100, {{"wall1", 1}, {"", 2}, {"", 3}, {"", 4}}, "wall1"},
        {3000, {{"wall9", 1}}, "wall1 wall1 wall1 wall2"},
        {11999, {}, "wall2 wall2 wall2 wall2"},
        {12000, {}, "wall2 wall2 wall2 wall2"},
        {10'000'000, {}, fmt::format("{0} {0} {0} {0}", lastButOne)},
        {5000, {{"", 1}, {"", 2}, {"", 3}, {"", 4}}, ""},
    };
    for (const auto& [experience, own, walls] : cases) {
        me->Experience = experience;
        me->Baza.Structures = own;
        // Places are drawn anew for each fight, so several attempts give a shared place more
        // chances to show up.
        for (int attempt = 0; attempt < 5; ++attempt)
            CHECK(WallsOf(*StartFight()->Player2) == walls);
    }
}

TEST_CASE_FIXTURE(LocalGame, "each result pays its own parts and is counted") {
    const auto fight = StartFight();
    // This is the object that the server pays from, so the values set here are what each
    // `FinishFight` below hands out.
    fight->RewardExp = 10;
    fight->RewardPartsWin = {{"speed", 7}, {"sails", 1}};
    fight->RewardPartsFail = {{"speed", 2}};

    struct Case {
        bool won, capitulation, draw;
        int parts;
        int CommanderInfo::Statistics::* counter;
    };
    using S = CommanderInfo::Statistics;
    // A draw changes the outcome only if the player is named as winner. With the opponent as
    // winner it is counted as an ordinary loss.
    for (const auto& [won, capitulation, draw, parts, counter] :
         {Case{true, false, false, 7, &S::FightsWin}, Case{true, false, true, 2, &S::FightsDraw},
          Case{false, false, false, 2, &S::FightsFail}, Case{false, false, true, 2, &S::FightsFail},
          Case{false, true, false, 0, &S::FightsFail}}) {
        // One fight serves all five results, so each is measured against the profile as it stood
        // just before.
        const CommanderInfo before(*me);
        FinishFight(won ? me->ID : fight->Player2->ID, capitulation, draw);
        auto stats = before.Stats;
        ++(stats.*counter);
        ++stats.FightsFinish;
        stats.GlobalMapPos += won;
        CHECK(me->Stats == stats);
        // The win is expected to raise this count by 7, with the single "sails" part not showing
        // in it.
        CHECK(CountOf(me->PartsShip) == CountOf(before.PartsShip) + parts);
        CHECK(me->Experience == before.Experience + 10);
        // `RewardPoint` was left as `StartFight` set it, and it is due for every result,
        // capitulation included.
        CHECK(me->MoneyPoint == before.MoneyPoint + 400);
    }
}

TEST_CASE_FIXTURE(LocalGame, "streaks are counted from the third win on, and outlive a restart") {
    const auto fight = [&](const std::string& rival, bool won) {
        StartFight(rival);
        FinishFight(won ? id : rival);
        return The<Settings>().GetText("history");
    };
    fight("a", true);
    // Two wins leave no streak behind, and the third opens it with a `lastComplexy` of 2.
    CHECK(fight("b", true) == "null");
    CHECK(fight("c", true) == R"({"wins":1,"fails":0,"lastComplexy":2,"enemy":["c"]})");
    Reopen();
    for (const auto* rival : {"d", "e", "f"})
        fight(rival, false);
    // Four losses take `lastComplexy` from 2 to -2, and the fourth pushes "c" out of the list.
    // Both show that the streak from before the restart was continued.
    CHECK(fight("g", false) == R"({"wins":0,"fails":4,"lastComplexy":-2,"enemy":["d","e","f","g"]})");
}

TEST_CASE_FIXTURE(LocalGame, "the figures of a battle replace the player's") {
    CommanderInfo::Statistics stats{.FightsWin = 9, .WallsED = 3, .ShipFavorite = {1, 2}};
    Answer(server->StatsFight(id, &stats));
    stats.ShipFavorite = {4, 5, 6};
    Answer(server->StatsFight(id, &stats));
    // The 9 wins must not arrive, and the second report replaces the two favourites without adding
    // its third.
    CHECK(me->Stats == CommanderInfo::Statistics{.WallsED = 3, .ShipFavorite = {4, 5}});
}
