/*
 * Plays out the life of a troop and checks what a player or an owner would notice: appearing,
 * falling, being switched off and on, losing figures in mid-stroke, and the health bar. The last
 * cases turn to strength, archers on a wall and the count of hits. `Seconds`, `Frames` and `Until`
 * run the game on, so their places decide which stage a check sees.
 */
#include "battle/troops/Troop.h"

#include "battle/troops/WallArchers.h"
#include "battle/troops/views/WarriorRender.h"
#include "battle/troops/warriors/MasterWarriors.h"
#include "engine/paint/WorldLabel.h"
#include "engine/render/Camera.h"
#include "engine/render/drawables/MeshRenderer.h"
#include "foundation/impact/ReceiveImpact.h"
#include "foundation/registry/ObjectCollect.h"
#include "foundation/ui/progress/ProgressBarBinding.h"
#include "testing/TroopField.h"

#include <doctest/doctest.h>

using namespace TroopKind;

TEST_CASE("a troop appears, lives, dies once and is cleared away") {
    TroopField game;
    const auto troop = game.Send(TROOP1, Side::Second, 3);
    const auto model = troop->Transform()->Parent();
    int deaths = 0;
    troop->onDie.Add(game, [&] { ++deaths; });

    // The troop is on already, so this call must not register it twice.
    troop->Activate();
    CHECK(ObjectCollect::Gets<ITroop>().size() == 1);
    CHECK(troop->Tags() == std::set<std::string>{"troop", "Second"});
    CHECK(troop->GetState() == Troop::State::Spawn);
    CHECK(model->Find("Warrior1a/Figure/Body")->Get<MeshRenderer>()->side == "red");
    // Appearing takes a second, and 1.05 lies just past it.
    game.Seconds(1.05);
    CHECK(troop->GetState() == Troop::State::Life);

    troop->Die();
    // The second death must pass without another `onDie`.
    troop->Die();
    CHECK(deaths == 1);
    CHECK(!ObjectCollect::Get<ITroop>());
    game.Seconds(0.5);
    // The body is hidden at once, and its figures are still seen to fall.
    CHECK(!troop->Transform()->ActiveSelf());
    CHECK(model->Find("Warrior1a")->GetInChildren<Animator>()->StateName() == "die");

    // By now 2.5 seconds have gone by since the death. The figures have fallen, the owner has let
    // go, and the model went with its troop.
    game.Seconds(2);
    CHECK(!model);
    CHECK(!troop);
}

TEST_CASE("a troop that is killed or switched off while it appears does not come to life") {
    TroopField game;
    const auto killed = game.Send(TROOP1, Side::First, 0), resting = game.Send(TROOP1, Side::First, 0, 3);
    killed->Die();
    resting->Deactivate();
    // This outlasts the second of appearing, so the late callback has had its chance to wake both.
    game.Seconds(1.8);
    CHECK(killed->GetState() == Troop::State::Die);
    CHECK(game.PlaceOf(resting).z == 0);

    // The resting troop has its landing behind it, so it marches at once and a second is enough to
    // see it move.
    resting->Activate();
    game.Seconds(1);
    CHECK(game.PlaceOf(resting).z > 0.1f);
}

TEST_CASE("the fallen do not fight when their troop is activated again") {
    TroopField game;
    const auto troop = game.Post(TROOP1, Side::First);
    // With 0.3 of the health left, 6 figures come to 1.8, and 2 stay alive.
    game.Hit(troop, {.mass = troop->HealthAmount() * 0.7f});
    REQUIRE(troop->Warriors()->CountAlive() == 2);
    game.Seconds(2);

    troop->Deactivate();
    const Dummy enemy(Side::Second, {0, 0, 1.5f});
    troop->Activate();
    game.Seconds(0.6);
    // One stroke from each of the two living. More hits would mean that the fallen strike too.
    CHECK(enemy.hits.size() == 2);
}

TEST_CASE("a squad fights on when a figure, its target or the whole battle goes in the middle of a stroke") {
    TroopField game;
    for (const auto* kind : {TROOP1, TROOP3}) {
        CAPTURE(std::string(kind));
        const auto troop = game.Post(kind, Side::First);
        auto first = Make<Dummy>(Side::Second, Vec3(0, 0, 1.5f));
        REQUIRE(game.Until([&] { return !first->hits.empty(); }));
        // These nodes are destroyed outright, without a death: one figure as a whole, and the
        // weapon of another.
        troop->Transform()->Find("../Warrior1a")->Destroy();
        troop->Transform()->Find("../Warrior1b/RootWeapon")->Destroy();
        game.Seconds(1.5);
        first.reset();
        game.Seconds(1);

        const Dummy second(Side::Second, {0, 0, 1.5f});
        REQUIRE(game.Until([&] { return second.hits.size() > 4; }));
        // The battle is cleared from inside a hit, while the squad's own stroke is still being
        // handled.
        second.node->Get<ReceiveImpact>()->onImpact.Add(game, [&](ImpactData&) { game.Clear(); });
        REQUIRE(game.Until([&] { return !troop; }));
        // Time for anything left over from the squad to run, had it not ended with it.
        game.Seconds(1);
    }
}

