/*
 * Plays whole battles through the CampGame harness and checks what they pay, store, show and
 * report. A typical case attacks, lets game time pass, forces a verdict with EndBattleWith and
 * confirms the windows that follow. OpenedWindows keeps the order of the windows, and Stored reads
 * back what went into the settings. Several cases play a number of battles in one game, so their
 * expected figures build on the battles before and the order of the rows matters.
 */
#include "app/store/Store.h"
#include "battle/mode/colony/ColonyBase.h"
#include "battle/mode/difficulty/StoredDifficulty.h"
#include "battle/mode/lessons/FightTutorialRender.h"
#include "battle/mode/state/VictoryBattleUI.h"
#include "engine/Census.h"
#include "engine/paint/TextFaults.h"
#include "engine/sound/Sounds.h"
#include "foundation/info/GameInfo.h"
#include "foundation/log/Log.h"
#include "foundation/registry/ObjectCollect.h"
#include "platform/storage/Settings.h"
#include "player/fights/LastFight.h"
#include "player/local/FakeServerAPI.h"
#include "screens/top/TopMenuUI.h"
#include "testing/CampGame.h"

#include <doctest/doctest.h>

namespace {

/// The names of the screens that were reported as opened, in their order.
struct OpenedWindows : Tracked {
    // A space follows each name, so the expected lists end in one too.
    std::string names;

    OpenedWindows() {
        // Keeps the part before the first underscore: `reward_opened` adds `reward `. The banner's
        // `matchover_opened` is left out, so the lists start with the window of the outcome.
        The<Log>().onShowScreen.Add(*this, [this](const std::string& screen) {
            if (screen.ends_with("_opened") && screen != "matchover_opened")
                names += screen.substr(0, screen.find('_')) + " ";
        });
    }
};

// Adds up the pieces in the stacks, so a part that joins an existing stack is noticed as well as a
// new stack.
int PartsOf(const std::vector<PartShipData>& stacks) {
    int count = 0;
    for (const auto& stack : stacks)
        count += stack.Count;
    return count;
}

// Answers -1 for a key that is not there, which keeps a missing value apart from a stored zero.
int Stored(const char* key) {
    return The<Settings>().GetInt(key, -1);
}

// Only raises the loop's pause event. The time spent away has to be played by the caller, between
// a true and a false.
void Minimise(bool away) {
    The<Loop>().onPause.Raise(away);
}

} // namespace

