/*
 * Plays through the end of a race with scripted clicks and checks that the player is told of it
 * and paid once. End puts the track just before a chosen ending and sets the counters back to 0.
 * Look lets time pass and answers windows, counting chests and lists, while Do interrupts the
 * lobby in one of three ways. Check joins them: it plays up to a moment, interrupts, plays on, and
 * compares gold, wins and rivals.
 */
#include "naval/meta/race/RaceForChest.h"
#include "naval/states/frame/LobbyRender.h"
#include "player/fights/ResultBattle.h"
#include "testing/NavalGame.h"

#include <doctest/doctest.h>

using namespace Tessaron;

namespace {

/// Plays from the end of a race into the next one, as a player who answers each window after a moment.
struct EndOfRace : NavalGame {
    enum Ending { Won, Lost };
    enum Way { Fight, OtherTab, Quit };
    static constexpr std::array endings{Won, Lost};
    static constexpr std::array ways{Fight, OtherTab, Quit};

    int chests = 0, lists = 0;

    explicit EndOfRace(int points = 900) { Enter(3, points); }

    RaceForChest& Track() const { return *Lobby().FirstPage()->RaceTrack(); }

    void End(Ending ending) {
        auto& race = Track();
        auto& racers = race.currentsRacerData;
        // On a win the player stands one step short, and the stored battle below gives the last
        // step. On a loss he stands at 1, not 0, because LobbyRace::SetUp tells nobody of a race
        // in which he never moved.
        FindIf(racers, &Racer::Data::player)->position = ending == Won ? Racer::finish - 1 : 1;
        if (ending == Lost)
            FindIf(racers, [](const auto& racer) { return !racer.player; })->position = Racer::finish;
        race.data.SetStartRaceDate(The<Clock>().UtcNow() - TimeSpan::FromMinutes(5));
        race.SaveRaceData();
        if (ending == Won)
            The<Settings>().SetText(
                "LastFightForRaceTrack",
                ToSmallJson(ResultBattle{.idWinner = Me().ID, .verdict = Verdict::WIN, .duration = 60}));
        chests = lists = 0;
        // Only a rival's victory is seen from the lobby.
        if (ending != Lost)
            Reload();
    }

    /// Lets half a second pass, and answers the window that is up.
    void Look() {
        Seconds(0.5);
        for (const std::string button : {"OkOnly", "Ok", "Close", "Take", "Continue"})
            if (const auto found = ScriptedFinger::Find(button)) {
                chests += button == "Take";
                lists += button == "Continue";
                return Click(found->pixel);
            }
    }
    void Look(double seconds) {
        for (double passed = 0; passed < seconds; passed += 0.5)
            Look();
    }
    void PressWhenFree(const std::string& button) {
        // Windows may lie over the button, so each round answers one. There is no limit: a button
        // that never becomes free keeps the test here.
        while (!CanPress(button))
            Look();
        Press(button);
    }

    void Do(Way way) {
        if (way == Fight) {
            PressWhenFree("Fight");
            Seconds(8);
            if (CanPress("Fight")) // in the window of the two fleets
                Press("Fight");
            AwaitBattle()->Decide(Verdict::DRAW); // A step that pays no gold.
        } else if (way == OtherTab) {
            PressWhenFree("Ships");
            Seconds(12);
            PressWhenFree("Sea");
        } else {
            Restart();
            Launch();
        }
    }

    /// Whom the player races against, since when.
    std::string NextRace() const {
        std::string race = Track().data.startRaceStringDate.value_or("");
        std::vector<std::string> ids;
        for (const auto& racer : Track().currentsRacerData)
            ids.push_back(racer.id);
        // Sorted, so that the same rivals in another order still count as the same race.
        std::ranges::sort(ids);
        for (const auto& id : ids)
            race += " " + id;
        return race;
    }

    void Check(Ending ending, Way way, double moment) {
        CAPTURE(ending);
        CAPTURE(way);
        CAPTURE(moment);
        const int gold = Me().MoneyPoint, chestsWon = Me().Stats.CountWinRace;
        End(ending);
        std::string next;
        const auto play = [&](double seconds) {
            for (double passed = 0; passed < seconds; passed += 0.5) {
                Look();
                // The new race is noted once, as soon as an ending has been told and the stage is
                // Sailing. The comparison at the end then fails if that race is replaced a second
                // time.
                if (next.empty() && chests + lists > 0 && IsIn<StateLobby>() && Lobby().FirstPage() &&
                    Track().data.stage == RaceStage::Sailing)
                    next = NextRace();
            }
        };
        play(moment);
        Do(way);
        play(55);

        CHECK(chests == (ending == Won));
        CHECK(lists <= 1);
        CHECK(chests + lists > 0);
        CHECK(Me().MoneyPoint == gold + (ending == Won ? 1000 : 0));
        CHECK(Me().Stats.CountWinRace == chestsWon + (ending == Won));
        CHECK(NextRace() == next);
        // The next race starts at 0, and only the battle fought in it adds a step, even though it
        // is a draw.
        CHECK(FindIf(Track().currentsRacerData, &Racer::Data::player)->position == (way == Fight));
    }
};

} // namespace

TEST_CASE("the end of a race is told once, whatever the player does meanwhile") {
    EndOfRace game;
    double moment = 3;
    // One game runs through all six cases, interrupted at 4.5, 6, 7.5, 9, 10.5 and 12 seconds, so
    // each later case starts from what the one before left.
    for (const auto ending : EndOfRace::endings)
        for (const auto way : EndOfRace::ways)
            game.Check(ending, way, moment += 1.5);
}

TEST_CASE("every lane of the next race has a racer, wherever the player stands on the leaderboard") {
    for (const int points : {0, 1900, 2100, 30'000}) {
        CAPTURE(points);
        EndOfRace game(points);
        const auto last = game.NextRace();
        game.End(EndOfRace::Lost);
        game.Look(40);
        CHECK(game.NextRace() != last);
        CHECK(game.Track().currentsRacerData.size() == 5);
    }
}

// Skipped unless doctest is told otherwise: 72 runs, twelve moments for each of three ways and two
// endings.
TEST_CASE("the end of a race is told once, at every moment" * doctest::skip()) {
    for (const auto ending : EndOfRace::endings) {
        EndOfRace game;
        for (const auto way : EndOfRace::ways)
            for (const double moment : {0.5, 2.0, 4.0, 6.0, 8.0, 10.0, 12.0, 14.0, 17.0, 20.0, 30.0, 60.0})
                game.Check(ending, way, moment);
    }
}
