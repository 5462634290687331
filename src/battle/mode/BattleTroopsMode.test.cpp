/*
 * Plays whole battles in a scene built by TestBattle and checks what a player would see and what
 * is stored. A case changes data or setup first, because SetUp and Begin build the battle from
 * them, then drives it with hits, touches and passing seconds. The names of raised verdict events
 * gather in ends, so comparing the whole list also proves that no second one came. Among the cases
 * are the score, the ways to win and lose, the pause, the enemy's pace, bonuses, and fields that
 * lack something.
 */
#include "battle/VariantBattlefield.h"
#include "battle/ai/OrvikBattlePlayerAI.h"
#include "battle/mode/difficulty/StoredDifficulty.h"
#include "battle/sides/buildings/BuildingRenderSettings.h"
#include "battle/sides/cards/TroopsBuilderRender.h"
#include "battle/sides/people/People.h"
#include "battle/sides/people/views/OverlookedHint.h"
#include "engine/paint/Box.h"
#include "engine/paint/Image.h"
#include "engine/render/Camera.h"
#include "foundation/registry/ObjectCollect.h"
#include "platform/storage/Settings.h"
#include "player/GameData.h"
#include "player/cards/GachaUser.h"
#include "testing/LoggedErrors.h"
#include "testing/Near.h"
#include "testing/TestBattle.h"

#include <doctest/doctest.h>

namespace {

using Ends = std::vector<std::string>;
using doctest::Approx;

// Copies of templates carry this ending in their names.
constexpr auto hud = "BattleHUD(Clone)";
constexpr auto banner = "BattleResult(Clone)";

size_t CountNodes() {
    return The<Scene>().Top().Descendants(Among::All).size();
}

} // namespace

TEST_CASE("a colony's score is its castle's damage, rounded to even, and ten for each wall, once") {
    TestBattle game;
    game.SetUp();
    CHECK(game.mode->Score(Side::First) == 0);
    game.mode->StartBattle();
    // 36.5 lies halfway between two whole numbers, and rounding to even gives 36. The damage to
    // the first colony appears as the enemy's points.
    game.HitCastle(Side::First, 36.5f);
    CHECK(game.mode->Score(Side::First) == 36);
    CHECK(game.Shown(hud, "Scores/Enemy") == "36");

    game.FellWall(Side::Second, 0);
    CHECK(game.Shown("AddScore(Clone)", ".") == "+10");
    // The same wall once more: neither the points nor the statistics may grow.
    game.FellWall(Side::Second, 0);
    CHECK(game.Shown(hud, "Scores/Own") == "10");
    CHECK(game.mode->player1->StatisticsFight.wallEnemyDestroy == 1);
    CHECK(game.mode->player2->StatisticsFight.wallEnemyDestroy == 0);
}