TEST_CASE("each outcome pays once, shows its windows and leaves its record") {
    struct Outcome {
        Verdict verdict;
        ModeBattle mode;
        // `flags` and `gold` are what the outcome adds, while `step` and `defeats` are the values
        // stored after it.
        int flags, gold, step, defeats;
        std::string windows;
    };
    using enum Verdict;
    using enum ModeBattle;
    CampGame game;
    // One below the top, so that the first win meets the cap: min(11, 10) + 2 = 12 and not 13.
    The<Settings>().SetInt("NumStepCircleBattle", 11);
    // The rows share one game, so each starts from what the last one left. The step stays at 12
    // through the draw, falls to 6 and 4, and rises to 6 with the last win. Defeats run 1, 2, 3
    // through the draw, the defeat and the capitulation until a win clears them.
    for (const Outcome& outcome : {Outcome{WIN, Classic, 300, 400, 12, 0, "totalsfight reward newpart "},
                                   {DRAW, Classic, 100, 200, 12, 1, "draw reward newpart "},
                                   {FAIL, Classic, 0, 100, 6, 2, "totalsfight reward newpart "},
                                   {CAPITULATION, Classic, 0, 100, 4, 3, "totalsfight "},
                                   {WIN, RotateTowerCannon, 300, 400, 6, 0, "totalsfight "}}) {
        CAPTURE(outcome.verdict);
        const OpenedWindows opened;
        const CommanderInfo before(game.Me());
        // Set anew for each row, so that a win shows by its zero and the other outcomes by leaving
        // the 3 alone.
        The<Settings>().SetInt(LastFight::videosSinceKey, 3);
        game.Attack(outcome.mode);
        CHECK(ViewBattlefield::Towers().empty() == (outcome.mode == Classic));
        game.Seconds(2);
        CHECK(game.state->EndBattleWith(outcome.verdict));
        // The first verdict stands, and even a win cannot replace it.
        CHECK(!game.state->EndBattleWith(WIN));
        game.ConfirmWindows();

        CHECK(opened.names == outcome.windows);
        CHECK(game.Me().Experience == before.Experience + outcome.flags);
        CHECK(game.Me().MoneyPoint == before.MoneyPoint + outcome.gold);
        CHECK(game.Me().Stats.FightsFinish == before.Stats.FightsFinish + 1);
        // The number of parts stays the same after a capitulation only. The RotateTowerCannon win
        // gains parts too, although its list of windows holds no box.
        CHECK((PartsOf(game.Me().PartsShip) == PartsOf(before.PartsShip)) ==
              (outcome.verdict == CAPITULATION));
        CHECK(Stored("NumStepCircleBattle") == outcome.step);
        CHECK(Stored("SequenceDefeat") == outcome.defeats);
        CHECK(Stored(LastFight::videosSinceKey) == (outcome.verdict == WIN ? 0 : 3));

        const ResultBattle& last = *game.GetGame()->User->lastFight;
        const auto stored = FromSmallJson<ResultBattle>(The<Settings>().GetText("LastFightForRaceTrack"));
        CHECK(last.verdict == outcome.verdict);
        CHECK(last.idFight == 7);
        CHECK(last.duration == doctest::Approx(2).epsilon(0.1));
        // Flags above zero mean a win or a draw in these rows, so a draw names the player as the
        // winner as well.
        CHECK(last.idWinner == (outcome.flags > 0 ? game.Me().ID : ""));
        CHECK(stored->idWinner == (outcome.flags > 0 ? game.Me().ID : "rival"));
        CHECK(The<Settings>().Has("DontSaveResultFight") == (outcome.verdict == WIN));
    }
    CHECK(Stored("NoUpgrade") == 5);
    // One use for each of the five battles, which shows that the counts are carried on from battle
    // to battle.
    CHECK(game.Me().Stats.ShipFavorite.at(0) == 5);
    // The troops were mustered into a copy of the tuning, so the store's own data still has none.
    CHECK(game.GetGame()->Store.As<OrvikStore>()->orvikModeData->troopsPlayer1.empty());
}

