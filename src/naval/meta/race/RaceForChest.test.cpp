/*
 * Checks the race in a headless game: sailing, finish and restart, the camera's view, the
 * simulation, stored records and clean-up. A shared fixture builds the stage and a race. The cases
 * drive it by writing positions into the racer list, moving the clock or pressing buttons, and
 * read the outcome from scene nodes and storage. Lanes are found by node name: Blue is the
 * player's, Red that of the first rival in the list and Green that of the second.
 */
#include "naval/meta/race/RaceForChest.h"

#include "engine/Census.h"
#include "engine/paint/Label.h"
#include "engine/render/Atmosphere.h"
#include "engine/render/drawables/MeshRenderer.h"
#include "engine/scene/Scene.h"
#include "platform/storage/Settings.h"
#include "platform/time/Clock.h"
#include "testing/HeadlessGame.h"
#include "testing/Near.h"

#include <doctest/doctest.h>

using namespace Tessaron;

namespace {

struct Regatta : HeadlessGame {
    Owned<RaceForChest> race;
    std::string finishers;

    Regatta() {
        step = 0.1;
        Spawn("naval/bench/Stage");
        Begin();
    }

    /// Three candidates: all of them have lane 0 in the list.
    static Racers Field() {
        return RaceForChest::CreateRacerFromLeaderboadRow("me",
                                                          {{.IDUser = "a", .NameUser = "Abcdefghijklmn"},
                                                           {.IDUser = "b", .NameUser = "Bo"},
                                                           {.IDUser = "me", .NameUser = "Me"}},
                                                          5);
    }

    void Begin(Racers field = Field()) {
        // The new race is built before the assignment destroys the old one, so two `RaceTrack`
        // scenes are open for a moment when `Begin` runs again.
        race = Make<RaceForChest>(The<Templates>().Get("naval/race/Race"), "RaceTrack");
        race->onFinishRace.Add(*this, [this](const Racer::Data& racer) { finishers += racer.id + " "; });
        race->CreateRacerState(std::move(field));
        race->InitNewRace();
    }

    // `index` counts in the list, where the player comes last; a rival's lane is one higher, so 1
    // moves the ship on Green.
    void Send(int index, int position) {
        race->currentsRacerData[index].position = position;
        race->UpdateRacerState(race->currentsRacerData);
    }

    static Ref<Node> Ship(const char* lane) {
        return The<Scene>().Find(lane)->GetInChildren<RacerSettings>()->GetNode();
    }
    static Vec3 Place(const char* lane) {
        return Ship(lane)->Position() - The<Scene>().Find("RaceTrack")->Position();
    }
    static size_t Markers(const char* lane) {
        return The<Scene>().Find(lane)->Find("Markers")->GetAllInChildren<MeshRenderer>().size();
    }
};

} // namespace

TEST_CASE(
    "a rival sails on the lane it was built on, whatever its list says, and leaves no marker behind it") {
    Regatta game;
    game.Send(1, 2);
    game.Seconds(1);
    game.Send(1, 3);
    game.Seconds(8);
    // The points come out 14 apart, with point 5 at 70, so point 3 is at 3 * 14 = 42. Points 4 and
    // 5 keep their markers, while Red, still at the start, keeps five. Its name of 14 letters is
    // cut to 13.
    CHECK(game.Place("Green") == Near({7, 0, 42}, 0.01f));
    CHECK(game.Markers("Green") == 2);
    CHECK(game.Markers("Red") == 5);
    CHECK(game.Ship("Red")->GetInChildren<WorldLabel>()->Text() == "Abcdefghijklm");

    game.Send(1, 1);
    game.Seconds(3);
    CHECK(game.Place("Green") == Near({7, 0, 42}, 0.01f));
}

TEST_CASE(
    "the first ship at the finish ends the race; its windows are waited for, and the next race is called") {
    Regatta game;
    for (int win = 0; win < 5; ++win)
        game.race->PlayerWin(60);
    // Nothing changes for the rival here; the call sends off the player's ship, which the wins
    // have moved in the list only. Its lead of four seconds brings it home first, and the handler
    // then holds Red short of 70.
    game.Send(0, 0);
    game.Seconds(4);
    game.Send(0, 5);
    game.Seconds(18);
    CHECK(game.finishers == "me ");
    CHECK(game.Place("Red").z < 70);

    int called = 0;
    game.race->currentsRacerData[0].position = 4;
    game.race->Recreate(game.Field(), 3, [&] { ++called; });
    game.Press("Take");
    game.Seconds(8);
    CHECK(game.Place("Blue").z == doctest::Approx(70));
    CHECK(The<Scene>().Find("Rows")->Find("RowUser(Clone)/Label")->Get<Label>()->Text() == "1.  Me");
    game.Press("Continue");
    CHECK(game.Until([&] { return called == 1; }));
    CHECK(game.Place("Blue").z == doctest::Approx(0));
    CHECK(The<Scene>().Find("CaptionRace(Special)")->Get<WorldLabel>()->Text() == "C H E S T - 4");
}

