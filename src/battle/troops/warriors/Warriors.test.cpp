/*
 * Plays small battles on a TroopField and checks who falls, how gaps close, how often and how hard
 * warriors strike, and whom archers aim at. Troops are posted or sent, game time runs on, and then
 * the figures' places or the hits gathered by a Dummy are read. Two cases do without a troop and
 * build a WarriorWeapon or a WarriorSword directly.
 */
#include "battle/troops/warriors/GroupWarriorsController.h"
#include "battle/troops/warriors/MasterWarriors.h"
#include "testing/Near.h"
#include "testing/TroopField.h"

#include <doctest/doctest.h>

using namespace TroopKind;

namespace {

Ref<WarriorRender> Figure(const Ref<Troop>& troop, char letter) {
    return troop->Transform()->Find(std::string("../Warrior1") + letter)->Get<WarriorRender>();
}

Vec3 PlaceOf(const Ref<WarriorRender>& figure) {
    return figure->GetNode().Position();
}

} // namespace

TEST_CASE("warriors fall with the troop's health, the nearest to the hit first") {
    TroopField game;
    game.Tune(TROOP2, [](TroopData& legion) { legion.healthData = {90, 90}; });
    const auto troop = game.Post(TROOP2, Side::First);

    // Nine men share 90 health, 10 each. With 81 left 0.9 of a man is lost, which rounds down to
    // none; with 79 left it is 1.1, so one falls; with 1 left it is 8.9, so eight have fallen.
    game.Hit(troop, {.mass = 9});
    CHECK(troop->Warriors()->CountAlive() == 9);
    game.Hit(troop, {.mass = 2, .pointWorldCollision = {2, 0, -2}});
    CHECK(troop->Warriors()->CountAlive() == 8);
    CHECK(!Figure(troop, 'i')->IsAlive());
    game.Hit(troop, {.mass = 78});
    CHECK(troop->Warriors()->CountAlive() == 1);
}

TEST_CASE("the file behind a fallen man moves up, and the others keep their places") {
    TroopField game;
    const auto troop = game.Post(TROOP2, Side::First);
    const auto formation = troop->Transform()->Get<GroupWarriorsController>();
    const Vec3 front = PlaceOf(Figure(troop, 'c')), middle = PlaceOf(Figure(troop, 'f'));
    const Vec3 beside = PlaceOf(Figure(troop, 'd')), last = PlaceOf(Figure(troop, 'i'));
    SUBCASE("closing") {}
    SUBCASE("not closing") {
        formation->keepFormation = false;
    }

    // A loss of 0.15 among nine men comes to 1.35, so exactly one falls: the one standing where
    // the hit lands.
    game.Hit(troop, {.mass = troop->HealthAmount() * 0.15f, .pointWorldCollision = front});
    game.Seconds(2);
    CHECK(PlaceOf(Figure(troop, 'f')) == Near(formation->keepFormation ? front : middle));
    CHECK(PlaceOf(Figure(troop, 'i')) == Near(formation->keepFormation ? middle : last));
    CHECK(PlaceOf(Figure(troop, 'd')) == Near(beside));
    CHECK(Figure(troop, 'f')->CurrentLineNumInTroop == (formation->keepFormation ? 1 : 2));
    // Holds in both subcases, because the fallen are not asked whether they are in place.
    CHECK(formation->IsFormationComplete());
}

TEST_CASE("a stone or a charge throws a man on foot, and nothing throws a horse") {
    struct Case {
        const char *kind, *material;
        uint8_t type;
        bool thrown;
    };
    // The second and third rows differ only in the type of attack, so the material alone does not
    // throw a man. The last row repeats the first with a mounted kind.
    for (const auto& [kind, material, type, thrown] :
         {Case{TROOP1, "ballstone", 0, true}, Case{TROOP1, "sword_horsemen", 1, true},
          Case{TROOP1, "sword_horsemen", 0, false}, Case{TROOP4, "ballstone", 0, false}}) {
        CAPTURE(std::string(material));
        TroopField game;
        const auto troop = game.Post(kind, Side::First);
        const auto figure = Figure(troop, 'a');
        const Vec3 stood = PlaceOf(figure);
        // The hit comes from one step to his right, so a man who is thrown lands at a smaller x.
        game.Hit(troop, {.mass = 999,
                         .materialObject1 = material,
                         .pointWorldCollision = stood + Math::right,
                         .typeAttack = type});
        game.Seconds(1.5);
        // Approx adds 1 to the larger value before it applies epsilon: the margin is about 0.044
        // around 1.2, and 0.02 around 0.
        CHECK(stood.x - PlaceOf(figure).x == doctest::Approx(thrown ? 1.2 : 0).epsilon(0.02));
        CHECK(figure->GetNode().GetInChildren<Animator>()->StateName() == (thrown ? "thrown" : "die"));
    }
}

