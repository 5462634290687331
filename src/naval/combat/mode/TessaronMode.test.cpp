/*
 * Plays battles at sea and checks what the player would see, what is stored and how they end. The
 * battle cases fill in a TestSeaBattle, call Begin or SetUp, and then drive the clock, the screen
 * or the mode itself, so changes to its setup and data have to come before that call. Others ask
 * the difficulty rules or the camera directly, without a battle.
 */
#include "battle/sides/cards/UnitsBuilderRender.h"
#include "battle/sides/people/People.h"
#include "battle/troops/components/CrewComponent.h"
#include "battle/troops/towers/RotateCannonTower.h"
#include "debug/TestConfig.h"
#include "engine/render/Camera.h"
#include "naval/combat/CameraGodView.h"
#include "naval/combat/bot/BattlePlayerAI.h"
#include "naval/combat/mode/SeaDifficulty.h"
#include "naval/ships/growth/CircleComplexyManager.h"
#include "platform/storage/Settings.h"
#include "screens/battle/PauseBattleRender.h"
#include "testing/TestSeaBattle.h"

#include <doctest/doctest.h>

using namespace Tessaron;
using doctest::Approx;
using Ends = std::vector<std::string>;

TEST_CASE("a house scores two and a cannon one, and cannons that the end switches off score nothing") {
    TestSeaBattle game;
    game.Begin();
    game.TakeHouse(Side::Second, 0);
    CHECK(game.Shown("Scores/Own") == "2");
    CHECK(game.Shown("UpOwn") == "+2");
    game.mode->bazaPlayer1->cannons[0]->Health.Decrease(1000);
    REQUIRE(game.Until([&] { return game.Shown("Scores/Enemy") == "1"; }));
    CHECK(game.Shown("UpEnemy") == "+1");

    game.TakeHouse(Side::Second, 1);
    game.TakeHouse(Side::Second, 2);
    CHECK(game.ends == Ends{"complete"});
    CHECK(game.mode->player1->StatisticsFight.buildingEnemyDestroy == 3);
    // By now the camera has finished its rise of 3, which takes 2 seconds. The score stays at
    // three houses times two, 6, though the end has switched off the enemy's cannons.
    game.Seconds(2.5);
    CHECK(game.Shown("Scores/Own") == "6");
    CHECK(game.mode->Score(Side::First) == 1);
    CHECK(Camera::Main()->GetNode().Position().y == Approx(28.7));
}

TEST_CASE("an island with more houses than there is room for signs has them counted") {
    TestSeaBattle game;
    // The enemy gets three houses on top of its usual three, which makes the 6 below; the player's
    // island is left as it was and needs no count.
    for (int place = 23; place < 26; ++place)
        game.setup.spawnDataPlayer2.buildingPlaces.push_back({place, "Building1"});
    game.Begin();
    const auto isCounted = [](const char* houses) {
        return The<Scene>().Find(houses)->Find("Count")->ActiveSelf();
    };
    CHECK_FALSE(isCounted("OwnHouses"));
    CHECK(isCounted("EnemyHouses"));
    CHECK(game.Shown("Scores/EnemyHouses/Count") == "6");
    game.TakeHouse(Side::Second, 0);
    CHECK(game.Shown("Scores/EnemyHouses/Count") == "5");
}

TEST_CASE("when the time is up the island that has lost less wins, and the level moves by one") {
    struct Row {
        std::optional<Side> losesAHouse;
        std::string end;
        int level;
    };
    for (const Row& row : {Row{Side::Second, "complete", 6}, {Side::First, "fail", 4}, {{}, "draw", 5}}) {
        TestSeaBattle game;
        game.data.timeFight.maxAmount = 1;
        StoredDifficulty::SetLevel(5);
        game.Begin();
        const auto own = game.Post(Side::First, "shun", -3, -3);
        // With no house lost the losses are equal, which makes the draw.
        if (row.losesAHouse)
            game.TakeHouse(*row.losesAHouse, 0);
        game.Seconds(1.1);
        CHECK(game.ends == Ends{row.end});
        // The player's ship sinks just in defeat; after a win or a draw it merely stops.
        CHECK(own->IsDie() == (row.end == "fail"));
        CHECK(The<Settings>().GetInt("Win") == row.level);
        CHECK((The<Settings>().GetText("CircleComplexy_shun").find('1') != std::string::npos) ==
              (row.level != 6));
    }
}