TEST_CASE("when the time is up the colony that has lost less wins, and the level follows") {
    // Damage 120 against 150 means that the first side has lost less and wins. A win raises level
    // 3 to 4 but leaves 9 as it is, a defeat takes 9 to 5 and 1 to 0, and a draw changes nothing.
    const struct {
        float damage1, damage2;
        int levelBefore;
        Verdict verdict;
        const char *end, *bannerShown;
        int levelAfter;
    } rows[] = {{120, 150, 3, Verdict::WIN, "complete", "Won", 4},
                {120, 150, 9, Verdict::WIN, "complete", "Won", 9},
                {150, 120, 9, Verdict::FAIL, "fail", "Lost", 5},
                {150, 120, 1, Verdict::FAIL, "fail", "Lost", 0},
                {150, 150, 3, Verdict::DRAW, "draw", "Drawn", 3}};
    for (const auto& row : rows) {
        TestBattle game;
        The<Settings>().SetInt("Win", row.levelBefore);
        // A clock of one second runs out well within the three seconds played below.
        game.data.timeFight.maxAmount = 1;
        game.Begin();
        game.HitCastle(Side::First, row.damage1);
        game.HitCastle(Side::Second, row.damage2);
        game.Seconds(3);
        CHECK(game.ends == Ends{row.end});
        CHECK(game.mode->verdict == row.verdict);
        CHECK(The<Scene>().Find(row.bannerShown));
        CHECK(The<Scene>().Find(row.verdict == Verdict::DRAW ? "TimeUpEven" : "TimeUp"));
        // Nobody has razed the houses, whoever holds them now.
        for (const auto& house : ObjectCollect::Gets<Building>())
            CHECK_FALSE(house->Transform()->Get<BuildingRenderSettings>()->ruin->ActiveSelf());
        const auto houses = [](Side side) { return ViewBattlefield::Buildings(side).size(); };
        // The loser's houses pass to the winner, so the numbers stay equal only after a draw.
        CHECK((houses(Side::First) == houses(Side::Second)) == (row.verdict == Verdict::DRAW));
        CHECK_FALSE((The<Scene>().Find("HousesTaken") || The<Scene>().Find("HousesLost")));
        CHECK(The<Settings>().GetInt("Win") == row.levelAfter);
        CHECK(The<Settings>().GetFloat("SpeedCollectResourceLastFight") == 2);
        const bool counted =
            The<Settings>().GetText("CircleComplexy_troop1").starts_with(R"({"attackWins":1)");
        // A draw counts here as a defeat does; only the player's win leaves the entry without it.
        CHECK(counted == (row.verdict != Verdict::WIN));
        // The walls that the end switched off do not count.
        CHECK(game.mode->Score(Side::First) == row.damage1);
        CHECK(game.Shown(banner, "Why/Points/Scores/Own") == std::to_string(static_cast<int>(row.damage2)));
    }
}

TEST_CASE(
    "the houses over the field fall from the clock outwards, and the last one is announced once it is hurt") {
    TestBattle game;
    game.Begin();
    // The houses are felled in the order 0, 2, 1, so that the last one left is not the last in the
    // list.
    const auto& houses = game.mode->bazaPlayer2->BuildingsManager->Buildings();
    const auto bar = The<Scene>().Find("EnemyHouses");
    // Spells out the visible signs from left to right as they are listed, with a blank after each.
    const auto shown = [&] {
        std::string row;
        for (const auto& sign : bar->Find("Signs")->Children())
            if (sign.ActiveSelf())
                row += sign.GetInChildren<Image>()->ShownSprite() + " ";
        return row;
    };
    CHECK(shown() == "houseRed houseRed houseRed ");
    houses[0]->Capture(Side::First, 5000);
    CHECK(shown() == "houseFallen houseRed houseRed ");
    // House 2 falls, yet the second sign changes: the signs count fallen houses and do not stand
    // for particular ones.
    houses[2]->Capture(Side::First, 5000);
    CHECK(shown() == "houseFallen houseFallen houseRed ");
    CHECK(!The<Scene>().Find("Alarm"));
    CHECK(!The<Scene>().Find("HouseBarRed(Clone)"));

    // A strike of 10 hurts the house without felling it, which is enough for the alarm, the bar
    // and the bubble.
    houses[1]->Capture(Side::First, 10);
    CHECK(bar->Find("Alarm")->ActiveSelf());
    CHECK(The<Scene>().Find("HouseBarRed(Clone)"));
    CHECK(game.Shown(hud, "Bubble") == "One more house!");
    // Long enough for the bubble to go. The next light strike must not bring it back.
    game.Seconds(3);
    houses[1]->Capture(Side::First, 10);
    CHECK(!The<Scene>().Find("Bubble"));
    houses[1]->Capture(Side::First, 5000);
    CHECK(!The<Scene>().Find("HouseBarRed(Clone)"));
}

