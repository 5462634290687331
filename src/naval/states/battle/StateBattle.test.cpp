/*
 * Plays whole battles through the game's own buttons and checks what the player sees and keeps.
 * Most cases enter the lobby with a number of wins and some experience, press the fight button,
 * force a verdict with Decide and follow the windows back. They cover the rewards, the steps of
 * difficulty, the timing of the windows, the lessons, and what a round leaves in memory.
 */
#include "app/config/RemoteConfig.h"
#include "engine/Census.h"
#include "foundation/registry/ObjectCollect.h"
#include "naval/states/battle/Fleets.h"
#include "testing/NavalGame.h"

#include <doctest/doctest.h>

using namespace Tessaron;

namespace {

int PartsOf(const CommanderInfo& player) {
    int sum = 0;
    for (const auto& stack : player.PartsShip)
        sum += stack.Count;
    return sum;
}

} // namespace

// The outcomes run one after another in the same game, so each row builds on the step and the
// defeats left by the row before. From 7 a win leads to 9, a draw stays there, the turret win
// drops to 6, and the two defeats go down to 4 and 2. The defeats in a row go 0, 1, 0, 1, 2 in the
// meantime.
TEST_CASE("every outcome shows its windows, pays what they show, and leads back to the lobby") {
    using enum Verdict;
    const struct {
        const char* button;
        Verdict verdict;
        const char* windows;
        int gold, flags;
        bool parts;
        int step, defeats;
    } outcomes[] = {{"Fight", WIN, "VictoryBattle RewardGold RewardBox ", 300, 300, true, 9, 0},
                    {"Fight", DRAW, "Draw ", 0, 300, false, 9, 1},
                    {"Turret fight", WIN, "VictoryBattle ", 0, 300, false, 6, 0},
                    {"Fight", FAIL, "DefeatBattle RewardBox ", 0, 0, true, 4, 1},
                    {"Fight", CAPITULATION, "DefeatBattle ", 0, 0, false, 2, 2}};

    NavalGame game;
    game.Enter(3, 400);
    The<RemoteConfig>().Set("Ads_bool", "false");
    The<Settings>().SetInt("NumStepCircleBattle", 7);
    game.GetGame()->Advertisement.reset();
    for (const auto& outcome : outcomes) {
        INFO(std::string(outcome.button), " ", EnumName(outcome.verdict));
        // A copy taken before the fight, as the checks below compare the gains of this one
        // outcome.
        const CommanderInfo before(game.Me());
        // The conversion to a string makes this compare the text and not two pointers.
        const bool isClassic = outcome.button == std::string("Fight");
        isClassic ? game.Press(outcome.button) : game.Shortcut(outcome.button);
        const auto battle = game.AwaitBattle();
        CHECK((battle->Mode() == ModeBattle::Classic) == isClassic);
        battle->Decide(outcome.verdict);

        // Forgets the windows on the way into the battle, so that the list holds just those after
        // the verdict.
        game.windows.clear();
        game.Confirm([&] { return game.IsIn<StateLobby>(); });
        CHECK(game.windows == outcome.windows);
        game.FinishLoading();
        CHECK(game.Me().MoneyPoint == before.MoneyPoint + outcome.gold);
        CHECK(game.Me().Experience == before.Experience + outcome.flags);
        CHECK((PartsOf(game.Me()) > PartsOf(before)) == outcome.parts);
        CHECK(The<Settings>().GetInt("NumStepCircleBattle") == outcome.step);
        CHECK(The<Settings>().GetInt("SequenceDefeat") == outcome.defeats);
        CHECK(!The<Settings>().Has("DontSaveResultFight"));
    }
}

TEST_CASE("from the window of the fleets on, the sky hides the sea until its islands stand") {
    NavalGame game;
    game.Enter(5, 2000);
    game.Press("Fight");
    game.Press("Fight"); // in the window
    const auto hasSky = [] { return bool(The<Scene>().Find("Sky(Clone)")); };
    const auto hasIslands = [&] { return bool(game.StateIfIn<StateBattle>()->Battle()); };
    // Checks every frame, so even a single one with neither sky nor islands, or with both, would
    // fail.
    do {
        CHECK(hasSky() == !hasIslands());
        game.Frames();
    } while (!hasIslands());
    CHECK_FALSE(hasSky());
}

