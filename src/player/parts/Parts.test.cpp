/*
 * Checks part rules, reward boxes and ship picks against the game's real tables, so a change of
 * balance there can fail these tests. Each case starts a `HeadlessGame` first, since the rules and
 * generators are reached through it. Expected numbers are either exact or, for drawn parts,
 * averages within a tolerance.
 */
#include "engine/core/Find.h"
#include "player/parts/FleetData.h"
#include "player/parts/OrvikRewardBox.h"
#include "player/parts/TroopParametersUtils.h"
#include "testing/LocalGame.h"

#include <doctest/doctest.h>

namespace {

using namespace TroopParametersUtils;
using Slot = GroupUnitInfo::Slot;

// Gives all four slots the same rank, so that none holds back another under the lowest-first rule.
Unit MilitiaOfRank(int rank) {
    return {.id = "troop1",
            .defence = Slot{rank},
            .attackSide = Slot{rank},
            .capture = Slot{rank},
            .armor = Slot{rank}};
}

} // namespace

TEST_CASE("a slot takes single parts, batches from a large stack, and no more than it needs") {
    HeadlessGame game;
    struct Case {
        int rank, placed, stack, moved;
        bool full;
    };
    // Rank 9 gets one part even from a stack of 50. Rank 10 gets five from 20 but one from 14, and
    // with 12 placed only the two that are missing.
    for (const auto& [rank, placed, stack, moved, full] : {Case{0, 1, 9, 1, true},
                                                           {9, 0, 50, 1},
                                                           {10, 0, 20, 5},
                                                           {10, 0, 14, 1},
                                                           {10, 12, 50, 2, true},
                                                           {10, 14, 50, 0},
                                                           {3, 0, 0, 0},
                                                           {140, 0, 50, 0}}) {
        CAPTURE(rank);
        auto unit = MilitiaOfRank(rank);
        unit.armor->countDetails = placed;
        // The mixed case checks that armour is recognised in any case.
        PartShipData part{"ARMORLegion", stack};
        int toldRank = -1;
        CHECK(Instance().SetupPart2(&part, unit, [&](int current) { toldRank = current; }) == moved);
        CHECK(part.Count == stack - moved);
        CHECK(unit.armor->countDetails == placed + moved);
        // -1 means that the callback was not called; when it is, it gets the rank before the
        // raise.
        CHECK(toldRank == (full ? rank : -1));
    }
}

TEST_CASE("the lowest slot of a troop is filled first, and parts can be taken back") {
    HeadlessGame game;
    auto unit = MilitiaOfRank(2);
    unit.attackSide->currentRank = 1;
    // This slot has rank 0, below attack, but militia is not upgraded in it. If it counted, the
    // attack part below would be refused.
    unit.rotate = Slot();
    PartShipData defence{"defence", 5}, attack{"attack", 5}, speed{"speed", 5};
    CHECK(Instance().SetupPart2(&defence, unit) == 0);
    // Militia has no speed slot, so nothing moves.
    CHECK(Instance().SetupPart2(&speed, unit) == 0);
    // The single-part method skips the lowest-first rule that stopped the same part above.
    CHECK(Instance().SetupPart(&defence, unit));
    CHECK(unit.defence->countDetails == 1);

    CHECK(Instance().SetupPart2(&attack, unit) == 1);
    CHECK(Instance().UnsetupPart(&attack, unit, 1));
    CHECK(attack.Count == 5);
    // The slot is empty by now, so it falls to rank 0, whose two parts come back, and gives up one
    // of them.
    CHECK(Instance().UnsetupPart(&attack, unit, 1));
    CHECK(ToJson(unit.attackSide) == R"({"currentRank":0,"countDetails":1})");
}

TEST_CASE("an undo takes parts one by one, through a rank if need be, and no more than there are") {
    HeadlessGame game;
    // In the first case the empty slot of rank 2 falls to rank 1 with its four parts and gives
    // three, which leaves one. The last has nothing to give and still succeeds.
    for (const auto& [before, count, after, returned] : {std::tuple{Slot{2, 0}, 3, Slot{1, 1}, 3},
                                                         {Slot{1, 1}, 2, Slot{0, 1}, 2},
                                                         {Slot{0, 1}, 5, Slot{0, 0}, 1},
                                                         {Slot{0, 0}, 1, Slot{0, 0}, 0}}) {
        auto unit = Catalogue().front();
        unit.attackSide = before;
        PartShipData stack{"attack", 0};
        CHECK(Instance().UnsetupPart(&stack, unit, count));
        CHECK(ToJson(*unit.attackSide) == ToJson(after));
        CHECK(stack.Count == returned);
    }
}