TEST_CASE(
    "at every step the player's ship is in view from the first frame, and the chest below the top bar") {
    Regatta game;
    const auto heightOf = [](Vec3 point) { return Camera::Main()->WorldToScreenPoint(point).y / 1920; };
    for (const int position : {0, 4}) {
        CAPTURE(position);
        auto field = game.Field();
        field.back().position = position;
        game.Begin(field);
        game.Frames();
        // From point 4 the camera starts at 56 - 30 = 26 and not at its home, so the first frame
        // has the ship at the same height as from point 0.
        CHECK(heightOf(game.Ship("Blue")->Position()) == doctest::Approx(0.69).epsilon(0.02));
        game.Seconds(12);
        CHECK(heightOf(The<Scene>().Find("Glow")->Position()) > 0.12f);
    }
}

TEST_CASE("the simulation saves a race that can be read again, and leaves the game's generator alone") {
    Regatta game;
    // Copied after the race is built, since its constructor forks from the same generator.
    Random before = The<Random>();
    game.race->StartUpdateSim();
    The<Clock>().SetUtc(The<Clock>().UtcNow() + TimeSpan::FromHours(5));
    game.Seconds(1);
    CHECK(before.Bits() == The<Random>().Bits());

    const auto stored = RaceForChest::LoadRacerDataFromLocalSorage();
    REQUIRE(stored);
    CHECK(std::ranges::count_if(*stored, &Racer::Data::HasFinished) == 1);
    CHECK(stored->back().numberWay == 3);

    const float planned = game.race->SaveResultRace(*stored).durationLastRace;
    auto record = RaceForChest::LoadRaceTrackDataFromLocalStorage();
    CHECK(record.durationLastRace == planned);
    CHECK(record.StartRaceDate() == The<Clock>().UtcNow());
}

TEST_CASE("no rival sails on once the player has won") {
    Regatta game;
    for (int win = 0; win < Racer::finish; ++win)
        game.race->PlayerWin(60);
    // The same five hours bring a racer home in the case above; here the finisher in the list
    // keeps the loop from simulating at all.
    The<Clock>().SetUtc(The<Clock>().UtcNow() + TimeSpan::FromHours(5));
    game.race->StartUpdateSim();
    game.Seconds(60);
    for (const auto& racer : game.race->currentsRacerData)
        CHECK(racer.position == (racer.player ? Racer::finish : 0));
}

TEST_CASE("damaged records give the defaults, and damaged lists count as absent") {
    HeadlessGame game;
    // The first two texts do hold a duration of 9, so 13 shows that one bad field drops the whole
    // record.
    for (const char* text : {R"({"avgBattleDurationMin":0,"durationLastRace":9})",
                             R"({"cWins":[1,1],"durationLastRace":9})", "{"}) {
        The<Settings>().SetText("RaceState", text);
        CHECK(RaceForChest::LoadRaceTrackDataFromLocalStorage().durationLastRace == 13);
    }

    const std::function<void(Racers&)> damages[] = {
        [](Racers& list) { list.pop_back(); },
        [](Racers& list) { list[0].player = true; },
        [](Racers& list) { list.resize(6, Racer::Data(list[0])); },
        [](Racers& list) { list[0].position = 6; },
        [](Racers& list) { list[0].position = -1; },
        [](Racers& list) { list[0].lastRaceStringDate = "noon"; }};
    for (const auto& damage : damages) {
        auto list = Regatta::Field();
        damage(list);
        The<Settings>().SetText("ListPlayersRace", ToSmallJson(StoredRacers{list}));
        CHECK_FALSE(RaceForChest::LoadRacerDataFromLocalSorage());
    }
}

TEST_CASE("a hidden race gives screen and air back, and a destroyed one leaves nothing behind") {
    Regatta game;
    CHECK(The<Atmosphere>().fogStart == 160);
    CHECK(Camera::Main()->Shows(*game.Ship("Blue")));
    game.race->Hide();
    CHECK_FALSE(The<Atmosphere>().fog);
    CHECK(Camera::Main()->GetNode().name == "Main Camera");

    const auto round = [&] {
        game.race->Show();
        game.race->StartUpdateSim();
        // Nobody presses a button, so this still waits at its window when the race is destroyed,
        // and its callback must not run.
        game.race->Recreate(game.Field(), 0, [] { FAIL("a destroyed race began anew"); });
        game.Seconds(4);
        game.race.reset();
        game.Seconds(1);
        return Census::Take();
    };
    // The first round may load things that stay in memory, so its count is the measure for the
    // second.
    const auto first = round();
    game.Begin();
    CHECK(round() == first);
    CHECK_FALSE(The<Scene>().Find("RaceTrack"));
}