TEST_CASE("the health bar shows only while health is missing") {
    TroopField game;
    const auto troop = game.Post(TROOP2, Side::First);
    CHECK(!The<Scene>().Get<ProgressBarBinding>(Among::All));

    game.Hit(troop, {.mass = troop->HealthAmount() / 4});
    const auto bar = The<Scene>().Get<ProgressBarBinding>();
    REQUIRE(bar);
    // A quarter of the health is gone, so the line has 0.75 of its full width.
    CHECK(bar->line->GetRect().GivenSize().x == doctest::Approx(bar->scale * 0.75));

    // Far more than is missing, so the share has to stop at exactly 1. The bar is then only
    // hidden, and goes when the battle is cleared.
    troop->Repair(1000);
    CHECK(troop->Health01() == 1);
    CHECK(!bar->GetNode().ActiveSelf());
    game.Clear();
    game.Frames();
    CHECK(!bar);
}

TEST_CASE("the health bar moves up when the rear ranks have fallen") {
    TroopField game;
    const auto troop = game.Post(TroopKind::TROOP2, Side::First);
    const auto barAfterLosing = [&](float share) {
        game.Hit(troop, {.mass = share * troop->Data().healthData.maxAmount});
        game.Seconds(1);
        return Spot(The<Scene>().Find("HealthBar(Clone)")).pixel.y;
    };
    // The loss of 0.01 only brings up the bar. With the later 0.7 a total of 0.71 is gone, and two
    // of the three ranks with it.
    const float behindThreeRanks = barAfterLosing(0.01f);
    // Two ranks are 0.82 deep in the world. Projected at the troop's place, that gives the pixels
    // by which the bar should move.
    const float twoRanks = Spot(troop->Transform()).pixel.y -
                           Camera::Main()->WorldToScreenPoint(game.PlaceOf(troop) + Math::forward * 0.82f).y;
    CHECK(behindThreeRanks - barAfterLosing(0.7f) == doctest::Approx(twoRanks).epsilon(0.1));
}

TEST_CASE("the strength of a troop counts its health, its armour and what it really attacks with") {
    TroopField game;
    game.Tune(TROOP6, [](TroopData& catapult) {
        catapult.healthData = {50, 50};
        // A decoy: the catapult shoots, so its melee damage must not count.
        catapult.Melee().damage = 999;
        catapult.Missile().mass = 1;
        catapult.warriorData.warriorControllData.timeReload = 20;
        catapult.armors = {{"arrow", 0.5f}};
    });
    const auto troop = game.Post(TROOP6, Side::First);
    CHECK(troop->AttackMaterial() == "ballstone");
    // 50 health with no armour against this material, times 1 damage in 20 seconds: 50 / 1 * (1 /
    // 20) = 2.5.
    CHECK(troop->GetPower(TROOP1, *game.data.GetData(TROOP1)) == doctest::Approx(2.5));
    // Arrows meet the coefficient of 0.5, so the health counts double: 50 / 0.5 * (1 / 20) = 5.
    CHECK(troop->GetPower(TROOP3, *game.data.GetData(TROOP3)) == doctest::Approx(5));

    troop->ShowPower(TROOP1, *game.data.GetData(TROOP1));
    // The label shows 2.5 without its fraction.
    CHECK(troop->Transform()->GetInChildren<WorldLabel>()->Text() == "2");
    troop->HidePower();
    CHECK(!troop->Transform()->GetInChildren<WorldLabel>());
}

TEST_CASE("archers on a wall stay there and shoot down their own lane") {
    TroopField game;
    const auto model = game.Spawn("troops/WallArchers");
    model->SetPosition({0, 0.74f, -4.3f});
    Troop archers("troop3wall1", model, WallArchersData(), Side::First);
    // The side that the constructor was given does not count here; `Station` adds the component
    // that holds it.
    CHECK(archers.GetSide() == Side::None);
    archers.Station(Side::First);
    archers.Activate();

    const auto beside = game.Post(TROOP1, Side::Second, -2.7f, 1.5f);
    for (const float z : {-2.7f, -1.f}) {
        const auto ahead = game.Post(TROOP1, Side::Second, z);
        CHECK(game.Until([&] { return ahead->Health01() < 1; }));
        // The first target has to go, so that the archers turn to the one farther off.
        ahead->Die();
    }
    CHECK(beside->Health01() == 1);
    // `Station` gives no engine, so nothing can move them from the wall.
    CHECK(archers.Transform()->Position().z == -4.3f);
}

TEST_CASE("only hits from the other side's first three kinds are counted") {
    TroopField game;
    TroopStats stats{.side = Side::First};
    for (const auto* kind : {TROOP1, TROOP3, TROOP3, TROOP4})
        stats.SaveDamage(game.Send(kind, Side::Second, 3)->ID());
    // A hit from the own side. The 0 for the second kind below shows that it was left out, while
    // the two of the third kind both count.
    stats.SaveDamage(game.Send(TROOP2, Side::First, -3)->ID());
    // No troop has this ID, and it must not be counted.
    stats.SaveDamage(-1);
    CHECK(stats.countDamageTroop1 == 1);
    CHECK(stats.countDamageTroop2 == 0);
    CHECK(stats.countDamageTroop3 == 2);
}
