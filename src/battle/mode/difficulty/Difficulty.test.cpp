/*
 * Checks how the stored results of earlier battles, the lesson, the player's wins and the heroes
 * shape the numbers that each side takes into battle. The cases store a history first, then read
 * the difficulty and prepare a side from it, and compare its troops with the common table in
 * game.data. That order matters, since reading the difficulty also changes what is stored. The
 * last case needs no battle and feeds the waves with plain numbers.
 */
#include "battle/ai/OrvikBattlePlayerAI.h"
#include "battle/mode/difficulty/SidePreparation.h"
#include "battle/mode/difficulty/StoredDifficulty.h"
#include "battle/mode/difficulty/Waves.h"
#include "platform/storage/Settings.h"
#include "player/GameData.h"
#include "player/cards/GachaUser.h"
#include "player/fights/BattleCircle.h"
#include "testing/TestBattle.h"

#include <doctest/doctest.h>

namespace {

using doctest::Approx;

// The reference is good while the side lives. With a side that is a temporary, take the number out
// within the same expression, as the cases below do.
const TroopData& MilitiaOf(const OrvikBattlePlayerData& side) {
    return *side.builderData.sourceData.GetData("troop1");
}

float MissileOf(const OrvikBattlePlayerData& side, const char* kind) {
    return side.builderData.sourceData.GetData(kind)->Missile().mass;
}

} // namespace

TEST_CASE("the first lesson helps the player and hobbles the enemy, in their own copies of the numbers") {
    TestBattle game;
    // Starts away from 0, so that the last check of this case can show that the lesson has put it
    // back.
    The<Settings>().SetInt("Win", 5);
    game.data.modePlay = ModePlay::PvE;
    game.lesson = 1;
    // A copy made before SetUp, so it keeps the untouched numbers even if the set-up were to write
    // into the table.
    const TroopData base = *game.data.troops.GetData("troop1");
    game.SetUp();

    const auto &own = MilitiaOf(game.mode->player1->Data()), &enemy = MilitiaOf(game.mode->player2->Data());
    CHECK(own.engineData.speedMove == Approx(base.engineData.speedMove * 1.4));
    CHECK(own.capturerData.disasterData.damage == base.capturerData.disasterData.damage * 2);
    CHECK(enemy.engineData.speedMove == Approx(base.engineData.speedMove * 0.5));
    CHECK(enemy.healthData.startAmount == base.healthData.startAmount / 2);
    // The standard table must be unchanged, or one lesson would leak into later battles.
    CHECK(ToJson(*SourceTroopsData::Standard().GetData("troop1")) == ToJson(base));
    CHECK(game.mode->player2AI->AttackEnemySkip);
    CHECK(game.mode->player2->View.PlacesSpawnZone2.size() == 2);
    CHECK(game.mode->player2->View.PlacesSpawnZone2[1]->name == "Place3Player2(Special)");
    CHECK(The<Settings>().GetInt("Win") == 0);
}

