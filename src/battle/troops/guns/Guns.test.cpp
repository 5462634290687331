/*
 * Plays shells, flames, cannons, crews and towers in a headless game and checks what they hit and
 * when. Battery reads the tuned numbers, and a test changes them before it builds a gun from them.
 * Dummies stand along z in front of the muzzle and collect their hits, while the game is moved on
 * by fixed stretches of time. Many checks therefore rest on the sum of those stretches, so a
 * change of speed, reload or distance may call for new ones.
 */
#include "battle/mode/BattleTroopsModeData.h"
#include "battle/troops/sight/ViewConeArea.h"
#include "battle/troops/towers/RotateCannonTower.h"
#include "battle/troops/weapons/SourceCannonball.h"
#include "battle/troops/weapons/SourceFlame.h"
#include "engine/data/DataFolder.h"
#include "engine/effects/ParticleSystem.h"
#include "foundation/impact/ReceiveImpact.h"
#include "testing/TroopField.h"

#include <doctest/doctest.h>

namespace {

/// The tower's numbers, and guns that stand at the origin and point along z.
struct Battery : HeadlessGame {
    TowerData data = The<DataFolder>().Read<BattleTroopsModeData>("tuning/orvikModeData.json").towerData;
    // These two refer into `data`, so a change through them reaches the next gun that is built,
    // and `data` has to be declared first.
    SourceCannonballData& shells = data.cannonData.sourceCannonball;
    SourceFlameData& flames = data.cannonData.sourceFlame;

    Battery() {
        flames.model = The<Templates>().Get("guns/Jet");
        flames.pooling = true;
        flames.flameData = {.damage = 5, .maxDistanceFly = 2.5f, .material = "flame"};
    }

    Ref<Node> Model(const std::string& name = "guns/Gun") {
        const auto gun = Spawn(name);
        gun->SetPosition(Math::up * 0.6f);
        return gun;
    }
    Owned<Cannon> Gun(int idSource = 0) {
        return Make<Cannon>(idSource, Model()->Find("RootWeapon"), data.cannonData);
    }
    /// One that sees all round its front.
    Owned<CrewCannon> Crew(const Ref<Cannon>& gun) {
        auto crew = Make<CrewCannon>(data.crewData, gun, Make<ViewConeArea>(ViewConeAreaData{0, 5}, Model()));
        crew->Activate(OpponentsOf(Side::First), {"body"});
        return crew;
    }
    // Spawns and launches in two steps, as a cannon does, but hands the shell back so that a test
    // can follow it.
    static Ref<Cannonball> Shoot(SourceCannonball& source, Vec3 at) {
        const auto shell = source.Spawn();
        source.Force(shell, at);
        return shell.As<Cannonball>();
    }
};

} // namespace

TEST_CASE("a shell passes its owner and what takes no hits, strikes on arrival, and waits through a pause") {
    Battery game;
    const Dummy own(Side::First, {0, 0, 0.6f}), numb(Side::Second, {0, 0, 1.2f}),
        target(Side::None, {0, 0, 2.35f});
    numb.Parts()[0]->GetNode().Get<ReceiveImpact>()->Destroy();
    target.Parts()[0]->Owner = {};
    const auto gun = game.Gun(own.ID());
    gun->AddPerk(DamagePerk::Data{.amountMult = 3, .duration = 5});
    gun->Fire({0, 0, 9});
    CHECK(!gun->IsCharged());
    game.Seconds(0.2);
    The<Clock>().timeScale = 0;
    game.Seconds(1);
    The<Clock>().timeScale = 1;
    // The shell has now flown 0.2 + 0.15 = 0.35 seconds. Had the paused second counted, it would
    // have struck already; another 0.1 brings it to the target.
    game.Seconds(0.15);
    CHECK(target.hits.empty());
    game.Seconds(0.1);
    REQUIRE(target.hits.size() == 1);
    CHECK(own.hits.empty());
    // The threefold perk brings the mass to about 30. With a scale of 0 the tolerance is purely
    // relative, roughly 26.7 to 33.7.
    CHECK(target.hits[0].mass == doctest::Approx(30).epsilon(0.11).scale(0));
    CHECK(target.hits[0].speed == 5);
    CHECK(target.hits[0].idEntityDamager == own.ID());
    CHECK(target.hits[0].materialObject1 == "ballstone");
}

