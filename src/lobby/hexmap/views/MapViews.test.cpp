/*
 * Plays the hex map by drags and clicks and checks what it then shows: numbers, figures, battle
 * boards, bonuses and guiding hands. Seconds lets game time pass, and Number, Cell and Battles
 * read the map afterwards. Heard returns the events since it was last asked, so its place among
 * the checks matters. Armies given to MapGame replace the default ones on their cells; without
 * them cell 0 starts with 20 blue soldiers and cell 4 with 8.
 */
#include "engine/input/Picking.h"
#include "engine/paint/TextFaults.h"
#include "engine/sound/Sounds.h"
#include "engine/text/Localization.h"
#include "engine/ui/Canvas.h"
#include "lobby/hexmap/views/HexMapPointer.h"
#include "lobby/hexmap/views/TweenScale.h"
#include "testing/MapGame.h"

#include <doctest/doctest.h>

using namespace Orvik::Hexmap;
using enum HexOwner;

// One of the 101 soldiers stays at home and 100 march. An army of this size is drawn with 70
// figures, so figures and numbers are checked apart.
TEST_CASE("soldiers march on the ground, and the numbers count along") {
    MapGame game({{0, Blue, 101}});
    game.step = 0.05;
    CHECK(game.Cell(0).armyRender->Soldiers().size() == 70);
    CHECK(game.FiguresOut() == 0);
    game.Drop(0, 4);
    game.Seconds(0.8);
    // The number is falling from 101 to 1 while they leave. doctest adds 1 to the value before it
    // takes the share, so 0.08 allows about 0.08 * 89 = 7 either way: 81 to 95 pass.
    CHECK(std::stoi(game.Number(0)) == doctest::Approx(88).epsilon(0.08));
    CHECK(game.Number(4) == "8");
    CHECK(game.FiguresOut() > 5);
    for (const auto& soldier : game.map->GetNode().GetAllInChildren<HexSoldier>())
        CHECK(soldier->GetNode().Position().y == 0);

    // doctest runs the whole test once for each SUBCASE, and `last` carries the difference to the
    // checks. In the first, 8 + 100 = 108 end on cell 4; in the second, one of them stays there
    // and 107 go on to cell 3.
    int last = 4;
    SUBCASE("to their end") {}
    SUBCASE("also when the army is sent on before all have arrived") {
        game.Seconds(1);
        game.Drop(4, last = 3);
    }
    game.Seconds(8);
    CHECK(game.Number(0) == "1");
    CHECK(game.Number(4) == (last == 4 ? "108" : "1"));
    CHECK(game.Number(last) == (last == 4 ? "108" : "107"));
    CHECK(game.Cell(last).armyRender->Soldiers().size() == 70);
    CHECK(game.FiguresOut() == 0);
}

TEST_CASE("soldiers who are sent to a place join the army that stands there, or are gone") {
    HeadlessGame game;
    game.step = 0.1;
    const auto home = game.Spawn("map/army/Blue")->Get<ArmyRender>();
    const auto meadow = Node::Create("Meadow"), camp = Node::Create("Camp");
    const auto guard = game.Spawn("map/army/Blue", camp)->Get<ArmyRender>();
    meadow->SetPosition({2 * home->speed, 0, 0});
    camp->SetPosition({0, 0, 2 * home->speed});
    home->CreateArmy(20);
    int reports = 0;
    home->OnMoveAllComplete.Add(game, [&](ArmyRender&) { ++reports; });

    // Six soldiers leave 0.2 seconds apart: five gaps after the first, and 2 seconds for the way,
    // make 3.
    CHECK(home->MoveAll({}, *meadow, 6) == doctest::Approx(2 + 5 * 0.2));
    home->MoveAll({}, *camp, 3);
    game.Seconds(1.5);
    // After 1.5 seconds all 6 + 3 have set out, the last of them at 1 second, and none has
    // arrived. The count leaves out the hidden figures at rest.
    CHECK(The<Scene>().GetAll<HexSoldier>().size() == 9);
    game.Seconds(3);
    CHECK(The<Scene>().GetAll<HexSoldier>().empty());
    // 20 - 6 - 3 = 11. The guard's army takes in its three, while the six at the meadow, where no
    // army stands, are gone.
    CHECK(home->LastSize() == 11);
    CHECK(guard->LastSize() == 3);
    CHECK(reports == 0);
}