TEST_CASE("the enemy gathers by the stored level and the player's pace, unless the player was away") {
    const struct {
        int wins, level;
        double daysAway;
        // The last two are multiples of the common militia's numbers; damage also applies to the
        // mass of the missiles. The first row stores level 5 and yet expects the 2.2 and 0.3 of
        // the last row, which stores 0, because a player with 2 wins has the level reset. An
        // absence of 2 days brings interval 2 in place of the recorded 1.5, while 1.9 days does
        // not.
        float factor, interval, capture, damage;
    } rows[] = {{2, 5, 0, 2.2f, 1.5f, 0.5f, 0.3f}, {2, 5, 2, 1.6f, 2, 0.5f, 1},
                {3, 5, 1.9, 1.2f, 1.5f, 1, 1},     {5, 6, 0, 1, 1.5f, 0.6f, 1},
                {9, 7, 0, 1, 1.5f, 0.95f, 1},      {10, 0, 0, 2.2f, 1.5f, 1, 0.3f}};
    TestBattle game;
    game.data.modePlay = ModePlay::PvE;
    const TroopData militia = *game.data.troops.GetData("troop1");
    for (const auto& row : rows) {
        // Recorded anew in each row, as the reading before may have used up the interval and the
        // clock has moved on.
        StoredDifficulty::RecordBattle(Side::None, 1.5f, 1);
        StoredDifficulty::SetLevel(row.level);
        // Moved after the recording, so that the days away count from this row's battle.
        The<Clock>().SetUtc(The<Clock>().UtcNow() + TimeSpan::FromDays(row.daysAway));
        game.wins = row.wins;
        const auto enemy = SidePreparation::ForEnemy(game.data, game.ReadDifficulty());
        CHECK(enemy.collectPeople.precent01CollectPeople == Approx(row.factor));
        CHECK(enemy.collectPeople.IntervalTakeResource == row.interval);
        CHECK(MilitiaOf(enemy).capturerData.disasterData.damage ==
              Approx(militia.capturerData.disasterData.damage * row.capture));
        CHECK(MilitiaOf(enemy).Melee().damage == Approx(militia.Melee().damage * row.damage));
        for (const char* kind : {"troop3", "troop6"})
            CHECK(MissileOf(enemy, kind) ==
                  Approx(game.data.troops.GetData(kind)->Missile().mass * row.damage));
    }

    // A very slow interval is handed out once and then forgotten: 5 the first time, the usual 2
    // after that.
    The<Settings>().SetFloat("SpeedCollectResourceLastFight", 5);
    CHECK(StoredDifficulty::TakeEnemyInterval() == 5);
    CHECK(StoredDifficulty::TakeEnemyInterval() == 2);
}

TEST_CASE("the enemy grows weaker with each defeat in a row, until the next win") {
    TestBattle game;
    game.data.modePlay = ModePlay::PvE;
    game.wins = 10;
    // Records one verdict, then prepares the enemy from a fresh reading. The callback returns the
    // step as it came, so the step does not blur the effect of the defeats.
    const auto damageAfter = [&](Verdict verdict) {
        BattleCircle::Record(verdict, [](int step) { return step; });
        return MilitiaOf(SidePreparation::ForEnemy(game.data, game.ReadDifficulty())).Melee().damage;
    };
    const float damage = damageAfter(Verdict::WIN);
    // One defeat changes nothing yet; the weakening starts with the second in a row, and a draw
    // counts as one.
    CHECK(damageAfter(Verdict::FAIL) == damage);
    const float second = damageAfter(Verdict::DRAW), third = damageAfter(Verdict::FAIL);
    CHECK(second < damage);
    CHECK(third < second);
    // A battle that was given up neither adds to the row of defeats nor ends it, so the damage
    // stays at the third value.
    BattleCircle::Record(Verdict::CAPITULATION, {}, true);
    CHECK(MilitiaOf(SidePreparation::ForEnemy(game.data, game.ReadDifficulty())).Melee().damage == third);
    CHECK(damageAfter(Verdict::WIN) == damage);
}

TEST_CASE("an enemy who is to hit softly does not soften the archers on the walls") {
    TestBattle game;
    game.data.modePlay = ModePlay::PvE;
    StoredDifficulty::RecordBattle(Side::None, 2, 1);
    StoredDifficulty::SetLevel(0);
    game.Begin();
    const float arrow = game.data.troops.GetData("troop3")->Missile().mass;
    // Shows first that the enemy's archers in the field are softened; without that, the check on
    // the walls would prove nothing.
    CHECK(MissileOf(game.mode->player2->Data(), "troop3") < arrow);
    for (const Side side : {Side::First, Side::Second})
        CHECK(game.mode->ColonyOf(side).walls[1]->TroopOnWall()->Data().Missile().mass == arrow);
}