// The first target is removed 0.1 seconds after the shot, while the shell is under way, so the hit
// has to land on the one behind it at 2.8.
TEST_CASE("a shell whose target has gone looks for another, and none flies beyond its reach") {
    Battery game;
    auto gone = Make<Dummy>(Side::Second, Vec3(0, 0, 1.4f));
    auto behind = Make<Dummy>(Side::Second, Vec3(0, 0, 2.8f));
    const Dummy tooFar(Side::Second, {0, 0, 3.6f});
    const auto gun = game.Gun();
    gun->Fire({});
    game.Seconds(0.1);
    gone.reset();
    game.Seconds(1);
    CHECK(behind->hits.size() == 1);

    // With both nearer targets gone, the second shell has a free path towards 3.6 and must end
    // before it.
    behind.reset();
    gun->Fire({});
    game.Seconds(2);
    CHECK(tooFar.hits.empty());
}

// The muzzle is tilted by 45 degrees and the gravity curve stays at 0 until 0.4, so the shell
// first climbs past 1.5 and then has to come down within 0.2 of its target.
TEST_CASE("a shell with gravity leaves along its muzzle and comes down at the distance of its target") {
    Battery game;
    // Without pooling the shell's node goes when the flight ends, which is what the loop below
    // waits for.
    game.shells.pooling = false;
    game.shells.cannonballData = {
        .maxDistanceFly = 4, .curveGravity = {{0, 0}, {0.4f, 0}, {0.7f, 1}}, .isGravity = true};
    const auto muzzle = Node::Create("Muzzle");
    muzzle->SetRotation(Math::Euler({-45, 0, 0}));
    SourceCannonball mortar(0, muzzle, game.shells);
    const auto shell = game.Shoot(mortar, {0, 0, 4})->Transform();
    float highest = 0;
    Vec3 last{0};
    REQUIRE(game.Until([&] {
        // The position is noted on each look, because it can no longer be read once the shell has
        // gone.
        if (shell)
            highest = std::max(highest, (last = shell->Position()).y);
        return !shell;
    }));
    CHECK(highest > 1.5f);
    CHECK(glm::distance(last, Vec3(0, 0, 4)) < 0.2f);
}

// Both guns draw on one pool. The second must reuse the first one's shell, yet strike with its own
// mass, and the pool must outlive the first gun.
TEST_CASE("cannons share their shells, each with its own numbers, until the last of them has gone") {
    Battery game;
    const Dummy target(Side::Second, {0, 0, 2});
    auto weak = game.Gun();
    game.shells.cannonballData.mass = 100;
    auto strong = game.Gun();
    weak->Fire({});
    game.Seconds(1);
    strong->Fire({});
    weak.reset();
    game.Seconds(1);
    REQUIRE(target.hits.size() == 2);
    // The tuned mass is near 10, as the threefold 30 of the first test shows, so more than 80 can
    // only come from the second gun's 100.
    CHECK(target.hits[1].mass > 80);
    CHECK(ObjectCollect::Get<BulletPool<Cannonball>>()->InstanceCount() == 1);

    // Cannon::Fire does not ask for a charge, so all these shots fall into one frame. Five more
    // than the limit are tried, and only as many as the limit may hit.
    for (int i = 0; i < SourceCannonball::mostOfOneId + 5; ++i)
        strong->Fire({});
    game.Seconds(1);
    CHECK(target.hits.size() == 2 + SourceCannonball::mostOfOneId);
    strong.reset();
    // The pool is looked for only after a further frame has passed since its last user went.
    game.Frames();
    CHECK(!ObjectCollect::Get<BulletPool<Cannonball>>());
}

