/*
 * Plays whole levels through `MapGame` and checks what the manager and the red side make of them.
 * A test begins with the template, in which the listed cells are given another owner and number of
 * soldiers. `Drop` gives an order, `Seconds` lets time pass, and then `Tell` reads a cell's state,
 * `Number` the figure shown over it, and `Heard` the events since it was last asked. Soldiers are
 * counted at once and their walk follows, so many checks need no time to pass.
 */
#include "foundation/ui/Screen.h"
#include "screens/tips/Dialogue.h"
#include "screens/turns/Speak.h"
#include "testing/MapGame.h"

#include <doctest/doctest.h>

using namespace Orvik::Hexmap;
using enum HexOwner;

TEST_CASE("an army marches over own land and leaves one soldier") {
    MapGame game;
    // The start is left out: from 4 by way of 0 to 2 gives two places.
    CHECK(game.map->FindPathToCell(game.Cell(4), game.Cell(2)) ==
          std::vector{game.Cell(0).Position(), game.Cell(2).Position()});
    game.Drop(4, 2);
    CHECK(game.Tell(4) == "Blue 1 Idle");
    CHECK(game.Tell(2) == "Blue 7 Idle");
    CHECK(game.Heard() == "march");

    // Cell 1 is neutral, so the order is turned down and all 20 soldiers stay.
    game.Drop(0, 1);
    CHECK(game.Tell(0) == "Blue 20 Idle");
    CHECK(game.Tell(1) == "Neutral");
}

TEST_CASE("a way crosses neither the enemy's land nor a cell that cannot be walked") {
    MapGame game({{6, Blue, 1}, {18, Blue, -1}, {1, Blue, -1}});
    CHECK(game.map->FindPathToCell(game.Cell(0), game.Cell(6)).empty());
    // Cell 5 is red, and the search enters only cells of the start's owner.
    CHECK(game.map->FindPathToCell(game.Cell(0), game.Cell(5)).empty());
    // One cell between and 18 itself. A cell that cannot be walked may still be the end of a way.
    CHECK(game.map->FindPathToCell(game.Cell(0), game.Cell(18)).size() == 2);
}

TEST_CASE("an empty enemy cell is taken without a battle, and the army is free again after the walk") {
    MapGame game({{5, Red, 0}});
    game.Drop(0, 5);
    // Of the 20 soldiers one stays and 19 count for cell 5 at once, though their figures have yet
    // to walk there.
    CHECK(game.Tell(0) == "Blue 1 Moving");
    CHECK(game.Tell(5) == "Blue 19 Idle");
    // The army changes sides with its cell, or the merge would refuse it as an enemy's.
    CHECK(game.State(5).armyData->owner == ArmyOwner::Blue);

    SUBCASE("in its own time") {
        game.Seconds(4.7);
        CHECK(game.Tell(0) == "Blue 1 Moving");
        game.Seconds(0.3);
        CHECK(game.Tell(0) == "Blue 1 Idle");
    }
    SUBCASE("or when the map is hidden") {
        game.Seconds(0.5);
        game.map->Hide();
        CHECK(game.Tell(0) == "Blue 1 Idle");
        game.map->Show();
        CHECK(game.Number(0) + " " + game.Number(5) == "1 19");
        CHECK(game.FiguresOut() == 0);
    }
    // The callback that ends `Moving` is not part of the state, so loading has to set the army
    // free.
    SUBCASE("or when it is loaded") {
        game.Reopen();
        CHECK(game.Tell(0) == "Blue 1 Idle");
    }
}

TEST_CASE("the end of a walk does not free an army that is fighting by then") {
    MapGame game({{8, Red, -1}});
    // Taking cell 8 makes the army on 4 `Moving`, and the attack from 7 then makes it `Attacking`.
    // The callback at the end of the walk must see the difference.
    game.Drop(4, 8);
    game.Drop(7, 4);
    game.Seconds(5);
    CHECK(game.Tell(4) == "Blue 1 Attacking");
}

