/*
 * Checks how slot ranks and heroes change a troop's numbers, first through `GetSlotValue` and then
 * through `Customize`. `Plain` supplies the starting data, and `Customized` applies a unit and an
 * optional hero team to a fresh copy, so no check sees another's changes. Bad input is checked by
 * the number of logged errors as well as by the result.
 */
#include "progression/troops/UpgraderTroop.h"

#include "battle/troops/TroopData.h"
#include "player/cards/HeroTeam.h"
#include "testing/HeadlessGame.h"
#include "testing/LoggedErrors.h"

#include <doctest/doctest.h>

namespace {

using doctest::Approx;
using Slot = GroupUnitInfo::Slot;

// The amounts differ from one another, so an expected value tells which field it came from: 3 is
// the wall damage of `Melee`, 7 that of `Missile`.
TroopData Plain() {
    TroopData data;
    data.Melee() = {.damage = 2, .wallDamage = 3};
    data.Missile().mass = 5;
    data.Missile().wallDamage = 7;
    data.healthData = {.startAmount = 10, .maxAmount = 60};
    data.engineData.speedMove = 0.2f;
    data.engineData.speedRotate = 70;
    data.warriorData.warriorControllData.timeReload = 8;
    data.armors = {{"spear", 1.8f}};
    return data;
}

TroopData Customized(const GroupUnitInfo::Unit& unit, const HeroTeam* team = nullptr) {
    auto data = Plain();
    UpgraderTroop::Customize(data, &unit, team);
    return data;
}

} // namespace

TEST_CASE("the value of a slot grows with its rank, up to rank 100") {
    HeadlessGame game;
    // Ranks are clamped to 0 to 100, so -3 gives 2 and 140 gives 20. Between them the value is
    // linear: attack of troop1 at rank 50 is 2 + (20 - 2) * 0.5 = 11. A value may also fall with
    // the rank, as reload does from 8 to 6.
    const struct {
        const char *kind, *slot;
        int rank;
        float value;
    } rows[] = {
        {"troop1", "attack", -3, 2},    {"troop1", "attack", 50, 11},   {"troop1", "attack", 140, 20},
        {"troop3", "attack", 100, 50},  {"troop5", "captured", 0, 3},   {"troop6", "captured", 100, 70},
        {"troop2", "defence", 10, 114}, {"troop3", "speed", 50, 75},    {"troop6", "speed", 50, 0.3f},
        {"troop6", "reload", 50, 6},    {"troop4", "armor", 50, 1.3f},  {"troop1", "armor", 50, 0.3f},
        {"troop6", "armor", 50, 5},     {"troop1", "explosion", 20, 2}, {"troop1", "speed", 100, 10}};
    for (const auto& row : rows) {
        INFO(std::string(row.kind), " ", std::string(row.slot));
        CHECK(UpgraderTroop::GetSlotValue(row.kind, row.slot, row.rank, Plain()) == Approx(row.value));
    }
    CHECK(UpgraderTroop::GetSlotValue("troop1", "sails", 5, Plain()) == 0);
    CHECK(TakeErrors("Invalid nameSlot: sails") == 1);
}

TEST_CASE("a troop fights with the ranks of the slots it has") {
    HeadlessGame game;
    const auto horse =
        Customized({.id = "troop4", .defence = Slot{100}, .attackSide = Slot{50}, .armor = Slot{100}});
    CHECK(horse.Melee().damage == Approx(11));
    // The attack slot leaves the wall damage at its start of 3.
    CHECK(horse.Melee().wallDamage == 3);
    CHECK(horse.healthData.startAmount == Approx(600));
    CHECK(horse.armors[0].coefDamage == Approx(0.8));

    const auto catapult = Customized({.id = "troop6", .speed = Slot{50}});
    // For troop6 the speed slot shortens the reload time from 8 to 6 and leaves `speedMove` alone,
    // although `GetSlotValue` has a speed for that slot.
    CHECK(catapult.warriorData.warriorControllData.timeReload == Approx(6));
    CHECK(catapult.engineData.speedMove == Approx(0.2));
    CHECK(Customized({.id = "troop3", .speed = Slot{50}})
              .warriorData.warriorControllData.degreeRotatatePerSecond == Approx(100));

    CHECK(Customized({.id = "troop3", .attackSide = Slot{100}}).Missile().mass == Approx(50));
    // The missing speed slot is logged, yet the attack rank above still took effect.
    CHECK(TakeErrors("unit.speed is null in troop3 unit!") == 1);
}

TEST_CASE("only heroes in battle strengthen a troop, on top of its ranks") {
    HeadlessGame game;
    HeroTeam team;
    for (const char* id : {"heroGeneral", "heroHunter", "heroRobin"})
        team.AddOrUpgrade(id);
    team.Get("heroGeneral")->Place = team.Get("heroHunter")->Place = HeroPlace::Battle;
    team.Get("heroRobin")->Place = HeroPlace::Mill;

    const auto militia = Customized({.id = "troop1", .attackSide = Slot{50}}, &team);
    // The heroes multiply the ranked 11, not the starting 2, which gives 14.3.
    CHECK(militia.Melee().damage == Approx(11 * 1.3));
    CHECK(militia.engineData.speedMove == Approx(0.202));
    // The hero at the mill adds nothing, so the mass stays 5. An empty speed slot is passed
    // because troop3 logs an error without one.
    CHECK(Customized({.id = "troop3", .speed = Slot{}}, &team).Missile().mass == 5);
}