// The ownerless body at 1 is neither hit nor in the way of the target at 2, which lies within the
// flame's reach of 2.5.
TEST_CASE("a flame lands at once, burns on between quick doses, and stays with its source") {
    Battery game;
    const Dummy nameless(Side::None, {0, 0, 1}), target(Side::Second, {0, 0, 2});
    nameless.Parts()[0]->Owner = {};
    auto first = Make<SourceFlame>(0, game.Model(), game.flames);
    SourceFlame second(0, game.Model(), game.flames), third(0, game.Model(), game.flames);
    const auto flame = first->Spawn().As<Flame>();
    const auto burns = [&] { return flame->Transform()->Get<ParticleSystem>()->IsEmitting(); };
    CHECK(!burns());
    for (int dose = 0; dose < 2; ++dose) {
        first->Force(first->Spawn(), {});
        game.Seconds(0.15);
        // Still burning 0.15 seconds after a dose, so doses this close join into one flame; 0.25
        // seconds after the last it must be out.
        CHECK(burns());
    }
    CHECK(target.hits.size() == 2);
    CHECK(nameless.hits.empty());
    game.Seconds(0.1);
    CHECK(!burns());

    const auto other = second.Spawn();
    // While the first source lives, its flame is not lent to another. Once that source has gone,
    // the third one receives the very same flame.
    CHECK(other.As<Flame>() != flame);
    first.reset();
    game.Frames();
    CHECK(other);
    CHECK(third.Spawn().As<Flame>() == flame);
}

// The same twin gun is built with and without a visible shell, since that flag decides whether one
// muzzle fires or both.
TEST_CASE(
    "a cannon fires from the muzzles of its variant, and from the first alone when it shows its shell") {
    for (const bool viewShell : {false, true}) {
        Battery game;
        const Dummy target(Side::Second, {0, 0, 2});
        const auto model = game.Model("troops/bench/TwinGun")->Find("RootWeapon");
        model->Parent()->Components().front()->Destroy(); // The bench would man it too.
        game.data.cannonData.id = "twin";
        game.shells.viewShell = viewShell;
        Cannon twin(0, model, game.data.cannonData);
        const auto shown = model->Find("Twin(Clone)");
        CHECK(!model->Find("Twin")->ActiveSelf());
        // The cannon's constructor already loads the visible shell, so it must lie there before
        // any shot.
        CHECK(static_cast<bool>(shown->FindBelow("Shell(Clone)")) == viewShell);
        twin.Fire({});
        game.Seconds(0.1);
        // A moment after the shot, the recoil has moved the variant back along z.
        CHECK(shown->LocalPosition().z < -0.01f);
        game.Seconds(1);
        CHECK(target.hits.size() == (viewShell ? 1 : 2));

        // An id that the model's variants lack must be logged exactly once, without stopping the
        // construction.
        game.data.cannonData.id = "triplet";
        const Cannon bare(0, model, game.data.cannonData);
        CHECK(TakeErrors("no cannon \"triplet\"") == 1);
    }
}

// With no aiming and no reaction time the crew fires as soon as it is charged, so the hits count
// its reloads.
TEST_CASE("a crew fires as often as it can reload, and only at enemies within its two distances") {
    Battery game;
    game.data.crewData = {.timeReload = 1, .minDistance = 1, .maxDistance = 2.5f};
    Dummy target(Side::First, {0, 0, 2});
    const auto gun = game.Gun();
    const auto crew = game.Crew(gun);
    const auto hitsIn = [&](double seconds) {
        target.hits.clear();
        game.Seconds(seconds);
        return target.hits.size();
    };
    // The target stands in range but on the crew's own side; only the change of side below makes
    // it an enemy.
    CHECK(hitsIn(2) == 0);
    target.side = Side::Second;
    for (const float z : {0.7f, 2.9f}) {
        target.node->SetPosition({0, 0, z});
        CHECK(hitsIn(1) == 0);
    }
    target.node->SetPosition({0, 0, 2});
    // Shots leave at about 0, 1, 2 and 3 seconds, and the last still has 0.7 to arrive: four hits.
    CHECK(hitsIn(3.7) == 4);
    crew->Deactivate();
    CHECK(hitsIn(3) == 0);

    // Restart drops the paused reload that would have charged the cannon, so SetupShell has to do
    // it, or the crew would never fire again. Shots at 0, 1 and 2 then give three hits in 2.7
    // seconds.
    crew->Restart();
    gun->SetupShell();
    crew->Activate({}, {"body"});
    CHECK(hitsIn(2.7) == 3);
}