TEST_CASE("the red town is reported once, after two seconds in blue on a map that is shown") {
    MapGame game({{12, Blue, 30}, {15, Red, 0}});
    game.Drop(12, 15);
    game.Heard();
    game.Seconds(1);
    game.map->Hide();
    game.Seconds(3);
    game.map->Show();
    // With the second before hiding this makes 2.9 in blue, yet nothing is heard: the count starts
    // anew when the map is hidden.
    game.Seconds(1.9);
    CHECK(game.Heard() == "");
    game.Seconds(5);
    CHECK(game.Heard() == "town 15");
    // The land is won: nobody is sent about any more.
    game.DragArmy(0, 2);
    game.DragArmy(0, 5);
    // His first turn would begin within 8 seconds and last 19 at least, so after twenty he would
    // still be standing there.
    game.map->player->SetActiveAI(true);
    game.Seconds(20);
    CHECK(game.Heard() == "");
    CHECK_FALSE(game.map->player->general->GetNode().ActiveSelf());

    // That the town was reported is not saved, so a listener hears of it again after each loading.
    game.Reopen();
    game.Seconds(2.1);
    CHECK(game.Heard() == "town 15");
}

TEST_CASE("a second initialisation leaves nothing of the first") {
    MapGame game;
    game.Drop(0, 5);
    game.Seconds(1);
    // Held here to outlive its level, so that the test can see its logic being let go.
    const auto oldTown = game.Cell(15).cellLogic.state;
    game.map->InitializeMap(nullptr, game.user, 0);
    const auto& level = game.map->GetNode();
    CHECK(level.GetAllInChildren<ArmyRender>().size() == 11);
    CHECK(level.GetAllInChildren<HexBonusObject>().size() == 3);
    CHECK(level.GetAllInChildren<BattleInfoPanelController>().empty());
    CHECK_FALSE(oldTown->settlementState->settlementLogic);
    CHECK(game.Tell(0) == "Blue 20 Idle");

    game.PutUp(2);
    game.Seconds(1.5); // a level that was never initialised logs no error
}

TEST_CASE("a save with fewer cells builds only those, and one with more is passed over") {
    MapGame game;
    auto state = HexMapState::FromJson(game.map->currentHexMapState->ToJson());
    // Cells 0 to 5 are left, so 5 is the last that can be found.
    state->hexCells.resize(6);
    game.map->InitializeMap(state, game.user, 0);
    CHECK(game.Tell(5) == "Red 7 Idle");
    CHECK_FALSE(game.map->FindCellStateById(6));

    // The shortened save has no cell 15 of its own, so the 12 soldiers below must come from the
    // template.
    state->hexCells.resize(23, state->hexCells[1]);
    game.map->InitializeMap(state, game.user, 0);
    CHECK(game.Tell(15) == "Red 12 Idle");
}

TEST_CASE("troops that the player has are taken already, or become chests on a new map") {
    MapGame game;
    const auto fresh = HexMapState::FromJson(game.map->currentHexMapState->ToJson());
    game.map->InitializeMap(nullptr, game.user, 0, {HexBonusType::TROOP2, HexBonusType::TROOP3});
    CHECK(game.State(1).bonusTaken);
    CHECK(game.State(17).bonusType == HexBonusType::CHEST);
    CHECK(HexMapBonusManager::GetNextTypeBonusForCamera(game.map->Cells())->name == "Cell16");

    // The same troops with a save: cell 1 is marked as taken, but 17 keeps its troop and does not
    // become a chest.
    game.map->InitializeMap(fresh, game.user, 0, {HexBonusType::TROOP2, HexBonusType::TROOP3});
    CHECK(game.State(1).bonusTaken);
    CHECK(game.State(17).bonusType == HexBonusType::TROOP3);
}

TEST_CASE("cell 8 unlocks the leaderboard for good") {
    MapGame game({{8, Red, -1}});
    CHECK(game.map->btnLeaderboad->currentState == LeaderboadBtnState::State::Locked);
    game.Drop(4, 8);
    // No time has passed since the order: the capture itself opens the button, not the end of the
    // walk.
    CHECK(game.map->btnLeaderboad->currentState == LeaderboadBtnState::State::Unlocked);
    game.Reopen();
    CHECK(game.map->btnLeaderboad->currentState == LeaderboadBtnState::State::Unlocked);
}

TEST_CASE("a town that grows does so while the game is closed, the home only when it is told, and both "
          "numbers show it") {
    MapGame game;
    game.State(15).settlementData->autoGenerate = true;
    game.Frames(1);
    // Two hours away bring the town from 12 soldiers to 15, while the home stays at 20.
    game.Reopen(7200);
    game.map->UpdateSettlement(33, "somebody else");
    game.Frames(2);
    CHECK(game.Number(15) + " " + game.Number(0) == "15 20");
    game.map->UpdateSettlement(33, game.user);
    CHECK(game.Number(0) == "33");
    // The home's 33 and the eight on cells 2 and 4.
    CHECK(game.map->currentHexMapState->SoldiersOf(Blue) == 41);
}