TEST_CASE("soldiers who march to a cell that is lost meanwhile do not join the enemy") {
    MapGame game({{4, Blue, 1}, {5, Red, 60}});
    game.Drop(5, 4);
    game.Drop(0, 4);
    // Half a second is too short for the 19 from cell 0 to arrive, so the battle is lost while
    // they are still marching.
    game.Seconds(0.5);
    game.map->ApplyBattleResult(game.Battles()[0], BattleOutcome::Defeat);
    game.step = 0.1;
    game.Seconds(10);
    CHECK(game.Number(0) + " " + game.Number(4) == "1 59");
    CHECK(game.Cell(4).armyRender->Soldiers().size() == 59);
    CHECK(game.FiguresOut() == 0);
}

TEST_CASE("fighters meet half-way, and a loss is counted down under its number") {
    MapGame game;
    game.Drop(4, 8);
    game.Seconds(2.7);
    CHECK(game.FiguresOut() == 13);
    // The dot product measures only along the line from cell to cell, so standing off to the side
    // does not count. Neighbours are 10 apart and a figure stops after 45 percent of the way, 0.5
    // before the middle; the rest of the 1.5 allows for its own place in the army.
    const Vec3 middle = (game.Cell(4).Position() + game.Cell(8).Position()) / 2.f;
    const Vec3 ahead = Math::Normalized(middle - game.Cell(4).Position());
    for (const auto& soldier : game.map->GetNode().GetAllInChildren<HexSoldier>())
        CHECK(std::abs(glm::dot(soldier->GetNode().Position() - middle, ahead)) < 1.5f);
    CHECK(game.Cell(8).buildingRenderer->GetNode().LocalScale().y < 0.7f);

    game.Click(*game.Battles()[0]->infoPanel->board);
    CHECK(game.Heard() == "created 4-8, tap 4-8");
    const auto panel = game.Battles()[0]->infoPanel;
    CHECK(panel->blueArmy->Text() + ":" + panel->redArmy->Text() == "8:5");
    game.map->ApplyBattleResult(game.Battles()[0], BattleOutcome::Defeat);
    const Node& loss = game.Cell(4).armyRender->damageEffectSpawn->GetNode();
    CHECK(loss.GetInChildren<Wording>()->Text() == "-5");
    CHECK(std::abs(loss.Position().x) < std::abs(game.Cell(4).Position().x));
    game.Seconds(0.15);
    // Caught on its way down from 8 to 8 - 5 = 3, which it has reached by the later check.
    CHECK(game.Number(4) == "6");
    CHECK(panel->battleResultText->Text()->Text() == "Defeat");
    // The nearer army stands on the left: the board leans to it, and the word keeps off both numbers there.
    CHECK(panel->board->Offset().x < 0);
    CHECK(panel->battleResultMessageObject->Offset().x < 0);
    // After this tap the panel still stands for 1.7 seconds, and is gone after 2.
    panel->OnPointerDown({});
    CHECK(game.Heard() == "applied 4-8");
    game.Seconds(1.7);
    CHECK(game.Number(4) == "3");
    CHECK(game.Cell(8).buildingRenderer->GetNode().LocalScale() == Math::one);
    CHECK(panel);
    game.Seconds(0.3);
    CHECK_FALSE(panel);
}

TEST_CASE("the panel of a battle counts soldiers who join it") {
    MapGame game;
    game.Drop(5, 4);
    const auto panel = game.Battles()[0]->infoPanel;
    const auto armies = [&] { return panel->blueArmy->Text() + ":" + panel->redArmy->Text(); };
    CHECK(armies() == "8:7");
    game.Drop(0, 4);
    // The 19 from home count as soon as they are sent, though they are still marching: 8 + 19 =
    // 27.
    CHECK(armies() == "27:7");
    CHECK(panel->strength->fill == doctest::Approx(27 / 34.f));

    game.map->ApplyBattleResult(game.Battles()[0], BattleOutcome::Defeat);
    CHECK_MESSAGE(armies() == "20:7", "beside the result stand the armies as the battle has left them");

    game.Garrisons({});
    game.Drop(0, 5);
    // The army at home follows the settlement, and a panel that is already open has to follow with
    // it.
    game.map->UpdateSettlement(21, game.user);
    CHECK(game.Battles()[0]->infoPanel->blueArmy->Text() == "21");
}