TEST_CASE(
    "a hand points at people who wait, unless there are enough for two squads: then it shows the drag") {
    TestBattle game;
    game.Begin();
    const auto& card = game.mode->player1->Builder->Render()->Slots().front();
    const Spot bar = card->Transform();
    game.Drag(bar, bar.pixel - Vec2(150, 0)); // He is no newcomer.
    auto& people = game.mode->player1->People->Counter;
    const float price = game.mode->player1->CostTroop("troop1");
    // The third round returns to the poorer state, to show that the hand changes back as well.
    for (const bool rich : {false, true, false}) {
        // Emptied first, so that the counter holds exactly the wanted number: the price of two
        // squads, or one less.
        people.Decrease(people.Amount.Get());
        people.Increase(rich ? 2 * price : 2 * price - 1);
        game.Seconds(2); // A hand that was about to end does so.
        // Either hint may show for a few frames only, so one sighting in the whole span is enough.
        bool points = false, drags = false;
        // Of these 720 frames the first 480 must pass without the drag being shown.
        for (int frame = 0; frame < 12 * 60; ++frame) {
            game.Frames();
            drags |= card->Transform()->Find("Hint")->Get<Animator>()->StateName() == "show";
            CHECK_FALSE((drags && frame < 8 * 60)); // He may be waiting for the enemy.
            for (const auto& hint : The<Scene>().GetAll<OverlookedHint>())
                points |= hint->GetNode().Get<ClipPlayer>()->IsPlaying();
        }
        CHECK(points == !rich);
        CHECK(drags == rich);
    }
}

TEST_CASE("the points grow in the last minute, when the higher ones turn gold, and a castle's health shows "
          "once it is hit") {
    TestBattle game;
    // Two seconds above the last minute, so the three seconds played below cross into it.
    game.data.timeFight.maxAmount = 62;
    game.Begin();
    const auto castle = game.field->Get<BattleTroopsModeRenderSettings>()->counter2Health;
    CHECK(castle->Text().empty());
    game.HitCastle(Side::Second, 36);
    // The castle begins with 1200, and 1200 - 36 = 1164. Before the hit no number was shown.
    CHECK(castle->Text() == "1164");

    const auto own = The<Scene>().Find("BattleHUD(Clone)")->Find("Scores/Own")->Get<Box>();
    CHECK((own->GetNode().LocalScale().x == 1 && own->overrideStyle.empty()));
    game.Seconds(3);
    // The player leads by 36 to 0, so his points are both larger and golden.
    CHECK((own->GetNode().LocalScale().x > 1.3f && own->overrideStyle == "gold"));
    CHECK(game.Shown(hud, "Bubble") == "Last minute: most points win");
    // Now the enemy has 40 points against 36, and the gold leaves the player's.
    game.HitCastle(Side::First, 40);
    CHECK(own->overrideStyle.empty());
}

TEST_CASE("the banner tells why a side has lost that leads by points; without a word, they take its place") {
    const auto heightOfPoints = [] {
        return The<Scene>().Find("BattleResult(Clone)")->Find("Why/Points")->Position().y;
    };
    // Keeps the height measured with a line of explanation above the points, for the comparison at
    // the end.
    float belowTheLine = 0;
    for (const Side loser : {Side::First, Side::Second}) {
        TestBattle game;
        game.Begin();
        // Gives the later loser the lead by points. 1000 is less than the castle's 1200, so the
        // castle stands and the houses decide.
        game.HitCastle(Opponent(loser), 1000);
        for (const auto& house :
             ObjectCollect::Gets<Building>([&](const Building& each) { return each.BaseSide == loser; }))
            house->Capture(Opponent(loser), 5000);
        game.Seconds(1);
        CHECK(bool(The<Scene>().Find("HousesLost")) == (loser == Side::First));
        CHECK(bool(The<Scene>().Find("HousesTaken")) == (loser == Side::Second));
        belowTheLine = heightOfPoints();
    }

    TestBattle game;
    game.Begin();
    // A fallen castle needs no explanation, so the points move up by 100 into the place of the
    // line.
    game.HitCastle(Side::Second, 5000);
    game.Seconds(1);
    CHECK(heightOfPoints() == Approx(belowTheLine - 100));
}

