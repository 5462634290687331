/*
 * A bare hull is set among small box obstacles, a steering runs on it for a few frames, and the
 * direction it reports is compared with the expected one. The corvette's steering is tested the
 * same way, with its memory of the direction it has left. Other cases ask the steerings directly
 * what they take for an obstacle, without activating them. The last ones time the engine and the
 * easing routines against the clock of the game.
 */
#include "naval/ships/helm/Engine.h"
#include "naval/ships/helm/Flight.h"
#include "naval/ships/helm/SteerCorvette.h"
#include "naval/ships/helm/Steerings.h"
#include "naval/ships/helm/Vector3Extensions.h"
#include "testing/Near.h"
#include "testing/OpenSeaGame.h"

#include <doctest/doctest.h>

using namespace Tessaron;

namespace {

// Keeps the latest answer of a steering in `way`, as an offset from the hull. The hull lies at the
// same height as the rocks.
struct Helm : OpenSeaGame {
    const Ref<Node> hull = Build(R"({ "position": [0, 0.2, 0] })");
    std::optional<Vec3> way; ///< Empty while the ship has to stand.

    // The second number of `at` is the world's z, not its height. Doubled braces in the format
    // string come out as single ones in the JSON.
    Ref<Node> Rock(Vec2 at, const char* tag = "wall") {
        return Build(fmt::format(R"({{ "position": [{}, 0.2, {}], "BoxCollider": {{ "size": [0.1, 1, 0.1] }},
                                       "PartObject": {{ "tag": "{}" }} }})",
                                 at.x, at.y, tag));
    }
    // Subscribes before it activates the steering, so that the first result is caught too.
    void Follow(Steer& steer) {
        steer.onResult.Add(*this, [this](bool canMove, bool, Vec3 point) {
            way = canMove ? std::optional(point - hull->Position()) : std::nullopt;
        });
        steer.Activate(Math::forward);
        Frames(2);
    }
    // The reported point has to lie one unit from the hull: for (-1, 1) the offset must be about
    // (-0.71, 0, 0.71).
    bool Heads(float x, float z) const { return way && *way == Near(Math::Normalized({x, 0, z}), 0.01f); }
};

// The straight ones lie 0.9 from the hull, the diagonal ones about 1.13 (0.8 times the root of 2).
constexpr Vec2 ahead{0, 0.9f}, halfLeft{-0.8f, 0.8f}, halfRight{0.8f, 0.8f}, port{-0.9f, 0},
    starboard{0.9f, 0};

} // namespace

TEST_CASE("a ship goes round to the left before it goes to the right, and stands when it is shut in") {
    // Every row but the first adds one rock to the row before it, which brings out the order of
    // choice: ahead, half left, left, half right, right, then standing. In the first row the way
    // ahead is open, so rocks on the left change nothing.
    const std::pair<std::vector<Vec2>, std::optional<Vec2>> cases[] = {
        {{halfLeft, port}, Vec2(0, 1)},
        {{ahead}, Vec2(-1, 1)},
        {{ahead, halfLeft}, Vec2(-1, 0)},
        {{ahead, halfLeft, port}, Vec2(1, 1)},
        {{ahead, halfLeft, port, halfRight}, Vec2(1, 0)},
        {{ahead, halfLeft, port, halfRight, starboard}, std::nullopt}};
    for (const auto& [rocks, heading] : cases) {
        CAPTURE(rocks.size());
        Helm game;
        for (const Vec2 rock : rocks)
            game.Rock(rock);
        const auto steer = Make<Steer>(game.hull, SteerData());
        game.Follow(*steer);
        CHECK((heading ? game.Heads(heading->x, heading->y) : !game.way));
    }
}

TEST_CASE("a ship that has turned aside feels farther ahead") {
    Helm game;
    // At 2 units the rock is beyond the reach of a ship that points straight ahead, so the first
    // check still expects the old course. Once the hull is turned, the same rock has to be felt.
    game.Rock({0, 2});
    const auto steer = Make<Steer>(game.hull, SteerData());
    game.Follow(*steer);
    CHECK(game.Heads(0, 1));
    game.hull->RotateLocal(Math::up, 10);
    game.Seconds(0.4);
    CHECK(game.Heads(-1, 1));
    steer->Deactivate();
    game.Seconds(1);
    // `way` is emptied by a result that forbids moving, so the steering must have reported one
    // after it was deactivated.
    CHECK(!game.way);
}

