/*
 * Pins down the rules of the hex map by numbers: the text of a save, merging and moving armies,
 * the losses and chances of battles, and the growth of settlements. Most cases build bare cell
 * states and hand them to the logic classes, without a scene or a map. Only the settlement case
 * sets up a `HeadlessGame` first.
 */
#include "lobby/hexmap/HexMapState.h"

#include "lobby/hexmap/HexCellLogic.h"
#include "lobby/hexmap/SettlementLogic.h"
#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>

using namespace Orvik::Hexmap;

namespace {

HexCellState CellWith(ArmyOwner owner, int soldiers) {
    HexCellState cell;
    cell.CreateArmy(owner, soldiers);
    return cell;
}

} // namespace

TEST_CASE("a save has the names, the order and the numbers that older saves have") {
    const std::string text =
        R"({"hexCells":[{"cellId":0,"owner":1,"fogOfWar":false,"armyData":{"owner":0,"baseSize":5,"minimalArmy":1},)"
        R"("armyState":{"currentHexId":0,"currentSize":5,"currentArmyState":2},"settlementData":{"type":1,)"
        R"("baseDefenseBonus":0.0,"autoGenerate":true,"soldiersPerMinute":1.0,"limitArmyForHex":30,)"
        R"("limitSpawnSoldiersForHex":3,"minInterval":60.0,"maxInterval":180.0,"ownerID":null},"settlementState":)"
        R"({"currentHexId":0,"currentDefenseBonus":0.0,"lastAutoGenerateSoldiers":1778846400},"bonusState":null,)"
        R"("bonusType":6,"bonusTaken":true,"buildingType":-1}],"ongoingBattles":[{"id":7,"attackerCellId":0,)"
        R"("defenderCellId":5,"attackerArmySize":5,"defenderArmySize":3,"outcome":2,)"
        R"("battleStartTime":"2026-03-01T09:15:30.1234567Z"}]})";
    // Reading and writing must give back the same text to the letter, so a renamed or reordered
    // field fails here, and so does a time that loses its seven decimals.
    const auto state = HexMapState::FromJson(text);
    CHECK(state->hexCells[0]->bonusType == HexBonusType::CHEST);
    CHECK(state->ToJson() == text);

    // An unknown key is skipped. A missing bonus or building must become None, which is -1; a
    // plain 0 would mean TROOP1 or a stone tower.
    const auto sparse = HexMapState::FromJson(R"({"hexCells":[{"owner":2,"later":1}]})")->hexCells.at(0);
    CHECK(sparse->bonusType == HexBonusType::None);
    CHECK(sparse->buildingType == BuildingType::None);
}

TEST_CASE("merging leaves some soldiers behind, and nobody changes colour") {
    const struct {
        ArmyOwner owner;
        int size;
        bool occupate;
        int moved, stayed, left;
    } cases[] = {{ArmyOwner::Blue, 10, false, 7, 3, 3},
                 {ArmyOwner::Blue, 10, true, 9, 1, 1},
                 {ArmyOwner::Blue, 3, false, 0, 3, 3},
                 {ArmyOwner::Blue, 2, false, 0, 0, 2},
                 {ArmyOwner::Red, 10, false, 0, 0, 10}};
    for (const auto& [owner, size, occupate, moved, stayed, left] : cases) {
        auto from = CellWith(owner, size), to = CellWith(ArmyOwner::Blue, 4);
        // The minimum of the target counts: of 10 soldiers 3 stay and 7 go, so the target has 4 +
        // 7 = 11. An occupation leaves only 1 behind.
        to.armyData->minimalArmy = 3;
        const auto merged = ArmyLogic(to).MergeArmy(ArmyLogic(from), occupate);
        CHECK(std::tuple(merged.moved, merged.stayed, from.Soldiers(), to.Soldiers()) ==
              std::tuple(moved, stayed, left, 4 + moved));
    }
}

TEST_CASE("a whole army moves only on to walkable land, and rests when it has fallen") {
    HexCellLogic from, to, lake{.data = {false}};
    from.state->CreateArmy(ArmyOwner::Blue, 5);
    // The logic stays with its army when that moves, so the damage below lands on the cell `to`.
    ArmyLogic army(*from.state);
    CHECK_FALSE(army.TryMoveArmy(&from, lake));
    CHECK(army.TryMoveArmy(&from, to));
    CHECK(from.CanPlaceArmy());
    CHECK_FALSE(to.CanPlaceArmy());
    // Of 5 soldiers 1 is left, and the army is still busy. The second blow of 4 is more than that;
    // the count stops at 0.
    army.ApplyDamage(4);
    CHECK_FALSE(to.state->HasIdleArmy());
    army.ApplyDamage(4);
    CHECK(to.state->HasIdleArmy());
    CHECK(to.state->Soldiers() == 0);
}

TEST_CASE("a draw costs three tenths of the other army, halves going to the even number") {
    // Three tenths of 5, 15, 25 and 35 are 1.5, 4.5, 7.5 and 10.5, which become 2, 4, 8 and 10.
    // The single defender can lose more than he has, so the caller must stop at 0.
    for (const auto& [soldiers, loss] : {std::pair{5, 2}, {15, 4}, {25, 8}, {35, 10}})
        CHECK(LossesOf(BattleOutcome::Draw, HexOwner::Blue, soldiers, 1) == BattleLosses{0, loss});
}

TEST_CASE("the automatic result is a victory only with a chance above 0") {
    const HexBattle even{.attackerArmySize = 10, .defenderArmySize = 10};
    // The last argument is the roll. Even the lowest one, 0, must not win when the scale of the
    // chance is 0.
    CHECK(AutomaticOutcome(even, 0, 0) == BattleOutcome::Draw);
    CHECK(AutomaticOutcome(even, 0, 0.25f) == BattleOutcome::Defeat);
    CHECK(AutomaticOutcome(even, 1, 0.63f) == BattleOutcome::Victory);
    CHECK(AutomaticOutcome(even, 1, 0.64f) == BattleOutcome::Draw);
    CHECK(AutomaticOutcome(even, 1, 0.89f) == BattleOutcome::Defeat);
}

TEST_CASE("a settlement grows by the minute, up to its limits") {
    HeadlessGame game;
    const struct {
        HexOwner owner;
        int soldiers;
        float seconds;
        // 90 seconds bring 2 soldiers, and so do 150: 1.5 and 2.5 both go to the even number. At
        // 30 the cell may still grow, by 3 at most, to 33; at 31 it no longer does.
        int after;
    } cases[] = {{HexOwner::Red, 10, 59, 10},  {HexOwner::Red, 10, 90, 12},  {HexOwner::Red, 10, 150, 12},
                 {HexOwner::Red, 30, 900, 33}, {HexOwner::Red, 31, 900, 31}, {HexOwner::Blue, 10, 900, 10},
                 {HexOwner::Neutral, 0, 60, 1}};
    for (const auto& [owner, soldiers, seconds, after] : cases) {
        HexCellState cell{.owner = owner};
        // The neutral cell starts without an army, so the tick has to raise one, and a red one.
        if (soldiers > 0)
            cell.CreateArmy(ArmyOwnerFor(owner), soldiers);
        SettlementLogic logic(std::make_shared<SettlementData>(SettlementData{.maxInterval = 60}),
                              std::make_shared<SettlementState>(SettlementState{.currentHex = &cell}));
        logic.Tick(seconds);
        CHECK(cell.Soldiers() == after);
        CHECK((cell.armyData->owner == ArmyOwner::Blue) == (owner == HexOwner::Blue));
    }
}