TEST_CASE("the boards of two battles on one cell lie side by side, and what a cell says lies over them") {
    using Way = std::pair<int, int>;
    for (const auto& [first, second] :
         {std::pair<Way, Way>{{0, 5}, {4, 5}}, {{5, 4}, {7, 4}}, {{5, 4}, {8, 4}}}) {
        MapGame game;
        game.Drop(first.first, first.second);
        game.Drop(second.first, second.second);
        game.Seconds(1);
        const auto rect = [&](int battle) {
            return RectTransform::Of(*game.Battles()[battle]->infoPanel->board).ScreenRect();
        };
        CAPTURE(first.first);
        CAPTURE(second.first);
        CHECK(rect(0).Intersection(rect(1)).IsEmpty());
        CHECK(std::abs(rect(0).Center().x - rect(1).Center().x) < 1.2f * rect(0).Size().x);
        CHECK(Canvas::Of(*game.Cell(4).bubbleTemplate)->order >
              Canvas::Of(*game.Battles()[0]->infoPanel->board)->order);

        // Fetched before the result is applied, because rect(0) looks up Battles()[0] anew at each
        // call. The word of the ended battle must then lie more than a board's width to the side
        // of the board found there.
        const auto ended = game.Battles()[0]->infoPanel;
        game.map->ApplyBattleResult(game.Battles()[0], BattleOutcome::Draw);
        game.Seconds(0.6);
        const Rect word = RectTransform::Of(*ended->battleResultMessageObject).ScreenRect();
        CHECK(std::abs(rect(0).Center().x - word.Center().x) > rect(0).Size().x);
    }
}

TEST_CASE("the boards of three battles or more on one cell do not cover each other") {
    for (const auto& attackers :
         std::vector<std::vector<int>>{{0, 1, 4}, {1, 4, 7}, {4, 6, 7}, {0, 1, 4, 6}}) {
        std::vector<MapGame::Garrison> armies{{5, Red, 44}};
        for (const int cell : attackers)
            armies.push_back({cell, Blue, 9});
        MapGame game(armies);
        for (const int cell : attackers)
            game.Drop(cell, 5);
        game.Seconds(1);
        // With a battle missing, the loops below would compare fewer pairs and still pass, so the
        // test stops here.
        REQUIRE(game.Battles().size() == attackers.size());
        for (const auto& one : game.Battles())
            for (const auto& other : game.Battles())
                if (one != other) {
                    CAPTURE(one->attackerCellId);
                    CAPTURE(other->attackerCellId);
                    const auto rect = [](const auto& battle) {
                        return RectTransform::Of(*battle->infoPanel->board).ScreenRect();
                    };
                    CHECK(rect(one).Intersection(rect(other)).IsEmpty());
                }
    }
}

TEST_CASE("what the map answers fits in every language") {
    MapGame game({{8, Red, 2}});
    game.Drop(4, 8);
    game.map->ApplyBattleResult(game.Battles()[0], BattleOutcome::Draw);
    constexpr int lake = 18;
    game.DragArmy(0, lake);
    for (const auto& language : The<Localization>().Languages()) {
        The<Localization>().SetLanguage(language);
        game.Frames(2);
        // FAIL_CHECK reports and goes on, so one run lists the faults of all the languages.
        for (const auto& fault : TextFaults())
            FAIL_CHECK(language, ": ", fault);
    }
}

