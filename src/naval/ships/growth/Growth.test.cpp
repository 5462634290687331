/*
 * Pins down how ranks turn into ship numbers, how parts buy ranks, and how whole fleets get their
 * ranks. The expected values are written out as literals, so a changed formula or rules table
 * shows up here. Cases that need tables or settings create a HeadlessGame first, while the pure
 * formulas run without one. Records are grown on copies, which leaves the standard table fit for
 * comparison.
 */
#include "naval/ships/factory/ShipTable.h"
#include "naval/ships/growth/CircleComplexyManager.h"
#include "naval/ships/growth/PartShipUtils.h"
#include "naval/ships/growth/UpgraderShip.h"
#include "platform/storage/Settings.h"
#include "player/ShipKind.h"
#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>

using namespace Tessaron;
using doctest::Approx;

namespace {

using Unit = GroupUnitInfo::Unit;
using Slot = GroupUnitInfo::Slot;

// Gives all five slots the same rank, so that a test can then change or remove just the one it is
// about.
Unit ShipAt(std::string kind, int rank) {
    return {std::move(kind), 0, Slot{rank}, Slot{rank}, Slot{rank}, Slot{rank}, Slot{rank}};
}

} // namespace

TEST_CASE("the formulas of growth") {
    // The value is rounded after each rank: 100 goes to 118, 137, 157, 178 and 201.
    CHECK(UpgraderShip::DeltaValue("", "defence", 5, 100, 0) == 201);
    // Base rank 2 first takes 100 to 137; the three ranks then go on from there to 162, 188 and
    // 215.
    CHECK(UpgraderShip::DeltaValue("", "attack", 3, 100, 2) == 215);
    // Without ranks nothing is rounded either, so the fraction survives.
    CHECK(UpgraderShip::DeltaValue("", "attack", 0, 1.5f, 0) == 1.5f);
    // Each step is taken from the original 10: about 4.49, 4.47 and 4.46 are added.
    CHECK(UpgraderShip::DeltaValue("", "captured", 3, 10, 0) == Approx(23.42).epsilon(0.001));
    CHECK(UpgraderShip::DeltaValue("", "rotate", 2, 100, 0) == 9);
    CHECK(UpgraderShip::DeltaValue("", "armor", 2, 100, 0) == 0);
}

TEST_CASE("every slot that a kind sells changes one of its numbers, but for the turning of the ram") {
    HeadlessGame game;
    for (const std::string& kind : ShipKind::Ids()) {
        for (const std::string slot : {"attack", "defence", "captured", "speed", "rotate", "explosion"}) {
            if (!UpgraderShip::IsPartName(kind, slot))
                continue;
            CAPTURE(kind);
            CAPTURE(slot);
            auto plain = ShipTable::Standard().ships, grown = plain;
            auto unit = ShipAt(kind, 0);
            // Rank 0 is applied to the plain copy too, because Customize also sets the start
            // amounts of hull and crew. Only the rank of the one slot then differs between the
            // copies.
            UpgraderShip::Customize(plain, kind, &unit);
            unit.GetSlot(slot)->currentRank = 3;
            UpgraderShip::Customize(grown, kind, &unit);
            // The ram's turning speed is listed as a number that does not grow, so its rotate rank
            // must leave the record alone.
            CHECK((ToJson(grown) != ToJson(plain)) == (kind != "ram" || slot != "rotate"));
        }
    }
}

TEST_CASE("ranks grow the right numbers, and a slot that is missing has rank 0") {
    HeadlessGame game;
    const auto& usual = ShipTable::Standard().ships;
    auto ships = usual;
    ships.shun.healthData = {100, 100};
    ships.shun.crewData = {40, 40};
    auto shun = ShipAt("shun", 1), occupier = ShipAt("occupier", 10);
    // Without the slot the attack counts as rank 0, and the shell must keep its usual mass.
    shun.attackSide.reset();
    UpgraderShip::Customize(ships, "shun", &shun);
    UpgraderShip::Customize(ships, "occupier", &occupier);
    // The first rank adds 18 percent: 100 becomes 118, and the crew of 40 becomes 47.2, rounded to
    // 47.
    CHECK(ships.shun.healthData.startAmount == 118);
    CHECK(ships.shun.crewData.maxAmount == 47);
    CHECK(UpgraderShip::BaseValue(ships, "shun", "attack") ==
          UpgraderShip::BaseValue(usual, "shun", "attack"));
    // Ten ranks of 0.03 make 0.3, of which the occupier gets 0.7.
    CHECK(ships.occupation.engineData.speedMove == Approx(usual.occupation.engineData.speedMove + 0.21));
    CHECK(ships.occupation.capturerData.disasterData.damage ==
          Approx(0.9 * UpgraderShip::CalcKFix(10, usual.occupation.capturerData.disasterData.damage, 0)));
    CHECK(ToJson(ships.frig) == ToJson(usual.frig));
}

