/*
 * Fires swords and bows at dummies that record their hits, then compares those hits and the state
 * of the missile pool with what is expected. A case builds a `Range` or a bare `TroopField`, lets
 * game time pass in seconds or frames, and only then looks, because a flight takes time. Bows
 * share one pool of missiles through `ObjectCollect`, so the order in which bows and muzzles are
 * made and destroyed matters in the pool cases.
 */
#include "battle/troops/weapons/SourceBullet.h"
#include "battle/troops/weapons/Sword.h"
#include "foundation/impact/PartObject.h"
#include "testing/TroopField.h"

#include <doctest/doctest.h>

namespace {

struct Range : TroopField {
    // A copy, so a test can change its arrows without touching the data of the troop. Changes have
    // to come before `Bow`, which hands the copy to the source.
    SourceBulletData arrows = data.GetData(TroopKind::TROOP3)->warriorData.weaponData.sourceBullet;

    // With the offset at zero an arrow flies for exactly the point that a test names.
    Range() { arrows.bulletData.offsetTarget = Math::zero; }

    static Ref<Node> Muzzle() {
        const auto muzzle = Node::Create("Muzzle");
        muzzle->SetPosition(Math::up);
        return muzzle;
    }
    Owned<SourceBullet> Bow(const Ref<Node>& muzzle = Muzzle()) {
        return Make<SourceBullet>(0, muzzle, arrows);
    }
    static Ref<Bullet> Shoot(SourceBullet& bow, Vec3 at) {
        const auto arrow = bow.Spawn();
        bow.Force(arrow, at);
        return arrow.As<Bullet>();
    }
    static Ref<BulletPool<Bullet>> Pool() { return ObjectCollect::Get<BulletPool<Bullet>>(); }
};

} // namespace

// The dummies' near side lies 0.2 before their centre, so this enemy begins at 1.8. The reach of
// 1.7 falls short and that of 1.9 arrives, which makes one hit out of two blows.
TEST_CASE("a blow passes through its own troop and through scenery, as far as it reaches") {
    Range game;
    const Dummy own(Side::First, {0, 0, 0.5f}), scenery(Side::None, {0, 0, 1}),
        enemy(Side::Second, {0, 0, 2});
    // Without an owner the part belongs to nobody, as scenery does.
    scenery.Parts()[0]->Owner = {};
    for (const float reach : {1.7f, 1.9f}) {
        Sword sword(game.Muzzle(), {.damage = 10, .maxDistanceFly = reach});
        sword.StartForce(own.ID(), {}, {}, 0, {}, {});
        CHECK(sword.IsActive());
        game.Seconds(0.25);
        CHECK(!sword.IsActive());
    }
    CHECK(own.hits.size() + scenery.hits.size() == 0);
    CHECK(enemy.hits.size() == 1);
}

TEST_CASE("a missile hits only near its target, and waits through a pause") {
    Range game;
    const Dummy between(Side::Second, {0, 0, 1.5f}), target(Side::Second, {0, 0, 4.5f});
    const auto bow = game.Bow();
    // With the time scale at 0 the frames go on but the arrow must not move, so the first check
    // finds no hit.
    The<Clock>().timeScale = 0;
    game.Shoot(*bow, {0, 1, 4.5f});
    game.Seconds(1);
    CHECK(target.hits.empty());
    The<Clock>().timeScale = 1;
    game.Seconds(1);
    CHECK(between.hits.empty());
    REQUIRE(target.hits.size() == 1);
    CHECK(target.hits[0].materialObject1 == "arrow");
    // The centre is at 4.5, and the point of the hit is on the near side, at 4.3.
    CHECK(target.hits[0].pointWorldCollision.z == doctest::Approx(4.3).epsilon(0.001));
    // The arrow is back in the pool after its hit.
    CHECK(game.Pool()->Size() == 1);
}

TEST_CASE("a missile that meets nothing ends beyond its range or under the ground") {
    Range game;
    const auto bow = game.Bow();
    // The node is kept and read after the flight: a pooled arrow is switched off where it ended,
    // not destroyed, so its last position can still be asked.
    const auto lastPlace = [&](Vec3 target) {
        const auto node = game.Shoot(*bow, target)->Transform();
        REQUIRE(game.Until([&] { return !node->ActiveSelf(); }));
        return node->Position();
    };
    CHECK(lastPlace({0, 1, 20}).z == doctest::Approx(6).epsilon(0.03));
    CHECK(lastPlace({0, 0, 1}).y == doctest::Approx(-0.8).epsilon(0.05));
}

// The muzzle is tilted up by 45 degrees, so the arrow leaves with a forward y of about 0.71. The
// curve reaches 1 at half the way, from where the arrow faces the target; the straight line from
// (0, 1, 0) to (0, -1, 4) has a y of about -0.45.
TEST_CASE("a curved flight leaves along the muzzle and bends towards the target") {
    Range game;
    game.arrows.bulletData.isGravity = true;
    game.arrows.bulletData.curveGravity = {{0, 0}, {0.5f, 1}};
    game.arrows.pooling = false;
    const auto muzzle = game.Muzzle();
    muzzle->SetRotation(Math::Euler({-45, 0, 0}));
    const auto bow = game.Bow(muzzle);
    const auto node = game.Shoot(*bow, {0, -1, 4})->Transform();
    game.Frames(3);
    CHECK(node->Forward().y > 0.6f);
    game.Seconds(0.6);
    CHECK(node->Forward().y < -0.4f);
    game.Seconds(2);
    CHECK(!node); // without a pool it is destroyed
}