TEST_CASE("a victory that leaves the cell red says what it takes") {
    // Cell 5 holds 7 red soldiers: 6 attackers win but do not take it, 7 do. The message is
    // compared with the cell's colour and also with the expected count, so the two cannot go wrong
    // together unnoticed.
    for (const int soldiers : {6, 7}) {
        MapGame game({{4, HexOwner::Blue, soldiers}});
        game.Drop(4, 5);
        game.map->ApplyBattleResult(game.Battles()[0], BattleOutcome::Victory);
        const auto says = std::ranges::any_of(The<Scene>().GetAll<Wording>(), [](const auto& text) {
            return text->Text() == Localized("Map.NotTaken");
        });
        CHECK(says == game.Cell(5).Is(HexOwner::Red));
        CHECK(says == (soldiers < 7));
    }
}

TEST_CASE("figures can be handed to another army, or be taken out of their own") {
    MapGame game;
    auto &home = *game.Cell(0).armyRender, &tower = *game.Cell(4).armyRender;
    const auto recruit = Instantiate(home.soldierTemplate->GetNode())->Get<HexSoldier>();
    tower.AddSoldiers({recruit});
    CHECK(tower.LastSize() == 9);
    // Joining gives the figure a new home, within the scatter radius of the army it has joined.
    CHECK(glm::distance(recruit->RestingPlace(), game.Cell(4).Position()) <= tower.scatterRadius);
    home.RemoveSoldiers(home.Soldiers());
    CHECK(home.LastSize() == 0);
    CHECK(home.Soldiers().empty());
}

TEST_CASE("the panel counts minutes and then seconds") {
    MapGame game;
    const auto panel = game.map->infoBattle->CloneInstance(game.map->GetNode());
    // Both units round up: 121 seconds are 3 minutes, and 0.5 is 1 second. From 60 on it counts
    // minutes. Time that has run out shows as 0, however long ago that was, and the battle no
    // longer counts as running.
    for (const auto& [seconds, text] : {std::pair{121.f, "3 min."},
                                        {120, "2 min."},
                                        {60, "1 min."},
                                        {59, "59 sec."},
                                        {0.5f, "1 sec."},
                                        {-7, "0 sec."}}) {
        panel->ShowPanel(seconds, {}, {});
        CHECK(panel->timeText->Text() == text);
        CHECK(panel->InBattle() == (seconds > 0));
    }
}

TEST_CASE("a cell that is taken while the map is hidden changes its colour before the player's eyes") {
    MapGame game;
    game.Seconds(0.6);
    game.Drop(0, 5);
    game.map->Hide();
    game.map->ApplyBattleResult(game.Battles()[0], BattleOutcome::Victory);
    // This second, spent hidden, is longer than the change of colour, which is over about 0.6
    // seconds after the map is shown. Had it begun at once, nothing of it would be left for the
    // checks below.
    game.Seconds(1);
    game.map->Show();
    game.Frames(2);
    const auto& cell = game.Cell(5);
    CHECK(cell.look->IsPlaying("flip"));
    CHECK(cell.GetNode().FindBelow("Recolor(Clone)"));
    CHECK_FALSE(game.Cell(0).GetNode().FindBelow("Recolor(Clone)"));
    // doctest cannot take apart an expression with &&, hence the second pair of parentheses. The
    // cell is blue already while the flip still plays.
    CHECK((cell.hexRendererBlue->Enabled() && !cell.hexRendererRed->Enabled()));
    CHECK(cell.houseSprite->ActiveSelf());
    CHECK(cell.houseSprite->Get<MeshRenderer>()->side == "blue");
    game.Seconds(0.6);
    CHECK_FALSE(cell.GetNode().FindBelow("Recolor(Clone)"));
}