TEST_CASE("a hero at work fights for the enemy only and stays at work; one sent to battle fights") {
    TestBattle game;
    const auto user = The<GameData>().Objects.Registry(Make<GachaUser>());
    user->Heroes().AddOrUpgrade("heroGeneral");
    const auto general = user->Heroes().Get("heroGeneral");
    // A hero at the mill leaves the player's militia as it was but raises the enemy's by 1.3.
    general->Place = HeroPlace::Mill;
    const float base = game.data.troops.GetData("troop1")->Melee().damage;
    CHECK(MilitiaOf(SidePreparation::ForPlayer(game.data, game.ReadDifficulty())).Melee().damage == base);
    CHECK(MilitiaOf(SidePreparation::ForEnemy(game.data, game.ReadDifficulty())).Melee().damage ==
          Approx(base * 1.3));
    // Preparing the enemy must not move the player's own hero, whose place is checked again here.
    CHECK(general->Place == HeroPlace::Mill);

    general->Place = HeroPlace::Battle;
    CHECK(MilitiaOf(SidePreparation::ForPlayer(game.data, game.ReadDifficulty())).Melee().damage ==
          Approx(base * 1.3));
}

TEST_CASE("of the enemy's four heroes one stays out of the battle") {
    TestBattle game;
    const auto user = The<GameData>().Objects.Registry(Make<GachaUser>());
    for (const char* hero : {"heroGeneral", "heroBlacksmith", "heroHunter", "heroRobin"})
        user->Heroes().AddOrUpgrade(hero);
    std::set<float> damages;
    // Who stays out is drawn anew each time. If the four are equally likely, the chance that 40
    // draws never leave out one given hero is 0.75 to the power of 40, about 1 in 100000.
    for (int draw = 0; draw < 40; ++draw)
        damages.insert(MilitiaOf(SidePreparation::ForEnemy(game.data, game.ReadDifficulty())).Melee().damage);
    // Two values, since the militia's damage depends on whether the one hero who raises it takes
    // part.
    CHECK(damages.size() == 2);
}

TEST_CASE("the waves slow an enemy that is ahead, hurry one that is behind, and break a deadlock") {
    const Waves waves(2, 10);
    // A lower factor means a quicker enemy, whose colony is the second one. Down from 4 to 3 it
    // gets 1.7 - 0.025 = 1.675, and at {2, 2} it gets 1.65. From 1.41 the same step of 0.05 would
    // lead to 1.36, but the result stops at 1.4; on the way up, 1.99 stops at 2. Late in the
    // battle the factor jumps instead: to 1.4 at second 150 for an enemy that is behind, and to
    // 2.1 at second 170 when both are equal.
    const struct {
        float factor, elapsed;
        Waves::Colony first, second;
        float next;
    } rows[] = {{1.7f, 50, {4, 0}, {4, 0}, 1.7f},  {1.7f, 50, {4, 0}, {3, 0}, 1.675f},
                {1.7f, 50, {4, 0}, {2, 2}, 1.65f}, {1.41f, 50, {4, 0}, {2, 2}, 1.4f},
                {1.7f, 50, {3, 0}, {4, 0}, 1.71f}, {1.7f, 50, {0, 0}, {4, 0}, 1.725f},
                {1.99f, 50, {0, 2}, {4, 0}, 2},    {1.7f, 150, {4, 0}, {2, 2}, 1.4f},
                {1.7f, 170, {4, 0}, {4, 0}, 2.1f}};
    for (const auto& row : rows)
        CHECK(waves.NextFactor(row.factor, row.elapsed, row.first, row.second) == Approx(row.next));

    float rate = 10;
    std::map<int, float> rates;
    // Each rate is worked out from the one before, so the seconds have to be run through in order
    // and none may be skipped.
    for (int second = 1; second < 180; ++second)
        rates[second] = rate = waves.NextRate(rate, static_cast<float>(second));
    // Samples from both sides of the changes: 8 up to second 19, 10 from 21 to 99, and 8.5 near
    // the end.
    CHECK(std::vector{rates[2], rates[19], rates[21], rates[99], rates[179]} ==
          std::vector{8.f, 8.f, 10.f, 10.f, 8.5f});
}