TEST_CASE(
    "the totals wait for the banner, show the true place, and hold the counters until the rewards fly") {
    CampGame game;
    // Enough to stand first on the board. Coming from the stored place 4, the player climbs 4 - 1
    // = 3 places.
    game.Me().Experience = 100'000'000;
    game.Me().Baza.Structures.push_back({"wall1", 1});
    The<Settings>().SetInt("LastPosLeaderboad", 4);
    // Brings the enemy's wall down, which adds 25 flags to the 300 for the houses and makes the
    // +325 below.
    game.Attack().bazaPlayer2->walls.at(0)->Health.Decrease(10'000);
    game.Seconds(3);
    game.state->EndBattleWith(Verdict::WIN);
    game.Seconds(3);
    // Three seconds after the verdict the banner still bars the button, and one second later it
    // has gone.
    CHECK(!game.CanPress("Ok"));
    CHECK(The<Scene>().Find("BattleResult(Clone)"));
    game.Seconds(1);
    CHECK(!The<Scene>().Find("BattleResult(Clone)"));

    const auto totals = The<Scene>().Get<VictoryRenderSettings>();
    CHECK(totals->position->Text()->Text() == "1");
    CHECK(totals->positionsUp->Text()->Text() == "3");
    CHECK(totals->addedScore->Text()->Text() == "+325");
    CHECK(TextFaults().empty());
    CHECK(game.Until([&] { return game.camp->Bar()->HoowerFlag().Flights() > 0; }, 0.5));
    // The gold counter still shows the sum from before the battle while the flags are already
    // flying. The 400 for the win arrive with the reward window, which makes the 1000 below.
    CHECK(game.Shows("600"));

    const OpenedWindows opened;
    // Pressed twice, two frames apart: the second press must not open another window.
    totals->ok->onClick.Raise();
    game.Frames(2);
    totals->ok->onClick.Raise();
    game.Seconds(2);
    CHECK(opened.names == "reward ");
    game.Press("OkOnly");
    game.Seconds(2.5);
    CHECK(game.Shows("1000"));

    const auto gear = game.camp->Bar()->Root()->Find("Settings");
    // The settings button stays hidden until the last window has been confirmed.
    CHECK(!gear->ActiveSelf());
    game.ConfirmWindows();
    CHECK(gear->ActiveSelf());
}

TEST_CASE("the window of a defeat tells of the last house or of the clock, and of nothing else") {
    // The last cause matches neither branch below, so that battle is simply given up and neither
    // line may show.
    for (const std::string cause : {"Battle.HousesLost", "Battle.TimeUp", "surrender"}) {
        CAPTURE(cause);
        CampGame game;
        game.Me().Baza.Structures.push_back({"wall1", 1});
        auto& battle = game.Attack();
        if (cause == "Battle.HousesLost") {
            for (const auto& house : ViewBattlefield::Buildings(Side::First))
                house->Capture(Side::Second, 5000);
        } else if (cause == "Battle.TimeUp") {
            // With the AI held still, the clock is left to end the battle. The player's wall falls
            // too, yet the window should speak of the time alone.
            battle.PauseAI(true);
            battle.bazaPlayer1->walls.at(0)->Health.Decrease(10'000);
            // Longer steps get through the battle's full time in fewer frames. The finer step is
            // put back before the windows are checked.
            game.step = 1;
            REQUIRE(game.Until([&] { return battle.verdict != Verdict::NONE; }, 300));
            game.step = 1.0 / 20;
        }
        // When the time has run out the verdict has already fallen, so this call is refused and
        // the cause stands.
        game.state->EndBattleWith(Verdict::FAIL);
        game.Seconds(6);
        REQUIRE(game.CanPress("Ok"));
        // Both lines are looked for each time, so a window that named the wrong cause, or both,
        // would fail.
        for (const std::string line : {"Battle.HousesLost", "Battle.TimeUp"})
            CHECK(game.Shows(Localized(line)) == (line == cause));
        CHECK(TextFaults().empty());
    }
}

TEST_CASE("taps in a corner lead through all that follows a fight, each window by its own press") {
    using enum Verdict;
    // The seconds are upper limits on the game's clock, from the verdict to the return to the
    // camp.
    for (const auto& [verdict, seconds, windows] : {std::tuple{WIN, 17.f, "totalsfight reward newpart "},
                                                    {FAIL, 14.f, "totalsfight reward newpart "},
                                                    {CAPITULATION, 4.f, "totalsfight "}}) {
        CAPTURE(verdict);
        CampGame game;
        const OpenedWindows opened;
        game.Attack();
        game.state->EndBattleWith(verdict);
        const float start = The<Clock>().Time();
        REQUIRE(game.Until(
            [&] {
                // The click is part of the condition, so it is repeated at each check and whatever
                // window is open gets its own press.
                game.Click(Vec2{60, 900});
                return game.camp->IsCurrent();
            },
            40));
        CHECK(opened.names == windows);
        CHECK(The<Clock>().Time() - start < seconds);
    }
}

TEST_CASE("the windows after a fight have their buttons in one place, so that the finger can stay") {
    for (const Verdict verdict : {Verdict::WIN, Verdict::FAIL, Verdict::DRAW}) {
        CAPTURE(verdict);
        CampGame game;
        const OpenedWindows opened;
        game.Attack();
        game.state->EndBattleWith(verdict);
        for (const char* button : {"Ok", "OkOnly"}) {
            REQUIRE(game.Until([&] { return game.CanPress(button); }));
            // Clicks a fixed point and not the button that was found. A button lying elsewhere
            // would miss the click, and the next window would not open.
            game.Click(Vec2{540, 1480});
        }
        CHECK(game.Until([&] { return Strings::Contains(opened.names, "newpart"); }));
    }
}

TEST_CASE("the music of a battle ends with its verdict, and begins again with the next battle") {
    CampGame game;
    // A finished battle comes first, so the music heard below has begun again after an earlier
    // end.
    game.Fight(Verdict::FAIL);
    game.Attack();
    game.Seconds(2);
    CHECK(The<Sounds>().IsPlaying("battle_music"));
    game.state->EndBattleWith(Verdict::WIN);
    game.Seconds(0.5);
    CHECK(!The<Sounds>().IsPlaying("battle_music"));
    CHECK(The<Sounds>().IsPlaying("victory_fight"));
}

TEST_CASE("a battle reports its steps, and numbers them while the player has few wins") {
    // Nine wins at the start: the steps of this battle carry a 9, and the event after the win
    // carries a 10.
    CampGame game(9);
    std::string events;
    The<Log>().onEvent.Add(game, [&](const std::string& where, const std::string& what, const auto&) {
        if (where == "Battle")
            events += what + " ";
    });
    game.Fight(Verdict::WIN);
    // Takes the record and clears it in one go, so the second comparison sees the second battle
    // alone.
    CHECK(std::exchange(events, "") ==
          "StartLoad StartLoad9 StartFight FinishedLoad_9 CompleteMission9 CompleteMission "
          "SaveResultFight_OK EndFight Reward StartDestroySession Fight10 FinishedDestroySession ");
    // With this many wins the names carry no numbers. Giving up also drops the `Reward` step, as
    // no reward is opened.
    game.Me().Stats.FightsWin = 21;
    game.Fight(Verdict::CAPITULATION);
    CHECK(events == "StartLoad StartFight FailMission SaveResultFight_OK EndFight StartDestroySession "
                    "FinishedDestroySession ");
}

TEST_CASE("the first two wins are lessons, and a lost one is played again") {
    CampGame game(0);
    // Names the lesson's overlay that now stands in the scene, if there is one.
    const auto overlay = [] {
        const auto found = The<Scene>().Get<FightTutorialRenderSettings>();
        return found ? found->GetNode().name : "";
    };
    // The defeat leaves the wins at zero, so the first lesson comes twice. Two wins then lead to
    // an ordinary battle without an overlay.
    for (const auto& [verdict, lesson] : {std::pair(Verdict::FAIL, "FirstLesson(Clone)"),
                                          {Verdict::WIN, "FirstLesson(Clone)"},
                                          {Verdict::WIN, "SecondLesson(Clone)"},
                                          {Verdict::DRAW, ""}}) {
        const size_t walls = game.Attack().bazaPlayer2->walls.size();
        CHECK(overlay() == lesson);
        // In a lesson the enemy has as many walls as the player has wins: none in the first, one
        // in the second.
        if (game.Me().Stats.FightsWin < 2)
            CHECK(walls == game.Me().Stats.FightsWin);
        game.state->EndBattleWith(verdict);
        game.Frames(2);
        // A lost lesson lets go of its battle within two frames, while the scene and both colonies
        // stay.
        CHECK(static_cast<bool>(game.state->Battle()) == (verdict != Verdict::FAIL));
        CHECK(The<Scene>().Find("ModeScene(Clone)"));
        CHECK(ObjectCollect::Gets<ColonyBase>().size() == 2);
        game.Seconds(2.2);
        CHECK(overlay().empty());
        // At this point only the defeat has a window to confirm; after a win or a draw it takes
        // longer.
        CHECK(game.CanPress("Ok") == (verdict == Verdict::FAIL));
        game.ConfirmWindows();
    }
}

TEST_CASE("whoever gives up meets the same enemy again, and who has fought and lost a weaker one") {
    CampGame game(10);
    /// The damage of the enemy's militia, and how slowly he gathers.
    const auto enemyAfter = [&](int battles, const std::function<void()>& lose) {
        // The win ends any run of defeats and the level is then fixed, so each measurement starts
        // from the same place.
        game.Fight(Verdict::WIN);
        StoredDifficulty::SetLevel(5);
        for (int battle = 0; battle < battles; ++battle) {
            game.Attack();
            lose();
            game.ConfirmWindows();
        }
        const OrvikBattlePlayerData enemy = game.Attack().player2->Data();
        // The measured battle ends in a draw, which adds to the run of defeats: three
        // capitulations and this one make the 4 checked below.
        game.state->EndBattleWith(Verdict::DRAW);
        game.ConfirmWindows();
        return std::pair(enemy.builderData.sourceData.GetData("troop1")->Melee().damage,
                         enemy.collectPeople.precent01CollectPeople);
    };
    // No battle is lost in between, so this is the enemy at his usual strength for the level.
    const auto usual = enemyAfter(0, {});
    CHECK(enemyAfter(3, [&] { game.state->EndBattleWith(Verdict::CAPITULATION); }) == usual);
    CHECK(Stored("SequenceDefeat") == 4);
    CHECK(Stored("Win") == 0);
    const auto leave = [&] {
        Minimise(true);
        // One second more than an absence may last, so the battle is forfeited.
        game.Seconds(11);
        Minimise(false);
    };
    // Being away counts as giving up here, although such a battle ends with the verdict FAIL.
    CHECK(enemyAfter(2, leave) == usual);
    const auto [damage, factor] = enemyAfter(2, [&] { game.state->EndBattleWith(Verdict::FAIL); });
    // A fought and lost battle makes the enemy hit less hard and gather more slowly, as a higher
    // factor means slower.
    CHECK(damage < usual.first);
    CHECK(factor > usual.second);
}

TEST_CASE("the enemy brings the army that last beat him, and the player the wall that is due") {
    CampGame game;
    The<Settings>().SetInt("NumStepCircleBattle", 12); // So that army loses no rank.
    int& rank = game.Me().Fleet.units.Find("troop1")->attackSide->currentRank;
    // The rank is 3 during the win and 0 again afterwards, so a 3 on the enemy's side can only
    // come from the saved army.
    rank = 3;
    game.Fight(Verdict::WIN);
    rank = 0;
    game.GetGame()->Server->BuyUpgradeForBaza(game.Me().ID, "wall1", 1, {});
    // Moves the clock on far enough for the wall just bought to be due when the next battle
    // starts.
    The<Clock>().SetUtc(The<Clock>().UtcNow() + TimeSpan::FromHours(1));

    const auto& battle = game.Attack();
    CHECK(battle.data.troopsPlayer1.at(0).attackSide->currentRank == 0);
    CHECK(battle.data.troopsPlayer2.at(0).attackSide->currentRank == 3);
    CHECK(battle.bazaPlayer1->walls.size() == 1);
}

TEST_CASE("ten seconds out of sight lose a battle, unless it is paused or a lesson") {
    // One win makes the first battle here the second lesson, which has no countdown. Winning it
    // leads on to ordinary battles.
    CampGame game(1);
    const auto survives = [&](double secondsAway) {
        Minimise(true);
        game.Seconds(secondsAway);
        Minimise(false);
        return game.state->IsFighting();
    };
    game.Attack();
    CHECK(survives(11));
    game.state->EndBattleWith(Verdict::WIN);
    game.ConfirmWindows();

    game.Attack();
    // Short of ten seconds, and coming back drops the countdown, so these nine are not added to a
    // later absence.
    CHECK(survives(9));
    // The menu has already paused the battle, so eleven seconds away start no countdown.
    game.Press("OpenMenu");
    CHECK(survives(11));
    game.Press("Continue");
    CHECK(!survives(10.2));
    CHECK(game.state->Battle()->verdict == Verdict::FAIL);
}

TEST_CASE("a battle waits for whoever minimises it") {
    CampGame game;
    const auto& battle = game.Attack();
    game.Seconds(3);
    const float fought = The<Clock>().Time();
    game.LookAway(3600);
    // An hour passes outside, but the game clock moves by less than a second, so neither the
    // battle's time nor the countdown runs out.
    CHECK(game.state->IsFighting());
    CHECK(battle.verdict == Verdict::NONE);
    CHECK(The<Clock>().Time() < fought + 1);
}

TEST_CASE("the developer keys work only in the debug mode") {
    CampGame game;
    const auto& battle = game.Attack();
    // Debug mode is still off, so this key must do nothing.
    game.Key(KeyCode::F);
    CHECK(game.state->IsFighting());
    The<GameInfo>().isDebugMode = true;
    game.Key(KeyCode::D);
    // Comes after the draw has been decided and must not turn it into a win.
    game.Key(KeyCode::V);
    CHECK(battle.verdict == Verdict::DRAW);
}

TEST_CASE("a battle that cannot be had is logged by name, books nothing, and does not bar the next") {
    struct RefusingServer : FakeServerAPI {
        Ref<RoutineTask> StartFight(Text, Text, int, Reply<Fight> callback) override {
            return callback.From(Request<Fight>::Failed("no"));
        }
        Ref<RoutineTask> StatusUpgrades(Text, Reply<std::string>) override { return {}; }
    };
    CampGame game;
    const auto store = game.GetGame()->Store.As<OrvikStore>();
    // Each failure has to log its complaint once, count no fight and leave no last fight behind.
    // The next call then shows that another attack can still be tried.
    const auto fails = [&](const char* complaint) {
        game.camp->Attack("rival", 7);
        game.AwaitCamp();
        CHECK(TakeErrors(complaint) == 1);
        CHECK(game.Me().Stats.FightsFinish == 0);
        CHECK(!game.GetGame()->User->lastFight);
    };

    // The working server is kept aside and put back, so that the later failures come from the
    // screens.
    auto server = std::exchange(game.GetGame()->Server, Make<RefusingServer>());
    fails("refused StartFight");
    game.GetGame()->Server = std::move(server);
    store->screens = {{"ModeScene", {}}};
    fails("the screen ModeScene!");
    // This template exists but lacks the settings that the mode needs, so the failure comes after
    // the field was made. The field must not stay in the scene.
    store->screens = {{"ModeScene", The<Templates>().Get("battle/Field")}};
    fails("lacks its BattleTroopsModeRenderSettings");
    CHECK(!The<Scene>().Find("Field(Clone)"));

    // The battle runs to its end without these four screens. Each one missing is logged once, and
    // the win is still paid: 600 + 400 = 1000.
    store->screens = {{"MatchOver", {}}, {"VictoryBattle", {}}, {"RewardGold", {}}, {"RewardBox", {}}};
    game.Fight(Verdict::WIN);
    CHECK(TakeErrors("Dont found prefab of the screen") == 4);
    CHECK(game.Me().MoneyPoint == 1000);
}

TEST_CASE("a player who quits before the first window keeps what the battle paid") {
    CampGame game;
    game.Attack();
    game.state->EndBattleWith(Verdict::WIN);
    // Hardly any time passes before the restart, so the pay must have been booked before the first
    // window and not by confirming it.
    game.Frames();
    game.Restart();
    game.Load();
    CHECK(game.Me().MoneyPoint == 1000);
    CHECK(game.Me().Experience == 300);
}

TEST_CASE("a round leaves nothing behind") {
    CampGame game;
    const auto round = [&] {
        game.Fight(Verdict::DRAW);
        game.Fight(Verdict::WIN, ModeBattle::RotateTowerCannon);
        game.Seconds(3);
        return Census::Take();
    };
    // The first round is the measure, and not an untouched game, because some things are made once
    // and kept, such as the PauseManager. A second round may add nothing to them.
    const Census first = round();
    CHECK(round() == first);
}
