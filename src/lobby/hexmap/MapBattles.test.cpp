/*
 * Plays battles on the hex map through the `MapGame` fixture and checks what the rules, the
 * figures and the event log say afterwards. `Drop` starts an attack from one cell on another,
 * `Seconds` lets time pass, and `ApplyBattleResult` settles the battle. `Tell` gives a cell's
 * owner, size and state. `Heard` answers with the events since it was last called, so some tests
 * call it just to empty the log. `Victory` and `Defeat` are meant from Blue's side, also where Red
 * attacks.
 */
#include "testing/MapGame.h"

#include <doctest/doctest.h>

using namespace Orvik::Hexmap;
using enum HexOwner;
using enum BattleOutcome;

// A winning attacker leaves one soldier behind: Blue's 10 become 1 and 9. A beaten one loses as
// many as defend, down to none: Red's 12 against 5 keep 7, Blue's 5 against 10 keep 0. A draw
// costs the attacker 1 and the defender 3, so 4 defenders hold with 1 left, while 3 are wiped out,
// and of the 9 remaining attackers 8 move in.
TEST_CASE("a result moves soldiers and may take the cell, whether the map is shown or hidden") {
    const struct {
        HexOwner side;
        int attackers, defenders;
        BattleOutcome outcome;
        std::string attacker, defender, word;
    } cases[] = {{Blue, 10, 4, Victory, "Blue 1", "Blue 9", "Victory!"},
                 {Blue, 5, 10, Defeat, "Blue 0", "Red 10", "Defeat"},
                 {Red, 12, 5, Defeat, "Red 1", "Red 11", "Defeat"},
                 {Red, 12, 5, Victory, "Red 7", "Blue 5", "Victory!"},
                 {Blue, 10, 4, Draw, "Blue 9", "Red 1", "Draw"},
                 {Blue, 10, 3, Draw, "Blue 1", "Blue 8", "Cell taken!"},
                 {Red, 10, 3, Draw, "Red 1", "Red 8", "Cell taken!"}};
    MapGame game;
    game.step = 0.1;
    for (const bool hidden : {false, true}) {
        for (const auto& [side, attackers, defenders, outcome, attacker, defender, word] : cases) {
            CAPTURE(hidden);
            game.Garrisons({{4, side, attackers}, {8, side == Blue ? Red : Blue, defenders}});
            game.Drop(4, 8);
            CHECK(game.State(8).armyState->currentArmyState == ArmyStateType::Attacking);
            game.Seconds(0.5);
            if (hidden)
                game.map->Hide();
            const auto battle = game.Battles().at(0);
            game.map->ApplyBattleResult(battle, outcome);
            // The second call must change nothing: the sizes and the single "applied" below hold
            // after both.
            game.map->ApplyBattleResult(battle, outcome);
            CHECK(battle->infoPanel->battleResultText->GetNode().Get<Wording>()->Text() == word);
            CHECK(game.Tell(4) == attacker + " Idle");
            CHECK(game.Tell(8) == defender + " Idle");
            // The first letters are the owners' initials. Where they match, the cell was taken,
            // and a march is heard too.
            CHECK(game.Heard() == (attacker[0] == defender[0] ? "created 4-8, march, applied 4-8"
                                                              : "created 4-8, applied 4-8"));

            game.map->Show();
            game.Seconds(3.5);
            CHECK(EnumName(game.Cell(4).armyRender->owner) + " " + game.Number(4) == attacker);
            CHECK(EnumName(game.Cell(8).armyRender->owner) + " " + game.Number(8) == defender);
            CHECK(game.FiguresOut() == 0);
            CHECK_FALSE(battle->infoPanel);
        }
    }
}

TEST_CASE("battles that are due are reported once, the younger first, and not while the map is hidden") {
    MapGame game;
    game.step = 0.1;
    game.Drop(0, 5);
    game.Drop(4, 8);
    game.Heard();
    game.Seconds(20);
    game.map->Hide();
    game.Seconds(8);
    game.map->Show();
    // A battle lasts 50 seconds, and hidden ones count: 20 + 8 leave 22.
    CHECK(game.Battles()[0]->infoPanel->timeText->Text() == "22 sec.");
    game.Seconds(6);
    // All 20 + 7 + 8 + 5 soldiers of the four cells are out.
    CHECK(game.FiguresOut() == 40);
    game.map->Hide();
    // By the end of this, 54 seconds have passed, more than the 50 of either battle, yet the
    // reports wait for `Show`.
    game.Seconds(20);
    CHECK(game.Heard() == "");
    game.map->Show();
    game.Seconds(1);
    CHECK(game.Heard() == "due 4-8, due 0-5");
}

TEST_CASE("of two attacks on one cell, the second is called off when the first has taken it") {
    MapGame game;
    game.Drop(0, 5);
    game.Drop(4, 5);
    const auto first = game.Battles()[0], second = game.Battles()[1];
    game.Heard();

    SUBCASE("and costs nobody") {
        game.map->ApplyBattleResult(first, Victory);
        game.map->ApplyBattleResult(second, Victory);
        CHECK(game.Heard() == "march, applied 0-5");
        CHECK(game.Tell(4) + ", " + game.Tell(5) == "Blue 8 Idle, Blue 19 Idle");
        CHECK(game.Battles().empty());
        CHECK_FALSE(second->infoPanel);
    }
    SUBCASE("but goes on while the cell holds") {
        // Blue's 20 lose 7, and the defenders stay `Attacking` because of the second battle.
        game.map->ApplyBattleResult(first, Defeat);
        CHECK(game.Tell(0) + ", " + game.Tell(5) == "Blue 13 Idle, Red 7 Attacking");
    }
}