TEST_CASE("a colony falls with its castle, once, and only the loser's troops die") {
    TestBattle game;
    game.Begin();
    const auto winner = game.Post(Side::First, "troop1", -2.25f, -3);
    const auto loser = game.Post(Side::Second, "troop1", 2.25f, 3);
    game.HitCastle(Side::Second, 5000);
    // One more hit on the fallen castle, and then the fall of the winner's, both after the end.
    // Neither may raise another event.
    game.HitCastle(Side::Second, 1);
    game.HitCastle(Side::First, 5000);
    CHECK(game.ends == Ends{"complete"});
    CHECK(loser->IsDie());
    CHECK(!winner->IsDie());
    CHECK(!winner->IsActive());
    // All three houses of the loser count as destroyed by the winner, though only the castle was
    // hit.
    CHECK(game.mode->player1->StatisticsFight.buildingEnemyDestroy == 3);

    // Leaves time for the surrender to run its course and for the camera to reach its last place.
    game.Seconds(5);
    const auto archers = [&](Side side) { return game.mode->ColonyOf(side).walls.front()->TroopOnWall(); };
    CHECK(archers(Side::First));
    CHECK_FALSE(archers(Side::Second));
    CHECK(ViewBattlefield::Buildings(Side::Second).empty());
    CHECK(Camera::Main()->GetNode().Position() == Near(game.field->Find("ViewOfVictory")->Position()));
    CHECK(!game.CanPress("OpenMenu"));
}

TEST_CASE("militia against nobody break a wall and take the colony, house by house") {
    TestBattle game;
    // Without walls on the player's side, the enemy's squad can go straight for the houses.
    game.setup.spawnDataPlayer1.wallPlaces.clear();
    game.Begin();
    // The two squads walk in different lanes, so they do not meet and each can reach the other's
    // colony.
    REQUIRE(game.mode->player2->BuyTroop("troop1", {2.25f, 0, 3}));
    REQUIRE(game.mode->player1->BuyTroop("troop1", {0.75f, 0, -3}));
    REQUIRE(game.Until([&] { return !game.ends.empty(); }, 120));
    CHECK(game.ends == Ends{"fail"});
    CHECK(game.mode->player1->StatisticsFight.wallEnemyDestroy == 1);
    // The three are the first player's own lost houses, for CountResult counts each side's losses
    // under this name.
    CHECK(game.mode->player1->StatisticsFight.buildingCaptured == 3);
}

TEST_CASE("whoever breaks a wall leaves the defender his place, like a squad before houses without one") {
    TestBattle game;
    game.Begin();
    // One squad has a wall in its way and the other has open ground. Both should halt at the same
    // depth when they turn to the houses.
    const auto breaker = game.Post(Side::Second, "troop2", -2.25f, -1);
    const auto besieger = game.Post(Side::Second, "troop2", 2.25f, -1);
    REQUIRE(game.Until([&] { return breaker->IsCapturing() && besieger->IsCapturing(); }, 60));
    CHECK(breaker->Transform()->Position().z == Approx(besieger->Transform()->Position().z).epsilon(0.02));
    // Lanes 0 and 3 are those of the two squads. The defender must still find room for a squad of
    // his own there.
    for (const size_t lane : {0, 3})
        CHECK_FALSE(ViewBattlefield::IsOccupied({game.mode->player1->View.PlacesSpawnZone1[lane]->Position(),
                                                 TroopsBuider::WalkAreaTroop() / 2.f}));
}

TEST_CASE("the pause menu holds clock, troops and income from its first frame, and takes every touch") {
    TestBattle game;
    game.Begin();
    const auto troop = game.Post(Side::First, "troop1", -2.25f, -3);
    game.Seconds(2);
    const auto waiting = People::Waiting(Side::First);
    REQUIRE(!waiting.empty());
    // Takes clock, march and income together, so that one comparison shows whether anything has
    // moved.
    const auto state = [&] {
        return std::tuple(game.mode->battleTimer->TotalDurationTime(), troop->Transform()->Position().z,
                          People::Waiting(Side::First).size());
    };
    game.Press("OpenMenu");
    // Read straight after the press, so that even progress in the first frames of the pause would
    // show.
    const auto before = state();
    game.Seconds(1);
    // Aims at a waiting person, slightly above the feet. The menu covers the field, so the touch
    // must not gather him.
    game.Click(
        Vec2(Camera::Main()->WorldToScreenPoint(waiting[0]->Transform()->Position() + Math::up * 0.35f)));
    game.Seconds(2);
    CHECK(game.mode->IsPaused());
    CHECK(state() == before);

    game.Press("Continue");
    game.Seconds(2);
    // The clock goes on from where it stood, without making up for the time spent in the menu.
    CHECK(game.mode->battleTimer->TotalDurationTime() == Approx(std::get<0>(before) + 2).epsilon(0.05));
    CHECK(troop->Transform()->Position().z > std::get<1>(before) + 0.5f);
    CHECK(!game.CanPress("Continue"));
}

