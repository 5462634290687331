/*
 * Plays troops in a headless game and checks where they stand after a given game time. Whole
 * squads meet dummies that act as enemy, friend or colony wall, while the lookout and the engine
 * are also driven alone, without a squad. The expected places are measured distances along z, so a
 * change of speed, reach or body size in the data shifts them.
 */
#include "battle/troops/components/EngineComponent.h"
#include "battle/troops/marching/CommanderTroop.h"
#include "testing/Near.h"
#include "testing/TroopField.h"

#include <doctest/doctest.h>

using namespace TroopKind;

TEST_CASE("each side marches towards the other at its speed and draws a trail") {
    TroopField game;
    const auto blue = game.Send(TROOP1, Side::First, 0), red = game.Send(TROOP1, Side::Second, 0, 3);
    const auto trail = blue->Transform()->Find("Trail");
    game.Seconds(4);
    CHECK(trail->LocalScale().z == 0);

    const float before = game.PlaceOf(blue).z;
    game.Seconds(5);
    const float z = game.PlaceOf(blue).z;
    CHECK(z - before == doctest::Approx(5 * blue->Data().engineData.speedMove).epsilon(0.01));
    // The sides mirror each other about z = 0, so red must stand at the negative of blue's place.
    CHECK(game.PlaceOf(red).z == doctest::Approx(-z).epsilon(0.01));
    CHECK(trail->LocalScale().z == doctest::Approx(z - 1.4).epsilon(0.01));
}

TEST_CASE("what halts a squad, and where") {
    struct Case {
        const char* kind;
        Side side;
        Vec3 place;
        const char* tag;
        float haltsAt;
    };
    // Marks the cases without a halt. Their dummies stand at z = 3, so a squad that gets beyond
    // 4.5 has passed them.
    constexpr float never = 0;
    for (const auto& [kind, side, place, tag, haltsAt] : {
             // A TROOP1 squad stops 1.6 short of an enemy (4.3 - 2.7) but only 1.2 short of a
             // friend (4.3 - 3.1). An enemy 1.5 to the side halts TROOP3 and not TROOP1, and at 3
             // to the side he halts neither.
             Case{TROOP1, Side::Second, {0, 0, 4.3f}, "body", 2.7f},
             Case{TROOP1, Side::First, {0, 0, 4.3f}, "body", 3.1f}, // a friend is only in the way
             Case{TROOP1, Side::Second, {1.5f, 0, 3}, "body", never},
             Case{TROOP3, Side::Second, {1.5f, 0, 5.5f}, "body", 3.5f},
             Case{TROOP3, Side::Second, {3, 0, 3}, "body", never},
             Case{TROOP3, Side::Second, {0, 0, 5}, "body", 1},
             Case{TROOP6, Side::Second, {0, 0, 5}, "body", 1},
             Case{TROOP1, Side::Second, {0, 0, 5.05f}, "colonywall", 2.1f},
         }) {
        CAPTURE(std::string(kind));
        CAPTURE(haltsAt);
        TroopField game;
        game.step = 1.0 / 30;
        const Dummy other(side, place, tag);
        const auto troop = game.Send(kind, Side::First, 0);
        game.Seconds(16);
        if (haltsAt == never) {
            CHECK(game.PlaceOf(troop).z > 4.5f);
            continue;
        }
        CHECK(std::abs(game.PlaceOf(troop).z - haltsAt) < 0.1f);
        // Whoever halts for an enemy must reach him, or would stand there for ever.
        if (side == Side::Second && other.Parts()[0]->tag == "body")
            CHECK(!other.hits.empty());
    }
}