TEST_CASE("the pause menu stops time; a battle ends once, and leaves time running") {
    TestSeaBattle game;
    game.Begin();
    const auto menu = The<Scene>().Get<PauseBattleRenderSetiings>();
    game.Click(menu->pause->GetNode());
    CHECK(The<Clock>().timeScale == 0);

    // The case runs anew for each subcase, so each starts from a fresh paused battle, and the last
    // check holds for all three.
    SUBCASE("surrender") {
        game.Seconds(0.6);
        game.Click(menu->capitulation->GetNode());
        CHECK(game.mode->verdict == Verdict::CAPITULATION);
        game.Seconds(1);
        CHECK(game.ends == Ends{"fail"});
        CHECK(game.mode->bazaPlayer1->GetSide() == Side::Second);
    }
    SUBCASE("surrender after a win") {
        // The verdict stands once given: the later surrender adds no second end, and the level
        // goes up as for a win.
        game.mode->Decide(Verdict::WIN);
        menu->capitulation->onClick.Raise();
        CHECK(game.ends == Ends{"complete"});
        CHECK(The<Settings>().GetInt("Win") == 1);
    }
    SUBCASE("let go") {
        // Dropping the mode in mid-pause must set time going again too, or whatever follows would
        // stand still.
        game.mode.reset();
        game.Frames();
    }
    CHECK(The<Clock>().timeScale == 1);
}

TEST_CASE("the bars of the ships that are left go with the interface") {
    TestSeaBattle game;
    game.Begin();
    const auto ship = game.Post(Side::First, "shun", 0, -3).As<BaseShip>();
    ship->GetHealth()->Decrease(10);
    ship->GetEntity().FindComp<CrewComponent>()->state.currentAmount -= 10;
    const auto bars = [&] {
        game.Frames(2);
        return std::ranges::count_if(std::array{"HealthBar(Clone)", "CrewBar(Clone)"},
                                     [](const char* name) { return The<Scene>().Find(name) != nullptr; });
    };
    CHECK(bars() == 2);
    game.mode->Decide(Verdict::WIN);
    game.mode->HideInterface();
    // A change of health after hiding must not bring the health bar back.
    ship->Repair(1);
    CHECK(bars() == 0);
}

TEST_CASE("a battle of no length stores a pace of 2") {
    TestSeaBattle game;
    game.SetUp();
    // Start and verdict come in the same moment, so the battle has no length from which to measure
    // a pace.
    game.mode->StartBattle();
    game.mode->Decide(Verdict::DRAW);
    CHECK(Tessaron::CircleComplexyManager::My().SpeedCollectResourceUser() == 2);
}

TEST_CASE("the enemy gathers by the stored level, but not in the first battle") {
    TestSeaBattle game;
    // In order: the easy factor, the step per level and the factor at the top.
    InstallBattleTestConfig(1.4f, 0.12f, 0.6f);
    game.data.modePlay = ModePlay::PvE;
    const auto factorAt = [&](int level) {
        StoredDifficulty::SetLevel(level);
        return SeaDifficulty::ForEnemy(game.data, game.setup).collectPeople.precent01CollectPeople;
    };
    CHECK(factorAt(7) == Approx(1.4));
    // A date that cannot be read counts as no battle at all, and is reported as an error.
    The<Settings>().SetText("LastWinFight", "the day before");
    CHECK(factorAt(7) == Approx(1.4));
    CHECK(TakeErrors("LastWinFight") > 0);

    // From here on a battle is on record, so the level counts; the checks above would fail after
    // this line.
    StoredDifficulty::RecordBattle(Side::None, 1.5f, 1, SeaDifficulty::StoredAtSea());
    CHECK(factorAt(1) == Approx(1.4));
    // Two steps above level 1: 1.4 - 2 * 0.12 = 1.16. Level 7 has reached the top and gives 0.6,
    // where steps alone would give 0.68.
    CHECK(factorAt(3) == Approx(1.16));
    CHECK(factorAt(7) == Approx(0.6));
    CHECK(SeaDifficulty::ForEnemy(game.data, game.setup).collectPeople.IntervalTakeResource == 1.5f);
}

TEST_CASE("newcomers meet a weaker shun") {
    struct Row {
        int lesson, wins;
        float health, people;
    };
    TestSeaBattle game;
    game.data.modePlay = ModePlay::PvE;
    const float whole = game.data.ships.shun.healthData.maxAmount;
    // Lesson 1 goes by its own row, with half the health and 300 people. The other numbers are no
    // lessons, so wins decide: 2 wins give 0.75 and 5 give 0.85, while 4 and 9 leave full health.
    for (const Row& row :
         {Row{1, 0, 0.5f, 300}, {3, 2, 0.75f, 100}, {5, 4, 1, 150}, {6, 5, 0.85f, 100}, {10, 9, 1, 150}}) {
        game.setup.tutorial = row.lesson;
        game.setup.stats.FightsWin = row.wins;
        const auto enemy = SeaDifficulty::ForEnemy(game.data, game.setup);
        CHECK(enemy.builderData.sourceData.shun.healthData.maxAmount == Approx(whole * row.health));
        CHECK(enemy.counterPeopleData.counterData.startAmount == row.people);
    }
}