TEST_CASE("a bonus marks the red cells in its way, and is free as soon as they are blue") {
    // The -1 leaves cell 8 red without an army, so the drag from 7 takes it by a march and no
    // battle is created.
    MapGame game({{7, Blue, 9}, {8, Red, -1}});
    const auto chest = game.map->bonusManager->Bonuses().at(1);
    game.State(8).buildingType = BuildingType::None;
    const auto marks = [&] { return game.Cell(8).GetNode().GetAllInChildren<TweenScale>().size(); };
    CHECK(chest->counter->Text()->Text() == "2/3");
    game.Click(chest->GetNode());
    game.Click(chest->GetNode());
    CHECK(marks() == 1);
    CHECK(chest->lockedMessageChild->ActiveSelf());
    CHECK(game.Heard() == "");

    SUBCASE("the marks go by themselves") {
        game.Seconds(5);
        CHECK(marks() == 0);
        CHECK_FALSE(chest->lockedMessageChild->ActiveSelf());
        CHECK(chest->tipForUserWhenBonusIsLock->ActiveSelf());
    }
    SUBCASE("though the counter stays the same") {
        // Cell 8 is what stood in the way. Once it is blue the counter goes, and the next click
        // hands out the bonus instead of marking cells.
        game.Drop(7, 8);
        CHECK(chest->tipForUserWhenBonusUnlocked->ActiveSelf());
        CHECK_FALSE(chest->counter->IsLive());
        game.Click(chest->GetNode());
        CHECK(game.Heard() == "march, CHEST, TakeCard");
        CHECK_FALSE(chest);
        game.Reopen();
        CHECK(game.map->bonusManager->Bonuses().size() == 2);
    }
}

TEST_CASE("one bonus at a time marks what is in its way, and its words hide none of that") {
    MapGame game({{8, Red, 5}});
    const auto bonuses = game.map->bonusManager->Bonuses();
    // Lists the marked ids in the order of the cells, each followed by a space, so one comparison
    // also proves that no other cell is marked.
    const auto marked = [&] {
        std::string ids;
        for (const auto& cell : game.map->Cells())
            if (cell->GetNode().FindBelow("Highlight(Clone)"))
                ids += fmt::format("{} ", cell->cellId);
        return ids;
    };
    game.Click(bonuses.at(0)->GetNode());
    CHECK(marked() == "5 ");
    game.Click(bonuses.at(2)->GetNode());
    game.Seconds(0.5);
    CHECK(marked() == "10 11 ");
    CHECK_FALSE(bonuses[0]->lockedMessageChild->ActiveSelf());
    const Rect words = RectTransform::Of(*bonuses[2]->lockedMessageChild).ScreenRect();
    for (const int id : {10, 11})
        CHECK_FALSE(words.Contains(Spot(game.Cell(id).GetNode()).pixel));
}

TEST_CASE("a locked bonus shows its count until that is full, and then its lock") {
    MapGame game({{6, Blue, 9}, {10, Red, -1}});
    const auto archer = game.map->bonusManager->Bonuses().at(2);
    // Two red cells are in the way of this bonus, 10 and 11. With a target of 1, cell 10 alone
    // fills the count, while 11 still keeps the bonus locked.
    archer->ownCellRender->State().bonusState->SetTarget(1);
    CHECK(archer->counter->IsLive());
    CHECK_FALSE(archer->tipForUserWhenBonusIsLock->ActiveSelf());
    game.Drop(6, 10);
    CHECK_FALSE(archer->counter->IsLive());
    CHECK(archer->tipForUserWhenBonusIsLock->ActiveSelf());
}

TEST_CASE("the trophy tells its state when it is tapped, and shows the place") {
    MapGame game;
    const auto trophy = game.map->btnLeaderboad;
    std::string taps;
    trophy->onClick.Add(game, [&](auto state) { taps += EnumName(state); });
    game.Drag(trophy->GetNode(), game.Cell(0).GetNode());
    CHECK(taps.empty());
    game.Click(trophy->GetNode());
    // std::stoi stops at the first letter, so the expected text also supplies the place: "22nd" is
    // read as 22, "-1th" as -1.
    for (const std::string place :
         {"0th", "1st", "2nd", "3rd", "4th", "11th", "13th", "22nd", "101st", "112th", "-1th"}) {
        trophy->SetState(LeaderboadBtnState::State::Unlocked, std::stoi(place));
        CHECK(trophy->leaderboardText->Text() == place);
    }
    The<Localization>().SetLanguage("Korean");
    trophy->SetState(LeaderboadBtnState::State::Unlocked, 22);
    CHECK(trophy->leaderboardText->Text() == "#22");
    game.Click(trophy->GetNode());
    CHECK(taps == "LockedUnlocked");
    CHECK((trophy->infoUnlocked->ActiveSelf() && !trophy->lockedObject->ActiveSelf()));
}