TEST_CASE("an army that falls in its own attack loses its cell to whoever attacks that") {
    MapGame game({{4, Blue, 12}, {5, Red, 10}});
    game.Drop(5, 4);
    game.Drop(0, 5);
    game.Heard();
    // Red's 10 fall against 12, which empties cell 5. The waiting attack on it is settled within
    // the same call, and 19 of Blue's 20 move in.
    game.map->ApplyBattleResult(game.Battles()[0], Victory);
    CHECK(game.Heard() == "applied 5-4, march, applied 0-5");
    CHECK(game.Tell(0) + ", " + game.Tell(5) == "Blue 1 Idle, Blue 19 Idle");
}

TEST_CASE("with the red town all other battles end, and cost nobody") {
    MapGame game({{13, Blue, 40}});
    game.Drop(13, 15);
    game.Drop(4, 8);
    const auto other = game.Battles().at(1);
    game.map->ApplyBattleResult(game.Battles()[0], Victory);
    CHECK(game.State(15).owner == Blue);
    // The fall of cell 15 has ended this battle already, so the defeat takes nobody.
    game.map->ApplyBattleResult(other, Defeat);
    CHECK(game.Tell(4) + ", " + game.Tell(8) == "Blue 8 Idle, Red 5 Idle");
    CHECK_FALSE(other->infoPanel);
}

TEST_CASE("a battle goes on while the game is closed") {
    MapGame game;
    game.step = 0.1;
    game.Drop(0, 5);
    game.Seconds(30);
    const auto timeLeft = [&] { return game.Battles().at(0)->infoPanel->timeText->Text(); };

    SUBCASE("for a little while") {
        game.Reopen(10);
        // 30 seconds played and 10 closed leave 10 of 50.
        CHECK(timeLeft() == "10 sec.");
        CHECK(game.Tell(0) == "Blue 20 Attacking");
        game.Seconds(9.5);
        CHECK(game.Heard() == "created 0-5");
        game.Seconds(1.7);
        CHECK(game.Heard().starts_with("due 0-5, applied 0-5"));
    }
    SUBCASE("beyond its end") {
        game.Reopen(60);
        game.Seconds(1);
        CHECK(timeLeft() == "0 sec.");
        CHECK(game.Heard() == "due 0-5");
    }
    SUBCASE("and lasts no longer for a clock that was set back") {
        // A start that lies a day ahead counts as the present: the full 50 seconds show, and the
        // next 5 are taken off from there.
        game.Reopen(-86400);
        CHECK(timeLeft() == "50 sec.");
        game.Reopen(5);
        CHECK(timeLeft() == "45 sec.");
    }
    SUBCASE("unless its start cannot be read") {
        game.Battles()[0]->battleStartTime = "yesterday";
        game.Reopen();
        CHECK(game.Battles().empty());
        CHECK(game.Tell(0) + ", " + game.Tell(5) == "Blue 20 Idle, Red 7 Idle");
    }
    SUBCASE("or it names a cell that is not there") {
        game.Battles()[0]->defenderCellId = 99;
        game.Reopen();
        // The battle is still listed after reopening. Its result removes it and frees the attacker
        // without losses.
        game.map->ApplyBattleResult(game.Battles().at(0), Defeat);
        CHECK(game.Battles().empty());
        CHECK(game.Tell(0) == "Blue 20 Idle");
        CHECK(game.Heard() == "");
    }
}

TEST_CASE("a battle waits for a game that rests, also when that is closed right afterwards") {
    MapGame game;
    game.step = 0.1;
    game.Drop(0, 5);
    game.Seconds(30);
    // The hour away does not count: 30 + 10 seconds leave 10, and reopening must keep that.
    game.LookAway(3600);
    game.Seconds(10);
    game.Reopen();
    CHECK(game.Battles().at(0)->infoPanel->timeText->Text() == "10 sec.");
}

TEST_CASE("the automatic result leaves the game's chance alone") {
    MapGame game;
    game.Drop(0, 5);
    // A copy of the generator: if both give the same next bits at the end, nothing was drawn from
    // the shared one.
    auto untouched = The<Random>();
    std::set<BattleOutcome> outcomes;
    for (int second = 0; second < 60; ++second) {
        // Only the clock changes between the calls, yet the outcomes differ. Blue's 20 against 7
        // get no `Victory` among them.
        The<Clock>().SetUtc(The<Clock>().UtcNow() + TimeSpan::FromSeconds(1));
        outcomes.insert(game.map->GetRandomResult(game.Battles()[0]));
    }
    CHECK(outcomes == std::set{Defeat, Draw});
    CHECK(The<Random>().Bits() == untouched.Bits());
}

TEST_CASE("the automatic attack picks a weaker army if it can, and never the town") {
    MapGame game({{0, Blue, 3}, {4, Blue, 4}});
    game.map->AutoCreateBattle();
    game.map->AutoCreateBattle();
    CHECK(game.Heard() == "created 4-7, created 0-5");
    CHECK_FALSE(game.map->AutoCreateBattle());

    // Nor does it send a last soldier.
    game.Garrisons({{0, Blue, 1}, {4, Blue, 0}, {14, Blue, 50}, {12, Blue, 0}});
    CHECK_FALSE(game.map->AutoCreateBattle());
}