TEST_CASE("the general speaks where tips stand, gathers his garrison, and then his first army attacks") {
    MapGame game({{4, Blue, 3}});
    game.step = 0.1;
    game.Seconds(20);
    CHECK(game.Heard() == "");

    const auto tip = DialogueManager::Find("Tip.MoveArmy5");
    Launch(Speak(Page::Map, tip));
    game.map->player->SetActiveAI(true);
    const auto general = game.map->player->general;
    // Cell 4 is the weakest blue army, and 5 is the red cell near it. The town sends 11 of its 12
    // soldiers there, which makes 7 + 11 = 18. At the latest this comes after 8 seconds of waiting
    // and 8 of speaking.
    REQUIRE(game.Until([&] { return game.State(15).Soldiers() == 1; }, 17));
    CHECK_FALSE(tip->IsLive());
    CHECK(game.Tell(5) == "Red 18 Idle");
    CHECK(general->messageText->Text() == Localized("Map.General.Calls"));

    SUBCASE("while the map is shown") {
        REQUIRE(game.Until([&] { return !game.Battles().empty(); }, 19));
        CHECK(game.Heard() == "march, created 5-4");
        CHECK(game.Until([&] { return tip->IsLive(); }, 4));
    }
    SUBCASE("but not behind a window") {
        game.Build(R"({ "name": "Canvas", "Canvas": {} })");
        const auto window = Make<Screen>(The<Templates>().Get("screens/MessageYesNo"), "Canvas");
        window->Open();
        // The longest way from gathering to attack is 18 seconds, so after forty it is the window
        // that holds him back.
        game.Seconds(40);
        CHECK(game.Battles().empty());
        window->Close();
        CHECK(game.Until([&] { return !game.Battles().empty(); }, 5));
    }
    SUBCASE("hiding the map ends his turn") {
        game.map->Hide();
        game.map->Show();
        CHECK_FALSE(general->GetNode().ActiveSelf());
        CHECK(game.Until([&] { return tip->IsLive(); }, 1));
        // Long enough for the rest of the old turn, and too short for a new one, which comes 50
        // seconds after the last at the earliest.
        game.Seconds(25);
        CHECK(game.Battles().empty());
    }
}

TEST_CASE("nobody marches behind a window that was opened while the general spoke") {
    MapGame game({{4, Blue, 3}});
    game.Build(R"({ "name": "Canvas", "Canvas": {} })");
    game.map->player->SetActiveAI(true);
    REQUIRE(game.Until([&] { return game.map->player->general->GetNode().ActiveSelf(); }, 10));
    const auto window = Make<Screen>(The<Templates>().Get("screens/MessageYesNo"), "Canvas");
    window->Open();
    const int garrison = game.State(15).Soldiers();
    game.Seconds(20);
    // He spoke before the window opened, but he has to wait for a new turn before he gathers.
    CHECK(game.State(15).Soldiers() == garrison);
    window->Close();
    CHECK(game.Until([&] { return game.State(15).Soldiers() == 1; }, 5));
}

TEST_CASE("the red side spares the home and an equal army, though a later army could attack") {
    // The first red army, 7 on cell 5, finds 7 on cell 4, which is not weaker. The 20 on cell 7
    // are not asked.
    MapGame game({{0, Blue, 2}, {4, Blue, 7}, {7, Red, 20}});
    game.map->player->AttackEnemy();
    CHECK(game.Heard() == "");
}

TEST_CASE("the general calls for an attack only when there is one") {
    for (const int soldiers : {3, 30}) {
        // An empty town has nobody to send, so cell 5 keeps its 7 soldiers: enough against 3, too
        // few against 30.
        MapGame game({{4, Blue, soldiers}, {15, Red, 0}});
        game.step = 0.1;
        game.map->player->SetActiveAI(true);
        const auto calls = [&] {
            return game.map->player->general->messageText->Text() == Localized("Map.General.Attacks");
        };
        // The longest wait, speech and march take 8 + 8 + 18 = 34 seconds.
        CHECK(game.Until(calls, 35) == (soldiers == 3));
        CHECK(game.Battles().size() == (soldiers == 3));
    }
}