TEST_CASE("a pointer glides between its cells until the move is made") {
    const struct {
        std::string kind;
        int from, to;
        std::string heard;
    } cases[] = {{"HexMapTipMover", 0, 4, "march, MoveArmyFromSettlement1"},
                 {"HexMapTipMoverMaxBlue", 4, 7, "created 4-7, MoveArmy4"}};
    for (const auto& [kind, from, to, heard] : cases) {
        MapGame game({{0, Blue, 1}});
        game.step = 0.1;
        const auto pointer =
            game.Build(fmt::format(R"({{ "from": "map/Pointer", "{}": {{ "hand": "Hand" }} }})", kind),
                       game.map->GetNode());
        // The pointer was built with one soldier at home, who has to stay there. The 20 come only
        // now, and it has to find the new move by itself.
        game.map->UpdateSettlement(20, game.user);
        game.Seconds(3.5);
        const Vec3 place = pointer->Position();
        // The two distances add up to 10, the distance between the cells, only while the hand is
        // on the straight line between them.
        CHECK(glm::distance(place, game.Cell(from).Position()) +
                  glm::distance(place, game.Cell(to).Position()) ==
              doctest::Approx(10).epsilon(0.001));
        CHECK(pointer->Find("Hand")->ActiveSelf());
        game.Drop(from, to);
        // Just over one glide of 2 seconds, the default `moveDuration`: when that ends, the
        // pointer finds the move made, tells the tips and switches itself off.
        game.Seconds(2.1);
        CHECK(game.Heard() == heard);
        CHECK_FALSE(pointer->ActiveSelf());

        // With no army on 0 and 4 there is no move to show. Switched on again, the pointer hides
        // its hand and must not take this for a finished move.
        game.Garrisons({{0, Blue, -1}, {4, Blue, -1}});
        pointer->SetActive(true);
        game.Seconds(3);
        CHECK_FALSE(pointer->Find("Hand")->ActiveSelf());
        CHECK(game.Heard() == "");
    }
}

TEST_CASE("the hand of an attack leads help there first, where nobody can be spared") {
    MapGame game({{4, Blue, 1}});
    game.step = 0.1;
    const auto pointer =
        game.Build(R"({ "from": "map/Pointer", "HexMapTipAttack": { "hand": "Hand", "from": 4, "to": 8 } })",
                   game.map->GetNode());
    // True on the line between the cells, with 0.01 to spare for rounding. It does not tell which
    // way the hand goes.
    const auto glidesBetween = [&](int from, int to) {
        const Vec3 a = game.Cell(from).Position(), b = game.Cell(to).Position(), hand = pointer->Position();
        return glm::distance(a, hand) + glm::distance(hand, b) < glm::distance(a, b) + 0.01f;
    };
    game.Seconds(1);
    CHECK(glidesBetween(0, 4));
    game.Drop(0, 4);
    game.Seconds(3);
    CHECK(glidesBetween(4, 8));
    game.Drop(4, 8);
    game.Seconds(2.1);
    CHECK_FALSE(pointer->ActiveSelf());
}

TEST_CASE("the camera brings the way of a hand out from under the buttons, once") {
    MapGame game({{0, Blue, 1}, {4, Blue, 1}, {9, Blue, 9}, {8, Red, 1}});
    game.step = 0.05;
    const auto camera = game.loader->camera;
    game.Build(R"({ "Canvas": { "order": 0 }, "children": [
        { "from": "ui/ButtonBig", "at": "bottom", "pos": [0, -332], "pivot": 0.5, "size": [580, 176] },
        { "from": "ui/ButtonBig", "at": "bottom", "pos": [0, -100], "pivot": 0.5, "size": [1080, 200] } ] })");
    const auto isFree = [&](int id) {
        // An army's number stands 4 below it on the map, and has to be clear of the buttons too.
        const Vec3 army = game.Cell(id).Position(), number = army + Vec3(0, 0, -4);
        return Picking::InterfaceAt(camera->WorldToScreenPoint(army)).empty() &&
               Picking::InterfaceAt(camera->WorldToScreenPoint(number)).empty();
    };
    CHECK_FALSE(isFree(9));
    game.Seconds(7);
    REQUIRE(game.map->GetNode().Find("Guide/Way")->ActiveInHierarchy());
    CHECK(isFree(9));
    CHECK(isFree(4));

    // He swipes it back to look at something else.
    game.Drag(game.Cell(15).GetNode(), game.Cell(11).GetNode());
    game.Seconds(1);
    const Vec3 chosen = camera->GetNode().Position();
    game.Seconds(5);
    // Exact equality is meant: after the swipe nothing may move the camera, though the hand has
    // had time to start new glides.
    CHECK(camera->GetNode().Position() == chosen);
}

