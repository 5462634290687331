/*
 * Plays battles with pickup rows of its own and counts what ObjectCollect holds, to check the
 * pace, the lifetime and the taking of pickups.
 */
#include "foundation/registry/ObjectCollect.h"
#include "testing/TestBattle.h"

#include <doctest/doctest.h>

namespace {

struct FieldWithPickups : TestBattle {
    explicit FieldWithPickups(std::vector<BattleBonusSpawnerData::IntervalData> rows) {
        data.battleBonus.intervalData = std::move(rows);
        SetUp();
        mode->bonusSpawner = Make<BattleBonusSpawner>(*field, mode->battleTimer, data.battleBonus);
        mode->StartBattle();
    }

    static size_t Lying() { return ObjectCollect::Gets<BattleBonus>().size(); }
};

} // namespace

TEST_CASE("pickups come at the pace of the first row that fits the time left, and go by themselves") {
    // Were the row of 200 or 190 to fit, its pause of 0.1 seconds would give some two dozen
    // pickups in 2.5 seconds, not two.
    FieldWithPickups game({{200, 0.1f, 0.1f}, {177.5f, 1, 1}, {190, 0.1f, 0.1f}});
    game.Seconds(2.5);
    CHECK(game.Lying() == 2);
    // The pause drawn while the row of 177.5 still fitted runs to its end and brings the third;
    // after that no row fits.
    game.Seconds(6);
    CHECK(game.Lying() == 3);
    game.Seconds(5);
    CHECK(game.Lying() == 0);
}

TEST_CASE("a pickup carries the perk of its kind and is taken once") {
    // A limit of 0 fits while time is left, so two seconds give enough draws for an Attack to be
    // among them.
    FieldWithPickups game({{0, 0.1f, 0.1f}});
    game.Seconds(2);
    const auto attack = ObjectCollect::Get<BattleBonus>(
        [](const BattleBonus& bonus) { return bonus.Kind == BattleBonus::BonusKind::Attack; });
    REQUIRE(attack);
    CHECK(DamagePerk::From(attack->DataPerk));
    const auto look = attack->Transform();
    int taken = 0;
    attack->onTake.Add(game, [&] { ++taken; });
    CHECK(attack->Take());
    CHECK(!attack->Take());
    CHECK(taken == 1);
    // The node outlives the take by 0.5 seconds: it is there after 0.4 and gone after 0.6.
    game.Seconds(0.4);
    CHECK(look);
    game.Seconds(0.2);
    CHECK(!look);
}