TEST_CASE("ranks end at 140, and a troop gets the slots of its kind") {
    HeadlessGame game;
    CHECK(Instance().MaxPartsForRank("", "speed", 140) == 40);
    CHECK(Instance().MaxPartsForRank("", "speed", 141) == -1);
    CHECK(Instance().MaxPartsForRank("", "sails", 1) == -1);
    CHECK(Instance().MaxPartsForRank("", "speed", 0) == -1);
    CHECK(Instance().CostSetupPart("sails", 50) == 0);

    GroupUnitInfo army{{{.id = "troop6", .speed = Slot{4}}}};
    // Adds the missing slots of this kind and leaves the rank of the existing speed slot alone.
    CheckSlots(army);
    const auto& catapult = army.Units[0];
    CHECK(
        (catapult.attackSide && catapult.reload && catapult.capture && !catapult.defence && !catapult.armor));
    CHECK(catapult.speed->currentRank == 4);
}

TEST_CASE("boxes have the size of their rank and draw by weight") {
    HeadlessGame game;
    // Boxes of one millisecond are alike, so time has to move on between rounds for the draws to
    // differ.
    game.step = 0.001;
    std::set<int> winSizes, lossSizes;
    std::map<std::string, double> drawn;
    for (int i = 0; i < 500; ++i, game.Frames()) {
        winSizes.insert(CountOf(OrvikRewardBox(1, 1).parts));
        lossSizes.insert(CountOf(OrvikRewardBox(0, 5).parts));
        // Adds up the average number of each kind in a box of 24; attack should come to 6, a
        // quarter of all weight.
        for (const auto& stack : OrvikRewardBox::WithCount(24).parts)
            drawn[stack.ID] += stack.Count / 500.0;
    }
    CHECK(winSizes == std::set{7, 8, 9});
    CHECK(lossSizes == std::set{11, 12, 13});
    CHECK(drawn.size() == 10);
    CHECK(std::abs(drawn["attack"] - 6) < 0.3);
    CHECK(std::abs(drawn["armorSpearmen"] - 1) < 0.15);

    // No frame passes between these two boxes, so they share a seed, and both types use the same
    // sizes.
    CHECK(OrvikRewardBox(3, 2).parts == OrvikRewardBox(1, 2).parts);
    CHECK_THROWS_WITH(OrvikRewardBox(3, 6), "Invalid rank data.");
    for (const auto& [wins, rank] : {std::pair{-1, 1}, {19, 1}, {20, 2}, {214, 5}, {1'000'000, 0}})
        CHECK(OrvikRewardBox::GetRank(wins) == rank);
}

TEST_CASE("ships are picked within their group") {
    HeadlessGame game;
    const FleetData::Ships fleet{"kamikaze", "shun", "pyro", "boarding"};
    CHECK(FleetData::GetTypeNumber("mortar") == 3);
    CHECK(FleetData::GetTypeNumber("troop1") == 1);
    // Group 2 of this fleet is kamikaze, pyro and boarding, in that order; the second check wraps
    // round to the start.
    CHECK(FleetData::NextShip(fleet, 2, "pyro") == "boarding");
    CHECK(FleetData::NextShip(fleet, 2, "boarding") == "kamikaze");
    // Shun is the fleet's only ship of group 1, so it is answered although it is the one to
    // ignore.
    CHECK(FleetData::RandomOneShip(fleet, 1, "shun") == "shun");
    CHECK(FleetData::RandomOneShip({"ram", "frig"}, 3, "ram") == "frig");
    // Ironclad is drawn first and rules out remtoksmall, so ram is certain despite the random
    // pick.
    CHECK(FleetData::RandomShips({"ram", "remtoksmall", "ironclad"}) == FleetData::Ships{"ironclad", "ram"});
}
