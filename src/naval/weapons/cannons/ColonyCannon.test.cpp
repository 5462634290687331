/*
 * Plays short scenes with an island cannon and a thrown bomb, and reads the damage factor after a
 * known time. Time passes only as the tests ask for it, so each check belongs to a known moment.
 */
#include "naval/ships/ViewBattlefield.h"
#include "naval/weapons/bomb/Bomb.h"
#include "naval/weapons/cannons/DamageComplexy.h"
#include "testing/OpenSeaGame.h"

#include <doctest/doctest.h>

using namespace Tessaron;

TEST_CASE("an island cannon turns to an enemy within its sphere, and fires again after it was switched off") {
    OpenSeaGame game;
    const auto cannon = game.Sea().Fortify(Side::First, 0);
    const auto near = game.Hulk(Side::Second, 2.5f, -4.5f), far = game.Hulk(Side::Second, -3, 0),
               own = game.Hulk(Side::First, -1.5f, -5);
    REQUIRE(game.Until([&] { return near->Health01() < 1; }));

    cannon->Deactivate();
    CHECK(cannon->IsDie());
    CHECK(Tessaron::ViewBattlefield::ColonyCannons(Side::First).empty());
    const float health = near->HealthAmount();
    // Four seconds without a loss show that the crew has stopped, not just that the gun is
    // reloading.
    game.Seconds(4);
    CHECK(near->HealthAmount() == health);

    cannon->Activate(Side::First);
    game.Seconds(4.5);
    // The loss has to exceed 1.5 * 6 = 9 within the 4.5 seconds after the cannon is switched on
    // again.
    CHECK(health - near->HealthAmount() > 1.5f * 6);
    CHECK(far->Health01() == 1);
    CHECK(own->Health01() == 1);
}

TEST_CASE("an island cannon dies once, and a preview never") {
    OpenSeaGame game;
    auto data = ShipTable::Standard().cannon1;
    data.id = "cannon4";
    for (const bool preview : {false, true}) {
        const auto model = game.Spawn("naval/IslandCannon");
        const auto cannon = Make<ColonyCannon>(1, model, data, Side::Second, 3, preview);
        CHECK(model->FindBelow("Head")->Parent()->name == "Gun4");
        int deaths = 0;
        cannon->onDie.Add(*cannon, [&] { ++deaths; });
        cannon->Activate(Side::Second);
        game.Hit(cannon, 1000);
        // This hit meets a cannon that is already dead; the count below must still be 1.
        game.Hit(cannon, 1000);
        // The model stays while the death is played, and is hidden only by the callback at its
        // end.
        CHECK(model->ActiveSelf());
        game.Seconds(2);
        // `!preview` counts as 1 for the real cannon and as 0 for the preview.
        CHECK(deaths == !preview);
        CHECK(model->ActiveSelf() == preview);
    }
}

TEST_CASE("a thrown bomb strikes what it meets, or is gone at the end of its way") {
    OpenSeaGame game;
    const auto hulk = game.Hulk(Side::Second, 0, 3);
    game.Seconds(game.risen);
    // With a reach of 1 the bomb ends short of the hulk, which keeps about 300. With 5 it strikes,
    // and 300 - 50 leaves about 250. The short flight goes first, so the second one meets a hulk
    // that is still whole.
    for (const float reach : {1.f, 5.f}) {
        const auto model = game.Build(R"({ "position": [0, 0.5, 0] })");
        const auto bomb =
            Make<Bomb>(0, Make<BombRender>(model),
                       BombData{.mass = 50, .maxDistanceFly = reach, .gravity = Math::zero}, nullptr);
        const auto flight = StartTask(bomb->Move(4));
        game.Seconds(1);
        CHECK(!model);
        CHECK(hulk->HealthAmount() == doctest::Approx(reach > 2 ? 250 : 300).epsilon(0.021));
    }
}

TEST_CASE("the factor of damage follows the minutes of the battle, and is negative for the second side") {
    HeadlessGame game;
    game.step = 0.25;
    game.Seconds(20);
    // The battle starts after 20 seconds have passed and is read 30 seconds later, so the curve is
    // asked at 30 / 60 = 0.5, where its key is 2. If the start were not subtracted, it would be
    // asked at a later point.
    const Tessaron::DamageComplexy complexy{The<Clock>().Time(), Curve{{0, 1}, {0.5f, 2}, {1, 7}}};
    game.Seconds(30);
    CHECK(complexy.DamageMult(Side::First) == doctest::Approx(2));
    CHECK(complexy.DamageMult(Side::Second) == doctest::Approx(-2));
}