TEST_CASE("parts fill a slot, buy its rank and come out again") {
    HeadlessGame game;
    const auto& rules = PartShipUtils::Instance();
    // Ranks outside 1 to 140 have no number of parts and must give -1.
    for (const auto& [rank, parts] : {std::pair{0, -1}, {1, 2}, {11, 14}, {28, 40}, {140, 40}, {141, -1}})
        CHECK(rules.MaxPartsForRank("", "attack", rank) == parts);
    CHECK(rules.CostSetupPart("reload", 50) == 0);
    CHECK(PartShipUtilsOld::Instance().CostSetupPart("speed", 50) == 650);

    auto shun = ShipAt("shun", 19), ram = ShipAt("Ram", 0);
    PartShipData attack{"attack", 20}, explosion{"explosion", 9};
    // Both attack calls work on the same shun, so their order matters to the expected results.
    CHECK(rules.SetupPart2(&attack, shun) == 1);
    attack.Count = 30;
    CHECK(rules.SetupPart2(&attack, shun) == 5);
    CHECK(rules.SetupPart2(&explosion, shun) == 0);

    int full = 0;
    // Runs until no more parts go in; the callback must report the full slot once, not at each
    // call.
    while (rules.SetupPart2(&explosion, ram, [&](int) { ++full; })) {
    }
    CHECK(full == 1);
    CHECK(rules.UpRank(&ram, "explosion") == 1);
    CHECK(rules.UpRank(&ram, "explosion") == 0);
    CHECK(!PartShipUtilsOld::Instance().UnsetupPart(&explosion, ram));
    CHECK(rules.UnsetupPart(&explosion, ram, 5));
    CHECK(explosion.Count == 9);
    // Explosion parts lie in the attack slot, so taking them out must leave that slot like a new
    // one.
    CHECK(ToJson(*ram.attackSide) == ToJson(Slot()));
}

TEST_CASE("a fleet without slots starts at the ranks of its owner's experience") {
    HeadlessGame game;
    // The pairs sit on both sides of the limits: 4999 still gives rank 0 and 5000 gives 2, while
    // 10000000 falls back to 0.
    for (const auto& [experience, rank] :
         {std::pair{4999, 0}, {5000, 2}, {99999, 7}, {9999999, 10}, {10000000, 0}}) {
        // The shun comes without slots and gets them; the frig has ranks above the last ones and
        // must be lowered, to 10 for speed and 140 for attack.
        GroupUnitInfo fleet{{{"shun"}, ShipAt("frig", 200)}};
        PartShipUtils::CheckSlots(fleet, experience);
        CHECK(fleet.Units[0].defence->currentRank == rank);
        CHECK(fleet.Units[0].capture->currentRank == 0);
        CHECK(fleet.Units[1].speed->currentRank == 10);
        CHECK(fleet.Units[1].attackSide->currentRank == 140);
    }
}

TEST_CASE("the opponent's ranks follow the player's best") {
    HeadlessGame game;
    const std::vector player{ShipAt("shun", 100), ShipAt("frig", 5), ShipAt("ram", 5), ShipAt("pyro", 5)};
    std::vector enemy{ShipAt("shun", 140), ShipAt("kamikaze", 9), ShipAt("ironclad", 2), Unit{"frig"},
                      ShipAt("pyro", 150)};
    Tessaron::CircleComplexyManager::My().EqualShips(player, enemy, 5, 12);
    CHECK(enemy[0].capture->currentRank == 140);
    // Accepts 84 to 96 rather than one exact rank.
    CHECK(std::abs(enemy[1].attackSide->currentRank - 90) <= 6);
    CHECK(enemy[1].capture->currentRank == 0);
    CHECK(enemy[1].rotate->currentRank == 6);
    CHECK(enemy[2].attackSide->currentRank == 0);
    CHECK(enemy[2].speed->currentRank == 4);
    // A unit that came without slots must not be given them here.
    CHECK(!enemy[3].defence);
    CHECK(enemy[4].defence->currentRank == 140);
    CHECK(enemy[4].speed->currentRank == 10);
}

TEST_CASE(
    "battles are counted up to two, an upgrade starts its count anew, and a broken text counts as none") {
    HeadlessGame game;
    // Stored before the manager is used, so that it meets a text that cannot be parsed.
    The<Settings>().SetText("CircleComplexy_pyro", "{broken");
    auto& circle = Tessaron::CircleComplexyManager::My();
    // Three wins, one more than the counts may hold, so the untouched slots must read 2 below.
    for (int i = 0; i < 3; ++i)
        circle.SaveWin();
    circle.UpgradeSlot("attack", "Shun");
    CHECK(The<Settings>().GetText("CircleComplexy_shun") ==
          R"({"attackWins":0,"speedWins":2,"rotateWins":2,"defenceWins":2,"capturedWins":2})");

    std::vector fleet{ShipAt("shun", 3), ShipAt("pyro", 3), Unit{"frig"}};
    circle.UpgradeUnits(fleet);
    // The attack count is 0 after the upgrade, so rank 3 drops to 2; defence stands at 2 and rises
    // to 4. The pyro, with its broken text, keeps rank 3.
    CHECK(fleet[0].attackSide->currentRank == 2);
    CHECK(fleet[0].defence->currentRank == 4);
    CHECK(fleet[1].attackSide->currentRank == 3);
}
