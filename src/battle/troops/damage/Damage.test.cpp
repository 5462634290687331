/*
 * Checks what hits, fire, shields and perks take from health, on a kind tuned to round numbers.
 * `Loss` measures only what a hit takes at once, so the damage of a fire is read from the health
 * after some seconds.
 */
#include "battle/troops/damage/DamageWarriorSystem.h"
#include "foundation/impact/ReceiveImpact.h"
#include "testing/TroopField.h"

#include <doctest/doctest.h>

using namespace TroopKind;

namespace {

struct Armored : TroopField {
    Armored() {
        Tune(TROOP1, [](TroopData& militia) {
            militia.healthData = {100, 100};
            // A sword does half its damage, and a flame burns for 3 seconds with damage at every
            // second.
            militia.armors = {{"sword", 0.5f}};
            militia.fireData = {3, 1};
        });
    }

    static float Loss(const Ref<Troop>& troop, const ImpactData& hit) {
        const float before = troop->HealthAmount();
        Hit(troop, hit);
        return before - troop->HealthAmount();
    }
};

} // namespace

TEST_CASE("a hit goes through armour and shield") {
    Armored game;
    CHECK(game.Loss(game.Send(TROOP1, Side::First, 0, 5), {.mass = 10}) == 0);

    const auto troop = game.Post(TROOP1, Side::First);
    CHECK(game.Loss(troop, {.mass = 10, .materialObject1 = "sword"}) == 5);
    CHECK(game.Loss(troop, {.mass = 10, .materialObject1 = "spear"}) == 10);
    troop->Shield();
    game.Seconds(0.4);
    // The shield lasts half a second: after 0.4 seconds a hit of 10 still does 8, and after 0.6
    // the full 10.
    CHECK(game.Loss(troop, {.mass = 10}) == 8);
    game.Seconds(0.2);
    CHECK(game.Loss(troop, {.mass = 10}) == 10);
}

TEST_CASE("a friend's hit counts only where the kind accepts friendly fire") {
    Armored game;
    const Dummy friendly(Side::First, {9, 0, 0}), enemy(Side::Second, {-9, 0, 0});
    const auto careful = game.Post(TROOP1, Side::First);
    CHECK(game.Loss(careful, {.idEntityDamager = friendly.ID(), .mass = 1}) == 0);
    CHECK(game.Loss(careful, {.idEntityDamager = enemy.ID(), .mass = 1}) == 1);

    game.Tune(TROOP1, [](TroopData& militia) { militia.warriorData.enemy.receiveFriendlyFire = true; });
    // The changed setting is tried on a newly posted troop.
    CHECK(game.Loss(game.Post(TROOP1, Side::First, 3), {.idEntityDamager = friendly.ID(), .mass = 1}) == 1);
}

TEST_CASE("a flame sets a troop on fire, and another keeps it burning") {
    Armored game;
    const auto troop = game.Post(TROOP1, Side::First);
    const ImpactData flame{.mass = 2, .materialObject1 = "flame"};
    // The sword takes 10 of the 100 and stays the last blow, against which later fires are
    // weighed.
    game.Hit(troop, {.mass = 20, .materialObject1 = "sword"});

    // Catching fire costs nothing yet; the first damage comes an interval later.
    CHECK(game.Loss(troop, flame) == 0);
    game.Seconds(1.5);
    CHECK(troop->Transform()->Find("Burning/Pieces")->ActiveSelf());
    game.Hit(troop, flame);
    REQUIRE(game.Until([&] { return !troop->IsFire(); }));
    // The second flame stretches the fire to five doses of 2, none of them halved although a sword
    // struck last.
    CHECK(troop->HealthAmount() == 90 - 5 * 2);

    // Unlike the first, a later fire is damped by the armour against the last blow.
    game.Hit(troop, flame);
    // Four seconds outlast the whole fire, whose three doses of 2 are halved to 1 each.
    game.Seconds(4);
    CHECK(troop->HealthAmount() == 80 - 3 * 1);

    // Half of 500 is more than the 77 left, so the first dose kills, and death puts the fire out.
    game.Hit(troop, {.mass = 500, .materialObject1 = "flame"});
    game.Seconds(1.1);
    CHECK(troop->IsDie());
    CHECK(!troop->IsFire());
}

TEST_CASE("immortality and a damage perk run out even in a pause") {
    HeadlessGame game;
    const Dummy unit(Side::First, {});
    Health health({10, 10});
    DamageWarriorSystem system(*unit.node, health, {}, unit, {}, true);
    system.Activate();
    system.immortalityPerk.emplace(ImmortalityPerk::Data{.duration = 1}).SetImmortality(true);
    DamagePerk perk({.amountMult = 3, .duration = 1});
    // Game time stands still from here on, yet both perks must end after their second.
    The<Clock>().timeScale = 0;

    // After 0.7 seconds the hit is tripled to 3 but immortality keeps the health at 10; after 1.4
    // both are over, and a hit of 1 leaves 9.
    for (const float left : {10.f, 9.f}) {
        game.Seconds(0.7);
        ImpactData hit{.mass = perk.GetDamage(1)};
        CHECK(hit.mass == (left == 10 ? 3 : 1));
        unit.node->Get<ReceiveImpact>()->onImpact.Raise(hit);
        CHECK(health.Amount.Get() == left);
    }
}