TEST_CASE("pause twenty times, and the enemy still comes") {
    TestBattle game;
    // A coarser step, which makes the long battle quicker to play.
    game.step = 1.0 / 30;
    game.data.modePlay = ModePlay::PvE;
    game.Begin();
    for (int pauses = 0; pauses < 20; ++pauses) {
        // Twenty rounds of 0.4 seconds leave the enemy about 8 seconds of play in small pieces,
        // and it must still buy troops.
        game.Seconds(0.4);
        game.Press("OpenMenu");
        game.Press("Continue");
    }
    // Both clocks stand still in a pause, so they have to agree at the end.
    CHECK(game.mode->battleTimer->TotalDurationTime() == Approx(The<Clock>().Time()).epsilon(0.01));
    CHECK(game.mode->player2->StatisticsFight.troopsCreate > 0);
}

TEST_CASE("the enemy gathers its people, the faster the higher the level, and the waves set the pace") {
    const auto gatheredAt = [](int level) {
        TestBattle game;
        game.step = 1.0 / 20;
        game.data.modePlay = ModePlay::PvE;
        // Without goals the enemy buys nothing, and with a start of 0 its counter shows just what
        // it has gathered.
        game.data.ai.strategy.goals.clear();
        game.data.player.counterPeopleData.counterData.startAmount = 0;
        // Gives every run the same stored record to start from; the level is set after it.
        StoredDifficulty::RecordBattle(Side::None, 2, 1);
        StoredDifficulty::SetLevel(level);
        game.SetUp();
        const auto rate = [&] { return game.mode->bazaPlayer2->SourcesPeople->SpeedMoneyUp(); };
        // Read before the start, because the waves change the rate as soon as they run.
        const float usualRate = rate();
        game.mode->StartBattle();
        // After 18 seconds the pace is down to 0.8 of the usual, and after 22 it is back.
        game.Seconds(18);
        CHECK(rate() == Approx(0.8f * usualRate));
        const float gathered = game.mode->player2->People->Amount();
        game.Seconds(4);
        CHECK(rate() == Approx(usualRate));
        // The player gathers by hand and nobody touches the screen, so he must have nothing.
        CHECK(game.mode->player1->People->Amount() == 0);
        return gathered;
    };
    const float easy = gatheredAt(0);
    CHECK(easy > 0);
    CHECK(gatheredAt(6) > 1.1f * easy);
}

TEST_CASE("only the enemy of the top level begins with more people than the player") {
    for (const int level : {6, 7}) {
        TestBattle game;
        game.data.modePlay = ModePlay::PvE;
        StoredDifficulty::RecordBattle(Side::None, 2, 1);
        StoredDifficulty::SetLevel(level);
        game.SetUp();
        // At level 6 the enemy may have as many people as the player but not more; at 7 it must
        // have more.
        CHECK((game.mode->player2->People->Amount() > game.mode->player1->People->Amount()) == (level == 7));
    }
}

TEST_CASE("each side fights with its own ranks, and the archers of all walls are the enemy's") {
    TestBattle game;
    game.data.troopsPlayer1 = game.data.troopsPlayer2 = game.Army({"troop3"});
    // Raises one slot of the enemy's troop only, so that the two armies differ although they share
    // a kind.
    game.data.troopsPlayer2[0].attackSide = GroupUnitInfo::Slot{8, 0};
    StoredDifficulty::RecordBattle(Side::None, 2, 1);
    StoredDifficulty::SetLevel(6);
    game.Begin();
    const TroopData own = game.Post(Side::First, "troop3", -2.25f, -3)->Data();
    const TroopData enemy = game.Post(Side::Second, "troop3", 2.25f, 3)->Data();
    // The mass of the missile shows which ranks a troop has been given.
    CHECK(enemy.Missile().mass > own.Missile().mass);
    for (const Side side : {Side::First, Side::Second}) {
        const auto& walls = game.mode->ColonyOf(side).walls;
        // Checked on both sides: even on the player's walls the archers follow the enemy's data.
        // The first wall gives its archer half as much again, the second adds nothing.
        CHECK(walls[0]->TroopOnWall()->Data().Missile().mass == Approx(1.5f * enemy.Missile().mass));
        const TroopData& posted = walls[1]->TroopOnWall()->Data();
        CHECK(posted.Missile().mass == enemy.Missile().mass);
        CHECK(posted.warriorData.warriorControllData.timeReload ==
              enemy.warriorData.warriorControllData.timeReload);
    }
}