TEST_CASE("the totals wait until the end of the battle has been seen") {
    NavalGame game;
    game.Enter();
    game.Press("Fight");
    game.AwaitBattle()->Decide(Verdict::WIN);
    // Nothing to confirm after 2.5 seconds, but the button is there at 4.5.
    game.Seconds(2.5);
    CHECK(!game.CanPress("Ok"));
    game.Seconds(2);
    CHECK(game.CanPress("Ok"));
}

TEST_CASE("a video doubles the gold of a win once") {
    NavalGame game;
    game.Enter();
    // From zero, the final sum is the reward itself: 300 for the win, doubled to 600.
    game.Me().MoneyPoint = 0;
    game.Seconds(5);
    game.Press("Fight");
    game.AwaitBattle()->Decide(Verdict::WIN);
    game.Press("Ok");
    game.Press("Ads");

    CHECK(game.Until([&] { return game.CanPress("OkOnly"); }));
    CHECK(game.Shows("600"));
    game.FinishLoading();
    CHECK(game.Me().MoneyPoint == 600);
}

TEST_CASE("a lost lesson leads back to another try, with its own ships, and its islands stand until then") {
    for (const int wins : {0, 1}) {
        NavalGame game;
        game.Enter(wins, 300);
        game.GetGame()->Advertisement.reset();
        // The second round shows that a lost lesson does not count as a win: the same ships and
        // islands come again.
        for (int round = 0; round < 2; ++round) {
            game.Press("Fight");
            const auto battle = game.AwaitBattle();
            CHECK(GroupUnitInfo{battle->data.shipsPlayer1}.Ids() ==
                  (wins ? Fleets::Kinds{"shun", "kamikaze"} : Fleets::Kinds{"shun"}));
            CHECK(battle->bazaPlayer2->BuildingPlaces.size() == (wins ? 5 : 3));
            battle->Decide(Verdict::FAIL);
            REQUIRE(game.Until([&] { return game.CanPress("Ok"); }));
            // The button is already there, yet both sides' islands must still exist until the
            // player leaves.
            CHECK(ObjectCollect::Gets<Baza>().size() == 2);
            game.FinishLoading();
        }
    }
}

TEST_CASE("whoever gives up meets an enemy as strong as before, and who has fought and lost a weaker one") {
    NavalGame game;
    game.Enter(3, 400);
    game.GetGame()->Advertisement.reset();
    The<Settings>().SetInt("NumStepCircleBattle", 6);
    // With a rank of 100 the tenth by which the enemy varies is 10, the `chance` below.
    game.Me().Fleet.units.Find("shun")->defence->currentRank = 100;
    // Plays the given number of rounds, then opens one more battle just to read the rank of the
    // enemy's first ship, and gives that one up.
    const auto enemyAfter = [&](int battles, Verdict verdict) {
        for (int battle = 0; battle < battles; ++battle)
            game.Round(verdict);
        game.Press("Fight");
        const auto next = game.AwaitBattle();
        const int rank = next->data.shipsPlayer2.front().defence->currentRank;
        next->Decide(Verdict::CAPITULATION);
        game.FinishLoading();
        return rank;
    };
    constexpr int chance = 10; // The enemy's rank varies by a tenth of the player's.
    // No rounds are played here, so the empty verdict is never used.
    const int usual = enemyAfter(0, {});
    CHECK(std::abs(enemyAfter(4, Verdict::CAPITULATION) - usual) <= chance);
    // Were the usual rank 95, four lost fights would have to bring it below 85, further than
    // chance alone explains.
    CHECK(enemyAfter(4, Verdict::FAIL) < usual - chance);
}

TEST_CASE("a round of battle and lobby leaves nothing behind") {
    NavalGame game;
    game.Enter(3, 400);
    // An advertisement would be loaded at some time, and a defeat's parts would start the ship's tutorial.
    game.GetGame()->Advertisement.reset();
    game.Me().Fleet.units.Find("shun")->attackSide->currentRank = 1;
    game.Shortcut("Race off");
    game.FinishLoading();
    const auto afterARound = [&] {
        game.Round(Verdict::FAIL);
        return Census::Take();
    };
    // The first round is not compared, as it may create things that are made once and then kept.
    // Growth between the second and the third would be a leak.
    afterARound();
    const Census second = afterARound(), third = afterARound();
    CHECK(third.nodes == second.nodes);
    CHECK(third.components == second.components);
    CHECK(third.handlers == second.handlers);
    CHECK(third.tasks <= second.tasks + 1); // One of the lobby's comes and goes.
}