TEST_CASE("at sea a deadlock is a matter of houses alone") {
    const Waves waves(2, 4, SeaDifficulty::WavesAtSea());
    CHECK(waves.NextFactor(2, 150, {4, 1}, {0, 1}) == Approx(1.4));
    CHECK(waves.NextFactor(2, 150, {2, 0}, {1, 1}) == Approx(1.975));
    CHECK(waves.NextRate(4, 101) == 3);
}

TEST_CASE("only a ship that was built is paid, counted and told of") {
    TestSeaBattle game;
    game.Begin();
    auto& player = *game.mode->player1;
    int told = 0;
    player.onBuyShip.Add(game, [&](const std::string&) { ++told; });

    // Half a person short, CanBuyShip still agrees but BuyShip refuses, so the first is no promise
    // of the second.
    game.SetPeople(Side::First, player.CostShip("shun") - 0.5f);
    CHECK(player.CanBuyShip("shun"));
    CHECK(!player.BuyShip("shun", {}));
    game.SetPeople(Side::First, 300);
    CHECK(player.BuyShip("shun", {}));
    // Refused for its place, half a unit from the first ship, not for lack of people: the drag
    // below pays for one more.
    CHECK(!player.BuyShip("shun", {0.5f, 0, 0}));
    CHECK(told == 1);

    game.Drag(player.ShipBuilder->Bar()->Slots()[0]->Transform(),
              Vec2(Camera::Main()->WorldToScreenPoint({3, 0, 0})));
    CHECK(game.mode->BuiltBy(Side::First) == 2);
    CHECK(player.People->Amount() == 300 - 2 * player.CostShip("shun"));
}

TEST_CASE("people of every house can be tapped") {
    TestSeaBattle game;
    game.setup.spawnDataPlayer1.buildingPlaces.clear();
    // Places 20 to 31 make twelve houses, one for each tap below.
    for (int place = 20; place <= 31; ++place)
        game.setup.spawnDataPlayer1.buildingPlaces.push_back({place, "Building7"});
    game.Begin();
    for (int taken = 1; taken <= 12; ++taken) {
        REQUIRE(game.Until([] { return !People::Waiting(Side::First).empty(); }));
        game.Seconds(0.3);
        game.Click(Vec2(Camera::Main()->WorldToScreenPoint(
            People::Waiting(Side::First)[0]->Transform()->Position() + Math::up * 0.35f)));
        CHECK(game.mode->player1->CollectorPeople->TotalTakedResource == taken);
    }
}

TEST_CASE("the second mode puts turrets up, and a sea that lacks something says what") {
    TestSeaBattle game("naval/Mode2Scene");
    game.setup.mode = ModeBattle::RotateTowerCannon;
    // The capital letter does not matter; an unknown kind is reported once and left out.
    game.data.shipsPlayer1 = game.Fleet({"Shun", "raft"});
    game.SetUp();
    CHECK(TakeErrors("raft") == 1);
    CHECK(game.mode->player1->GetKindShips() == std::vector<std::string>{"shun"});
    CHECK(!Tessaron::ViewBattlefield::Towers().empty());

    // Without this node a second setup has to fail and name it.
    The<Scene>().Find("AreaForCamera(S)")->Destroy();
    CHECK_THROWS_WITH(game.SetUp(), doctest::Contains("AreaForCamera(S)"));
}

TEST_CASE("a camera from a template starts at the start, and goes with its view") {
    HeadlessGame game;
    game.Build(R"({"name": "Start", "position": [1, 9, 2]})");
    auto view = Make<CameraGodView>(
        CameraGodViewSettings{.prefabCamera = game.Build(R"({"Camera": {}})"), .nameGoStartCamera = "Start"});
    const auto camera = view->GetCamera();
    view->SetPosition({3, 0, 3});
    // Height 9 comes from the start node; the move sets just x and z.
    CHECK(camera->GetNode().Position() == Vec3(3, 9, 3));
    view.reset();
    CHECK(!camera);
    // Without a name in the settings the default start node is looked for, which this scene lacks.
    CHECK_THROWS_WITH(view = Make<CameraGodView>(CameraGodViewSettings{}),
                      doctest::Contains("CameraStart(S)"));
}