TEST_CASE("every rank strikes a wall, at the pace and with the damage of its kind") {
    for (const auto* kind : {TROOP1, TROOP2, TROOP4, TROOP5}) {
        CAPTURE(std::string(kind));
        TroopField game;
        game.step = 1.0 / 30;
        Dummy wall(Side::Second, {0, 0, 2});
        const auto troop = game.Send(kind, Side::First, 0);
        const auto& sword = troop->Data().Melee();
        game.Seconds(4);
        // Blows struck while the troop was still arriving would spoil the count.
        wall.hits.clear();

        // Each man strikes about once per reload, so nine men should land about 72 blows. The
        // margin matches the tenth by which a reload may vary.
        game.Seconds(8 * troop->Data().warriorData.warriorControllData.timeReload);
        CHECK(wall.hits.size() == doctest::Approx(8 * troop->Warriors()->Count()).epsilon(0.1));
        for (const auto& hit : wall.hits) {
            // Damage may stray by a tenth; the small excess leaves room for rounding.
            REQUIRE(std::abs(hit.mass / sword.damage - 1) <= 0.1001f);
            REQUIRE(hit.wallDamage == sword.wallDamage);
            REQUIRE(hit.materialObject1 == sword.material);
            REQUIRE(hit.idEntityDamager == troop->ID());
        }
    }
}

TEST_CASE("the first blow of horsemen out of a run counts double, at any frame rate") {
    // At 15 frames a second one frame takes 0.067 seconds, so the 0.1 seconds for which the shock
    // outlasts the run cover little more than a single frame.
    for (const int framesASecond : {15, 24, 30, 60}) {
        CAPTURE(framesASecond);
        TroopField game;
        game.step = 1.0 / framesASecond;
        const Dummy enemy(Side::Second, {0, 0, 3});
        const auto troop = game.Send(TROOP4, Side::First, 0);
        REQUIRE(game.Until([&] { return enemy.hits.size() == 8; }));

        const float usual = troop->Data().Melee().damage;
        CHECK(enemy.hits.front().typeAttack == 1);
        // Twice the damage less a tenth is 1.8, and a usual blow plus a tenth is 1.1; both bounds
        // lie just outside these.
        CHECK(enemy.hits.front().mass > 1.79f * usual);
        CHECK(enemy.hits.back().typeAttack == 0);
        CHECK(enemy.hits.back().mass < 1.11f * usual);
    }
}

TEST_CASE("archers turn to an enemy beside them, and back into line when he is gone") {
    TroopField game;
    const auto troop = game.Post(TROOP3, Side::First);
    const auto formation = troop->Transform()->Get<GroupWarriorsController>();
    Dummy enemy(Side::Second, {1.5f, 0, 0});
    enemy.node->RotateLocal(Math::up, 90);
    REQUIRE(game.Until([&] { return !enemy.hits.empty(); }));
    CHECK(Math::Angle(Figure(troop, 'c')->GetNode().Forward(), Math::right) < 6);
    CHECK(!formation->IsFormationComplete());

    enemy.dead = true;
    REQUIRE(game.Until([&] { return formation->IsFormationComplete(); }));
    // The formation counts as complete only when everyone is within 1 degree of his facing, hence
    // the same bound here.
    CHECK(Math::Angle(Figure(troop, 'c')->GetNode().Forward(), Math::forward) <= 1);
}

TEST_CASE("archers reach a wall at the very edge of their sight") {
    TroopField game;
    const Dummy wall(Side::Second, {0, 0, 4.3f});
    game.Post(TROOP3, Side::First);
    CHECK(game.Until([&] { return !wall.hits.empty(); }));
}

TEST_CASE("a weapon lets go after its delay, sooner with a higher rank, and not when it is stopped") {
    // Rank 2 is the usual pace, and rank 4 is twice as fast.
    for (const auto& [rank, delay] : {std::pair(2, 1.0), {4, 0.5}}) {
        TroopField game;
        const Dummy target(Side::Second, {0, 0, 1});
        // A copy, so the changes stay out of the game's data. The weapon keeps a reference to it,
        // so it has to be declared first.
        auto data = game.data.GetData(TROOP1)->warriorData.weaponData;
        data.timeDelayAfterPlayRenderAnimation = 1;
        data.sourceBullet.SpeedReloadRank = rank;
        WarriorWeapon weapon(0, game.Spawn("troops/warriors/Militiaman")->Find("RootWeapon"), data);

        weapon.Fire({});
        game.Seconds(delay - 0.1);
        // This order comes while the first attack still waits and must be ignored, or a second hit
        // would follow.
        weapon.Fire({});
        CHECK(target.hits.empty());
        game.Seconds(2);
        CHECK(target.hits.size() == 1);

        weapon.Fire({});
        weapon.StopFire();
        game.Seconds(2);
        CHECK(target.hits.size() == 1);
        CHECK(!weapon.IsCharged);
    }
}

TEST_CASE("of two enemies equally near an archer takes the first he saw, or else the one ahead") {
    for (const bool angleFilter : {false, true}) {
        TroopField game;
        // Both stand 2 away, since 1.2 and 1.6 are the sides of a right triangle with hypotenuse
        // 2. Only the order of sight or the angle can decide.
        const Dummy aside(Side::Second, {1.2f, 0, 1.6f}), ahead(Side::Second, {0, 0, 2});
        const auto figure = game.Spawn("troops/warriors/Archer");
        figure->Find("RootWeapon")->SetLocalPosition(Math::up * 0.5f);
        WarriorSword archer(0, figure, figure, game.data.GetData(TROOP3)->warriorData);
        archer.Controller()->angleFilter = angleFilter;
        archer.Activate(Side::First);
        REQUIRE(game.Until([&] { return !aside.hits.empty() || !ahead.hits.empty(); }));
        CHECK(aside.hits.empty() == angleFilter);
    }
}