TEST_CASE("an enemy that a lesson holds back stays so after a pause") {
    TestBattle game;
    game.data.modePlay = ModePlay::PvE;
    game.Begin();
    game.mode->PauseAI(true);
    // Pausing the game must not undo the hold that PauseAI has put on the opponent.
    game.mode->Pause();
    game.mode->Resume();
    CHECK(!game.mode->player2AI->IsPlaying());
    game.mode->PauseAI(false);
    CHECK(game.mode->player2AI->IsPlaying());
}

TEST_CASE("a surrender is a defeat, also for a listener that tears the battle down") {
    for (const bool tearsDown : {false, true}) {
        TestBattle game;
        game.data.modePlay = ModePlay::PvE;
        game.Begin();
        BattleResult result;
        // Copied at once, because in the second round the battle is gone when the checks are made.
        game.mode->onEnd.Add(game, [&](const BattleResult& end) { result = end; });
        // Destroys the field while Decide is still running, which is why raising this event has to
        // be its last act.
        if (tearsDown)
            game.mode->FailMission.Add(game, [&] { game.Clear(); });
        game.mode->player1->BuyTroop("troop1", {0.75f, 0, -3});
        // The surrender button lies in the pause menu, so the battle ends with its time stopped.
        game.Press("OpenMenu");
        game.Seconds(2);
        game.Press("Surrender");
        game.Seconds(1);
        CHECK(game.ends == Ends{"fail"});
        // The clock must run again whether the battle has been left standing or torn down.
        CHECK(The<Clock>().timeScale == 1);
        CHECK(bool(game.field) != tearsDown);
        CHECK(result.verdict == Verdict::CAPITULATION);
        CHECK(result.player1.troopsCreate == 1);
    }
}

TEST_CASE("battles that are torn down in full swing leave nothing that adds up") {
    TestBattle game;
    game.data.modePlay = ModePlay::EvE;
    game.data.troopsPlayer1 = game.data.troopsPlayer2 = game.Army({"troop1", "troop3", "troop6"});
    // Each round below spawns a field of its own, so the one that came with the fixture has to go
    // first.
    game.field->Destroy();
    const auto leftAfterBattle = [&] {
        game.field = game.Spawn("screens/ModeScene");
        game.Begin();
        // Long enough for both opponents to have troops on the field when everything is torn down.
        game.Seconds(25);
        game.Clear();
        game.Frames(2);
        CHECK(ObjectCollect::Gets().empty());
        BattleTroopsMode::EmptyPools();
        // Gives effects that outlast their battle the time to end before the nodes are counted.
        game.Seconds(5);
        return CountNodes();
    };
    const size_t afterFirst = leftAfterBattle();
    // The first battle may leave things that are kept for good, so the second is measured against
    // it and not against an empty scene.
    CHECK(leftAfterBattle() <= afterFirst);
}