// Three missiles are taken: one shot by the dying bow, one it never shoots, and one in the hand of
// the living bow. When the dying bow is gone the first two lie in the pool, hence the size of 2.
TEST_CASE("the pool of missiles outlives every user but its last") {
    Range game;
    const Dummy target(Side::Second, {0, 0, 4});
    const auto muzzle = game.Muzzle();
    auto dying = game.Bow(muzzle), living = game.Bow();
    game.Shoot(*dying, {0, 1, 4});
    dying->Spawn();
    const auto inHand = living->Spawn();

    muzzle->Destroy();
    dying.reset();
    game.Seconds(1);
    CHECK(target.hits.size() == 1);
    CHECK(game.Pool()->Size() == 2);

    living->Force(inHand, {0, 1, 4});
    // Counts from 1 because the missile that was in hand is already flying; with it the limit is
    // reached and `Spawn` gives null.
    for (int i = 1; i < SourceBullet::mostOfOneId; ++i)
        REQUIRE(game.Shoot(*living, {0, 1, 4}));
    CHECK(!living->Spawn());
    game.Seconds(1);
    CHECK(target.hits.size() == 1 + SourceBullet::mostOfOneId);

    living.reset();
    // The frame lets the pool and its nodes go before the scene is searched.
    game.Frames();
    CHECK(!game.Pool());
    CHECK(!The<Scene>().Top().FindBelow("Arrow(Clone)", Among::All));
}

TEST_CASE("a missile from the shared pool has the damage of whoever shoots it") {
    Range game;
    const Dummy target(Side::Second, {0, 0, 3});
    // Keeps the first bow alive, so the pool stays and its one missile serves the second bow too.
    std::vector<Owned<SourceBullet>> bows;
    for (const float mass : {1.f, 100.f}) {
        game.arrows.bulletData.mass = mass;
        game.Shoot(*bows.emplace_back(game.Bow()), {0, 1, 3});
        game.Seconds(1);
        // A scale of 0 makes the tolerance purely relative: about 0.11 for a mass of 1, where
        // doctest's default scale would allow twice that.
        CHECK(target.hits.back().mass == doctest::Approx(mass).epsilon(0.11).scale(0));
    }
    CHECK(game.Pool()->InstanceCount() == 1);
}

TEST_CASE("archers and catapults shoot over a friend who is fighting in front of them") {
    for (const auto* kind : {TroopKind::TROOP3, TroopKind::TROOP6}) {
        CAPTURE(kind);
        TroopField game;
        // Neither TROOP1 squad can do damage, so what the enemy loses comes from the shooters.
        game.Tune(TroopKind::TROOP1, [](TroopData& harmless) { harmless.Melee().damage = 0; });
        const auto enemy = game.Post(TroopKind::TROOP1, Side::Second, 3.1f);
        game.Post(TroopKind::TROOP1, Side::First, 1.5f);
        const auto shooters = game.Post(kind, Side::First);
        game.Seconds(1.4);
        const float volley = shooters->Data().Missile().mass * (kind == TroopKind::TROOP3 ? 6 : 1);
        CHECK(enemy->Data().healthData.startAmount - enemy->HealthAmount() > 0.89f * volley);
    }
}

TEST_CASE("a blow that starts inside an enemy hits him, and one that starts inside a friend goes on") {
    for (const Side around : {Side::Second, Side::First}) {
        Range game;
        const Dummy own(Side::First, {0, 0, 0}), holder(around, {0, 0, 0.1f}), ahead(Side::Second, {0, 0, 1});
        // No time passes between the blow and the checks: whoever surrounds the starting point is
        // dealt with inside `StartForce`.
        Sword(game.Muzzle(), {.damage = 10, .maxDistanceFly = 2}).StartForce(own.ID(), {}, {}, 0, {}, {});
        CHECK(own.hits.empty());
        CHECK(holder.hits.size() == (around == Side::Second ? 1 : 0));
        CHECK(ahead.hits.size() == (around == Side::Second ? 0 : 1));
    }
}

TEST_CASE("a squad that is dropped right before an enemy hits with all its ranks") {
    for (const auto& kind : TroopKind::Ids()) {
        const auto hitsAt = [&](float gap) {
            TroopField game;
            const Dummy enemy(Side::Second, {0, 0, gap});
            enemy.node->SetLocalScale({1, 1, 2.5f}); // as deep as a squad
            game.Post(kind, Side::First);
            game.Seconds(1.2);
            return enemy.hits.size();
        };
        CAPTURE(kind);
        const size_t usual = hitsAt(1.5f);
        CHECK(usual > 0);
        // Every gap is played on a field of its own, so the two counts do not mix.
        CHECK(hitsAt(0.7f) == usual);
    }
}