TEST_CASE("a corvette dodges to the side that is wholly clear, and stands between two that are not") {
    // Lies on the same diagonal as `halfLeft`, but about 0.49 away instead of 1.13. The corvette's
    // diagonal probe is short: the far rock leaves half left open in the first row, the near one
    // closes it in the third.
    constexpr Vec2 offPortBow{-0.35f, 0.35f};
    const std::pair<std::vector<Vec2>, std::optional<Vec2>> cases[] = {
        {{ahead, halfLeft}, Vec2(-1, 1)},
        {{ahead, port}, Vec2(1, 1)},
        {{ahead, offPortBow}, Vec2(1, 1)},
        {{ahead, offPortBow, starboard}, Vec2(-1, 0)},
        {{ahead, port, starboard}, std::nullopt}};
    for (const auto& [rocks, heading] : cases) {
        CAPTURE(rocks.back().x);
        Helm game;
        for (const Vec2 rock : rocks)
            game.Rock(rock);
        const auto steer = Make<SteerCorvette>(game.hull, SteerCorvetteData());
        game.Follow(*steer);
        CHECK((heading ? game.Heads(heading->x, heading->y) : !game.way));
    }
}

TEST_CASE("a corvette keeps off the direction that it has left for two seconds") {
    Helm game;
    const auto rock = game.Rock(ahead);
    const auto steer = Make<SteerCorvette>(game.hull, SteerCorvetteData());
    game.Follow(*steer);
    rock->Destroy();
    // With the rock gone, only the memory still keeps the ship off the way ahead. The checks at
    // 1.8 and at 2.5 seconds fall on either side of its two seconds.
    game.Seconds(1.8);
    CHECK(game.Heads(-1, 1));
    game.Seconds(0.7);
    CHECK(game.Heads(0, 1));
}

TEST_CASE("each steering has its own idea of an obstacle, by the side of its own ship") {
    // The letters of those that see it: plain, kamikaze, ram, mortar, corvette.
    const auto seenBy = [](Side side, const std::function<void(Helm&)>& putUp) {
        Helm game;
        putUp(game);
        // The order has to match the string "pkrmc" below, which is indexed by the position in
        // this array.
        Owned<Steer> steerings[] = {
            Make<Steer>(game.hull, SteerData()), Make<SteerKamikaze>(game.hull, SteerKamikazeData()),
            Make<SteerRam>(game.hull, SteerRamData()), Make<SteerMortar>(game.hull, SteerData()),
            Make<SteerCorvette>(game.hull, SteerCorvetteData())};
        std::string letters;
        for (size_t i = 0; i < std::size(steerings); ++i) {
            steerings[i]->side = side;
            if (steerings[i]->ContactObstacle({0, 0, 3}))
                letters += "pkrmc"[i];
        }
        return letters;
    };
    const auto redShip = [](Helm& game) { game.Hulk(Side::Second, 0, 3); };
    // The kamikaze and the ram let an enemy hull through because they mean to hit it.
    CHECK(seenBy(Side::First, redShip) == "pmc");
    CHECK(seenBy(Side::Second, redShip) == "pkrm");
    // At 1.6 the friend is within the corvette's reach for friends; at 3, in the check above, it
    // was not.
    CHECK(seenBy(Side::Second, [](Helm& game) { game.Hulk(Side::Second, 0, 1.6f); }) == "pkrmc");
    CHECK(seenBy(Side::First, [](Helm& game) { game.Put("kamikaze", Side::Second, 0, 2); }) == "pc");
    CHECK(seenBy(Side::First, [](Helm& game) { game.Rock(ahead); }) == "pkrmc");
    // A part that is no wall and has no owner is passed over by the ram and the mortar, while the
    // kamikaze stops for whatever is not the enemy's.
    CHECK(seenBy(Side::First, [](Helm& game) { game.Rock(ahead, "buoy"); }) == "pkc");
}

