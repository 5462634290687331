/*
 * Runs the score track in a headless game and compares ship positions with distances worked out
 * from the scores. Ship 0 is the player at the origin; rivals follow in the order in which they
 * were passed.
 */
#include "naval/meta/race/RaceTrack.h"

#include "testing/HeadlessGame.h"
#include "testing/Near.h"

#include <doctest/doctest.h>

using namespace Tessaron;

namespace {

struct ScoreTrack : HeadlessGame {
    const Owned<RaceTrack> track = Make<RaceTrack>(The<Templates>().Get("naval/race/ScoreTrack"));
    const Racer::Data me{.id = "me", .name = "Me", .score = 12023, .position = 125, .player = true};

    Vec3 Place(int ship) const { return track->Ships()[ship]->Position(); }
};

Racer::Data Rival(std::string name, int score, int position = 0) {
    return {.id = name, .name = name, .score = score, .position = position};
}

} // namespace

TEST_CASE("rivals start from their previous score, and sail on by what they gained") {
    ScoreTrack game;
    game.step = 0.25;
    const Racers now{Rival("a", 13523, 90), Rival("b", 12023)};
    // The lead is 13023 - 12023 = 1000 points over 400 units, so a point is worth 0.4. Rival b has
    // no previous score and starts level with the player.
    game.track->AddRacers(game.me, {Rival("a", 13023, 100)}, now);
    CHECK(game.Place(1) == Near({35, 0, 400}, 0.01f));
    CHECK(game.Place(2) == Near({105, 0, 0}));

    game.track->UpdateRacers(game.me, now);
    game.Seconds(8);
    CHECK(game.Place(0) == Near({0, 0, 0}));
    // The gain of 500 points adds 200 units to the 400.
    CHECK(game.Place(1) == Near({35, 0, 600}, 0.01f));
    const auto ship = game.track->Ships()[1]->Root();
    CHECK(ship->Find("Place")->Get<WorldLabel>()->Text() == "90");
    CHECK(ship->GetInChildren<LineRenderer>()->points[0] == Near({0, 0, -200}, 0.01f));
}

TEST_CASE("with no lead to measure by, all ships lie abreast in their slots") {
    ScoreTrack game;
    // The best previous score equals the player's, so the scale is 0 and b's 3000 extra points
    // move nothing.
    game.track->AddRacers(game.me, {Rival("a", 12023)}, Racers(10, Rival("b", 15000)));
    int ship = 0;
    // Ten rivals share eight slots, so the last two repeat 70 and 140.
    for (const float x : {35, 105, -35, -105, 70, 140, -70, -140, 70, 140})
        CHECK(game.Place(++ship) == Near({x, 0, 0}));
}