TEST_CASE(
    "archers leave the place where they landed before they take aim, unless somebody stands in the way") {
    for (const bool wayIsBarred : {false, true}) {
        CAPTURE(wayIsBarred);
        TroopField game;
        const Dummy beside(Side::Second, {1.5f, 0, 1.2f});
        std::optional<Dummy> friendly;
        if (wayIsBarred)
            friendly.emplace(Side::First, Vec3(0, 0, 1.4f));
        const auto archers = game.Send(TROOP3, Side::First, -0.5f);

        REQUIRE(game.Until([&] { return !beside.hits.empty(); }, 12));
        // The archers start at z = -0.5, so adding 0.5 gives the way they have walked.
        const float walked = game.PlaceOf(archers).z + 0.5f;
        // With a free way they walk about 1 before the first hit; the friend at 1.4 holds them up
        // before 0.9.
        CHECK((wayIsBarred ? walked < 0.9f : std::abs(walked - 1) < 0.1f));
        game.Seconds(3);
        CHECK(game.PlaceOf(archers).z + 0.5f == doctest::Approx(walked).epsilon(0.1));
    }
}

TEST_CASE("the lookout calls each halt and each march once, and none after the edge of the colony") {
    TroopField game;
    const auto body = game.Spawn("troops/Militia")->Find("Body");
    body->SetPosition(Math::up * 0.2f);
    CommanderTroop lookout(body, game.data.GetData(TROOP1)->capitanData);
    std::string calls;
    lookout.onStartEngine.Add(game, [&] { calls += "march "; });
    lookout.onStopEngine.Add(game, [&] { calls += "halt "; });
    lookout.Activate(Side::First, false);
    // Longer than the second that the lookout waits before its first ray towards the colony, so
    // that ray is already being cast when the enemy appears.
    game.Seconds(1.5);

    Dummy enemy(Side::Second, {0, 0, 1.55f});
    game.Seconds(1);
    // The dummy stays where it is; the box empties because the filter admits only living enemies.
    enemy.dead = true;
    game.Seconds(1);
    CHECK(calls == "march halt march ");

    const Dummy edge(Side::Second, {0, 0, 1.2f}, "colonywall");
    // Were the watch on the boxes still running, this would add another march, halt and march.
    // Each half second leaves the boxes, which look every 0.1 seconds, time to notice the change.
    for (const bool dead : {true, false, true}) {
        enemy.dead = dead;
        game.Seconds(0.5);
    }
    CHECK(calls == "march halt march halt ");
}

TEST_CASE("a squad marches on when the way is free again") {
    TroopField game;
    // One obstacle is a friend and the other an enemy, since the two are noticed in different
    // ways: by the navigator's probe and by the view boxes.
    for (const Side side : {Side::First, Side::Second}) {
        auto obstacle = Make<Dummy>(side, Vec3(0, 0, 2));
        const auto troop = game.Send(TROOP2, Side::First, 0);
        game.Seconds(6);
        const float halted = game.PlaceOf(troop).z;
        obstacle.reset();
        game.Seconds(3);
        CHECK(game.PlaceOf(troop).z > halted + 0.4f);
        // Both rounds share one game and one lane, so the first squad has to be gone before the
        // next is sent.
        troop->Die();
        game.Seconds(3);
    }
}

TEST_CASE("an engine turns on the spot, drives, and stops short of its goal") {
    HeadlessGame game;
    const auto node = Node::Create("Unit");
    TransformData place(node);
    EngineComponent engine({.speedMove = 1, .speedRotate = 90, .lockRotateAxis = {true, false, true}});
    engine.State.moveTo = {2, 0, 0};
    engine.Run([&](EngineComponent& self) { self.Update(&place); });

    game.Seconds(0.5);
    CHECK(node->Position() == Math::zero);
    // At 90 degrees a second, half a second turns the node by 45 of the 90 degrees between ahead
    // and right, and 45 remain.
    CHECK(Math::Angle(node->Forward(), Math::right) == doctest::Approx(45).epsilon(0.05));
    game.Seconds(1.5);
    CHECK(engine.State.powerMoveCurr == 1);
    game.Seconds(3);
    CHECK(engine.State.isNoMove);
    // The goal is at x = 2, so the engine comes to rest 0.04 short of it.
    CHECK(node->Position().x == doctest::Approx(1.96).epsilon(0.006));

    engine.Data.speedMove = 0;
    game.Frames();
    CHECK(engine.State.isStop);
}