TEST_CASE("a corvette that is told to ignore friends still minds enemies") {
    Helm game;
    game.Hulk(Side::Second, 0, 1.6f);
    const auto steer = Make<SteerCorvette>(game.hull, SteerCorvetteData());
    // The hulk is near enough to block even as a friend, so the missing result for the second side
    // comes from the flag and not from the distance.
    for (const Side side : {Side::First, Side::Second}) {
        steer->side = side;
        CHECK(static_cast<bool>(steer->ContactObstacleWithFriend({0, 0, 3}, true)) == (side == Side::First));
    }
}

TEST_CASE("the engine of the benches turns on the spot, drives, and coasts to its point") {
    OpenSeaGame game;
    const auto model = game.Spawn("ships/Shun");
    const auto engine = Make<Tessaron::Engine>(model, game.data.shun.engineData);
    engine->Enable({1, 0, 0});
    game.Seconds(0.8);
    // The goal lies to the right of the bow, so the first 0.8 seconds go into turning and the
    // position may not change yet.
    CHECK(model->Position() == Near(Math::zero));
    game.Seconds(4);
    CHECK(model->Position() == Near({1, 0, 0}, 0.05f));
    CHECK(model->Forward() == Near(Math::right, 0.01f));
}

TEST_CASE("eased values arrive, and a flight outlasts its target") {
    HeadlessGame game;
    const auto point = std::make_shared<Reactive<Vec3>>(Math::zero),
               facing = std::make_shared<Reactive<Vec3>>(Math::forward);
    const auto moving =
        StartTask(Vector3Extensions::TranslateSpeedPoint(point, {.move = {{2, 0, 0}}, .speed = 4}));
    const auto turning =
        StartTask(Vector3Extensions::TranslateSpeedDirection(facing, Math::right, Math::pi, 1));
    // Both routines need about half a second: 2 units at 4 a second, and a quarter turn (pi / 2)
    // at pi a second. Hence the checks at 0.4 and 0.6.
    game.Seconds(0.4);
    CHECK((!moving->Finished() && !turning->Finished()));
    game.Seconds(0.2);
    CHECK((moving->Finished() && turning->Finished()));
    CHECK(point->Get() == Near({2, 0, 0}));

    const auto target = game.Build(R"({ "position": [4, -1, 0] })");
    HelicopterData flight({.hightY = 1},
                          {game.Build(R"({ "position": [1, 0, 0] })"), target, game.Build("{}")});
    flight.Update();
    target->Destroy();
    // The target's node is destroyed by now, and the progress has to stay at the 0.25 of a flight
    // from 1 towards 4.
    flight.Update();
    CHECK(flight.state.position01 == 0.25f);
}

TEST_CASE("a speed swings in within half a second, and out to its least") {
    HeadlessGame game;
    // A start of 0 makes the base speed of 6 the goal; a start of 4 is its own goal.
    for (const auto& [start, goal] : {std::pair{0.f, 6.f}, {4.f, 4.f}}) {
        const auto speed = std::make_shared<Reactive<float>>(start);
        auto swing = StartTask(Vector3Extensions::ValueFloatIn(speed, 6, 1));
        game.Frames();
        CHECK(speed->Get() == 1);
        game.Seconds(0.25);
        // The swing in gains twice the goal a second, so a quarter of a second brings half of it:
        // 3 of 6, or 2 of 4.
        CHECK(speed->Get() == doctest::Approx(goal / 2).epsilon(0.1));
        game.Seconds(1);
        CHECK(speed->Get() == goal);

        swing = StartTask(Vector3Extensions::ValueFloatOut(speed, 6, 1));
        game.Seconds(0.5);
        // The swing out loses 1.4 times the present speed a second. That decay leaves exp(-0.7),
        // about half, after half a second, and would fall below the least speed of 1 within the
        // next.
        CHECK(speed->Get() == doctest::Approx(goal / 2).epsilon(0.1));
        game.Seconds(1);
        CHECK(speed->Get() == 1);
    }
}