TEST_CASE("while the fight button would find nobody, a hand shows the drag that leads on") {
    MapGame game;
    game.step = 0.05;
    const auto way = [&] { return game.map->GetNode().Find("Guide/Way"); };
    /// The cells between which the hand glides, such as "0-3"; empty where none is shown.
    const auto shown = [&]() -> std::string {
        game.Seconds(4.6);
        if (!way()->ActiveInHierarchy() || !way()->Find("Hand")->ActiveSelf())
            return "";
        // It glides on and on, and each time leaps back to its start.
        Vec3 start = way()->Position();
        game.Seconds(0.2);
        // A glide covers 10 in 2 seconds, so about 1 in 0.2. More than 5 is the leap back to the
        // start, and both positions are then taken anew.
        if (glm::distance(way()->Position(), start) > 5) {
            start = way()->Position();
            game.Seconds(0.2);
        }
        const Vec3 ahead = Math::Normalized(way()->Position() - start);
        // Looks for two neighbours whose line holds the hand and whose direction is the one it
        // moves in; the direction tells 0-3 from 3-0.
        for (const auto& from : game.map->Cells())
            for (const auto& to : game.map->Cells())
                if (from != to && from->Touches(*to) &&
                    glm::distance(start, from->Position()) + glm::distance(start, to->Position()) < 10.01f &&
                    glm::dot(Math::Normalized(to->Position() - from->Position()), ahead) > 0.999f)
                    return fmt::format("{}-{}", from->cellId, to->cellId);
        return "elsewhere";
    };
    // At the start there is a red army beside the home.
    CHECK(shown() == "");
    // A last soldier there attacks nobody, while an army stands idle behind him.
    game.Garrisons({{0, Blue, 1}, {4, Blue, 1}, {2, Blue, 9}});
    CHECK(shown() == "2-0");

    game.PutUp(2);
    game.Garrisons({});
    CHECK(shown() == "0-1");
    game.Drop(0, 1);
    game.Seconds(8);
    CHECK_FALSE(way()->ActiveInHierarchy());

    // The button takes neither the empty cell nor the town behind it.
    game.PutUp(1);
    std::vector<MapGame::Garrison> late{{0, Blue, 1}, {4, Blue, -1}, {12, Blue, 30}};
    for (const int id : {5, 6, 7, 8, 10, 11, 14})
        late.push_back({id, Blue, -1});
    game.Garrisons(late);
    // The other blue cells have one soldier or none, so the 30 on 12 are the ones to lead: first
    // onto 13, and from there to 15.
    CHECK(shown() == "12-13");
    game.Drop(12, 13);
    game.Seconds(10);
    CHECK(shown() == "13-15");
    game.Drop(13, 15);
    CHECK(shown() == "");
}

TEST_CASE("a pop grows beyond its end where its curve does, holds and shrinks") {
    HeadlessGame game;
    const auto node = game.Build(R"({ "TweenScale": { "curve": [[0, 0], [1, 1.2]] } })");
    // The times add up: at 0.95 the curve gives 1.2 * 0.95 = 1.14, at 1.5 the node holds at 1, at
    // 2.5 it is down to 0.4, and at 3.1 it is gone. The last value can be met with a tolerance
    // because doctest adds 1 before taking the share, which leaves 0.04 at zero.
    for (const auto& [seconds, scale] : {std::pair{0.95, 1.14}, {0.55, 1.0}, {1.0, 0.4}, {0.6, 0.0}}) {
        game.Seconds(seconds);
        CHECK(node->LocalScale().x == doctest::Approx(scale).epsilon(0.04));
    }
}