// The target stands 45 degrees to the side. At 45 degrees per second and an accuracy of 3, the
// shot comes after about 42 / 45 = 0.93 seconds: not yet at 0.7, but well before 1.7. The reload
// of 9 rules out a second one.
TEST_CASE("an aiming crew turns its cannon at its own pace, and gives up a target that gets away") {
    for (const bool flees : {false, true}) {
        Battery game;
        game.data.crewData = {.timeReload = 9,
                              .degreeRotatatePerSecond = 45,
                              .accuracyAimingDegree = 3,
                              .aimingEnable = true,
                              .maxDistance = 3};
        const Dummy target(Side::Second, {1.5f, 0, 1.5f});
        const auto gun = game.Gun();
        const auto crew = game.Crew(gun);
        game.Seconds(0.7);
        CHECK(gun->IsCharged());
        // The target flees along the same bearing, so only its distance changes, from about 2.1 to
        // 4.2, beyond the limit of 3.
        if (flees)
            target.node->SetPosition({3, 0, 3});
        game.Seconds(1);
        CHECK(gun->IsCharged() == flees);
        CHECK(target.hits.size() == (flees ? 0 : 1));
        CHECK(gun->Render()->Direction().y == doctest::Approx(0));
    }
}

// The friend stands at 45 degrees and the enemy at about 102.5, so the tower has to sweep over the
// friend first. Without random rotation the direction is the same on each run.
TEST_CASE("a tower sweeps past its own side, stops at an enemy, fires, and turns on when he has gone") {
    Battery game;
    game.data.crewTowerData.rotateRandom = false;
    const Dummy own(Side::First, {1.3f, 0.2f, 1.3f});
    auto enemy = Make<Dummy>(Side::Second, Vec3(1.8f, 0.2f, -0.4f));
    enemy->node->SetRotation(Math::Euler({0, 90, 0}));
    RotateCannonTower tower(0, game.Spawn("guns/Tower"), game.data);
    CHECK(tower.IsClockDirRotate());
    CHECK(ObjectCollect::Get<RotateCannonTower>());
    tower.Activate(Side::First, 20);
    const auto heading = [&] { return Math::EulerAngles(tower.Transform()->Rotation()).y; };
    game.Seconds(10);
    const float halt = heading();
    // At 20 degrees per second ten seconds would carry it to 200, so a heading near 102.5 proves
    // that it stopped. The margin of 8 allows for an enemy seen before he is dead ahead.
    CHECK(std::abs(halt - 102.5f) < 8);
    CHECK(own.hits.empty());
    CHECK(enemy->hits.size() == 2);
    CHECK(tower.CanFire());
    enemy.reset();
    game.Seconds(1);
    CHECK(!tower.CanFire());
    // One second after the enemy has gone, the tower has turned on by one second's worth, 20
    // degrees.
    CHECK(heading() == doctest::Approx(halt + 20).epsilon(0.02));
}

// No node of the model bears this name. Activating the tower all the same must do no harm, and the
// error must appear only once.
TEST_CASE("a tower without a head says so and is not registered") {
    Battery game;
    game.data.nameTowerObject = "Cupola";
    RotateCannonTower tower(0, game.Spawn("guns/Tower"), game.data);
    tower.Activate(Side::None);
    CHECK(TakeErrors("Dont found gameobject Cupola") == 1);
    CHECK(!ObjectCollect::Get<RotateCannonTower>());
}