TEST_CASE("bonuses strengthen the castle, gather people and move the places of open lanes, each once") {
    TestBattle game;
    const auto user = The<GameData>().Objects.Registry(Make<GachaUser>());
    user->Heroes().AddOrUpgrade("heroBlacksmith");
    game.setup.bonusesPlayer1.value = {BonusType::AutoRecruit, BonusType::Castle50, BonusType::AddSpawn};
    game.Begin();
    const auto depths = [&] {
        std::vector<float> all;
        for (const auto& place : game.mode->player1->View.PlacesSpawnZone1)
            all.push_back(place->Position().z);
        return all;
    };
    // The hero lifts both castles by half and the bonus lifts the player's once more: 1.5 * 1.5 =
    // 2.25 times the start against 1.5 times.
    CHECK(game.Castle(Side::First).Health->Amount.Get() ==
          game.Castle(Side::Second).Health->Amount.Get() * 1.5f);
    // The blacksmith works on both castles.
    CHECK(game.Castle(Side::Second).Health->Amount.Get() ==
          game.data.colonyData.colonyDefaultHealth.startAmount * 1.5f);
    // Lanes 2 and 3 have no wall, so their places move at the start: -3.07 - 1.9 = -4.97.
    CHECK(depths() == std::vector{-3.07f, -3.07f, -4.97f, -4.97f});
    // Only the lane of the fallen wall follows. The places that have moved before must stay where
    // they are.
    game.FellWall(Side::First, 1);
    CHECK(depths() == std::vector{-3.07f, -4.97f, -4.97f, -4.97f});

    // They gather until the counter is full, and then nobody comes out until something is spent.
    const Counter& people = game.mode->player1->People->Counter;
    REQUIRE(game.Until([&] { return people.Amount01() == 1; }, 60));
    // By now the count should have settled, so five further seconds must not change it.
    game.Seconds(15);
    const int taken = game.mode->player1->CollectorPeople->TotalTakedResource;
    game.Seconds(5);
    CHECK(game.mode->player1->CollectorPeople->TotalTakedResource == taken);
    // Buying brings the counter below its maximum, which lets people out of the houses again.
    game.mode->player1->BuyTroop("troop1", {-2.25f, 0, -3});
    game.Seconds(5);
    CHECK(game.mode->player1->CollectorPeople->TotalTakedResource > taken);
}

TEST_CASE("a field without what a battle needs is refused by name, and nothing is put up") {
    // Takes away one thing for each check: the camera's area, a colony's place, a castle and a
    // zone.
    for (const char* missing : {"AreaForCamera(S)", "ColonyPlace2", "Castle1", "FieldZone2(Special)"}) {
        TestBattle game;
        game.field->Find(missing)->Destroy();
        // Counted after the removal, so that any difference comes from SetUp alone.
        const size_t nodes = CountNodes();
        CHECK_THROWS_WITH_AS(game.SetUp(), doctest::Contains("The battlefield lacks"), Absent);
        CHECK(CountNodes() == nodes);
    }
}

TEST_CASE("a colony builds one wall on a place, and none where it lacks the place or the kind") {
    TestBattle game;
    // Only the first entry can be built: place 1 is then taken, place 9 does not exist, and the
    // kind of the last is unknown, which logs the one error expected below.
    game.setup.spawnDataPlayer1.wallPlaces = {{1, "wall1"}, {1, "wall2"}, {9, "wall1"}, {3, "moat"}};
    game.SetUp();
    CHECK(TakeErrors("moat") == 1);
    auto& colony = *game.mode->bazaPlayer1;
    REQUIRE(colony.walls.size() == 1);
    CHECK(colony.walls[0]->NameKey == "wall1");

    // Unlike a second entry in the setup, a later call replaces the wall on a place already taken.
    colony.AddWall(1, "wall5");
    colony.AddWall(4, "wall2");
    // Lets the replaced wall disappear before the list is examined.
    game.Frames(2);
    REQUIRE(colony.walls.size() == 2);
    CHECK(colony.walls[0]->NameKey == "wall5");
    CHECK(colony.walls[0]->Transform()->ActiveInHierarchy());
    CHECK(colony.BuildingPlaces.back().numePlace == 4);
}

TEST_CASE("the tower battle raises the towers of one variant") {
    TestBattle game;
    game.setup.mode = ModeBattle::RotateTowerCannon;
    // The field has no variants yet. As a refused battle puts nothing up, the same game can be set
    // up again below.
    CHECK_THROWS_AS(game.SetUp(), Absent);

    const auto tower = [&] { return game.Build(R"({ "from": "guns/Tower", "active": false })", game.field); };
    const auto variants = game.field->Add<VariantBattlefield>();
    // Two variants with two inactive towers each. Two towers in the end, and a difference between
    // the variants, show that exactly one was raised.
    variants->fields = {{{tower(), tower()}}, {{tower(), tower()}}};
    game.SetUp();
    CHECK(ViewBattlefield::Towers().size() == 2);
    CHECK(variants->fields[0].objects[1]->ActiveSelf() != variants->fields[1].objects[1]->ActiveSelf());
}
