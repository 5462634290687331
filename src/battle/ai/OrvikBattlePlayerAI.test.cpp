/*
 * Plays the opponent in a battle where no troop walks, and checks what it buys, where and when.
 * `Rival` prepares cards, people and goals, begins the battle, records purchases in `bought` and
 * then makes the AI. Only `Play` starts it, so the lookups can also be tested on an AI that stands
 * idle. The tests post troops by side, kind, x and z, and the four lanes lie at x -2.25, -0.75,
 * 0.75 and 2.25.
 */
#include "battle/ai/OrvikBattlePlayerAI.h"

#include "testing/TestBattle.h"

#include <doctest/doctest.h>

namespace {

using Kinds = std::vector<std::string>;
using enum Strategy::Goal::TypeGoal;

/// The machine plays the red side with these cards and people, and earns nothing. No troop moves.
struct Rival : TestBattle {
    Kinds bought;
    Owned<OrvikBattlePlayerAI> ai;

    // The default goal has no main task, so its stage never ends and purchases can come from the
    // defence alone.
    Rival(const Kinds& cards, float people, std::vector<Strategy::Goal> goals = {{.type = None}}) {
        data.troopsPlayer2 = Army(cards);
        data.player.counterPeopleData.counterData = {.startAmount = people, .maxAmount = 2000};
        data.colonyData.sourcePeopleData.countResourceSpawnPerSecond = 0;
        setup.spawnDataPlayer2.wallPlaces.clear();
        for (const auto& kind : TroopKind::Ids()) {
            TroopData standing = *data.troops.GetData(kind);
            // `maxDeltaMove` is the lowest speed of a moving troop, so zeroing `speedMove` alone
            // could leave the squads creeping.
            standing.engineData.speedMove = standing.engineData.maxDeltaMove = 0;
            data.troops.SetData(kind, standing);
        }
        Begin();
        mode->player2->onBuyShip.Add(*this, [this](const std::string& kind) { bought.push_back(kind); });
        ai = Make<OrvikBattlePlayerAI>(BattlePlayerAIData{{std::move(goals)}}, mode->player2);
    }

    void Play(double seconds) {
        ai->Start();
        Seconds(seconds);
    }

    float LaneOfLast() const {
        return ViewBattlefield::Troops(Side::Second).back()->Transform()->Position().x;
    }
};

} // namespace

TEST_CASE("the opponent waits and attacks by its goals, round after round, until it is stopped") {
    Rival game({"troop5", "troop6", "troop4"}, 2000, {{"", WaitSecond, 6, 6}, {"", BuildTroop, 2, 2}});
    game.Play(6.5);
    // The lead-in of 0.7 and the wait of 6 put the first purchase at 6.7 seconds at the earliest.
    CHECK(game.bought.empty());
    REQUIRE(game.Until([&] { return game.bought.size() == 2; }, 5));
    // After its last purchase the attack still pauses for 0.8 seconds, and the new round waits 6
    // again, so nothing can follow within these 6.
    game.Seconds(6);
    CHECK(game.bought.size() == 2);
    REQUIRE(game.Until([&] { return game.bought.size() == 3; }, 5));
    game.ai->Stop();
    game.Seconds(5);
    CHECK(game.bought.size() == 3);
}

TEST_CASE("a purchase that is refused does not count as a troop sent") {
    Rival game({"troop5"}, 0, {{"", BuildTroop, 1, 1}, {.type = None}});
    Counter& people = game.mode->player2->People->Counter;
    // Leaves the counter 0.8 short of the price. If a refusal counted, the goal's single troop
    // would be used up in the first 8 seconds, and the 500 people added later would meet only the
    // `None` goal.
    people.Increase(game.mode->player2->CostTroop("troop5") - 0.8f);
    game.Play(8);
    CHECK(game.bought.empty());
    people.Increase(500);
    game.Seconds(8);
    CHECK(game.bought == Kinds{"troop5"});
}

TEST_CASE("a stage looks for threats before its first attack") {
    // The attacker is drawn by chance, and a draw of a kind without a card buys nothing anyway.
    // One pass could therefore succeed by luck; eight passes vary the draw.
    for (int attempt = 0; attempt < 8; ++attempt) {
        // Against archers this hand has no answer, so whatever it buys is an attack.
        Rival game({"troop5"}, 2000, {{"", BuildTroop, 1, 1}});
        game.Post(Side::First, "troop3", 0.75f, 1);
        game.Frames(attempt); // another frame, another draw
        game.Play(1);
        CHECK(game.bought.empty());
    }
}

TEST_CASE("an opponent that skips its attacks still defends, in the lane of the enemy") {
    Rival game({"troop1"}, 2000, {{"", BuildTroop, 5, 5}});
    // Parks the main task, so the purchases below are answers of the defence.
    game.ai->AttackEnemySkip = true;
    game.Play(5);
    CHECK(game.bought.empty());
    game.Post(Side::First, "troop2", -0.75f, 0.5f);
    game.Seconds(2);
    CHECK(game.bought.empty());
    game.Post(Side::First, "troop1", 2.25f, 1);
    game.Seconds(4);
    CHECK(game.bought == Kinds{"troop1"});
    CHECK(game.LaneOfLast() == doctest::Approx(2.25));
    CHECK(game.ai->TroopThreateningMyBase().empty());
}

TEST_CASE("the opponent's first answer depends on the enemy's kind and on how far it has come") {
    // The rows with `troop1` as the enemy straddle the 50 people below which the defence only
    // waits: 55 buys, 49.9 does not. Those with `troop6` show the distance at work, as the hand
    // that answers it at z 1 has nothing for it at 2.6.
    const struct {
        const char* enemy;
        float z;
        Kinds cards;
        float people;
        std::string answer;
    } rows[] = {{"troop4", 1, {"troop1", "troop4", "troop5"}, 200, "troop5"},
                {"troop3", 1, {"troop2", "troop3", "troop4"}, 200, "troop4"},
                {"troop1", 1, {"troop1", "troop2", "troop4"}, 55, "troop1"},
                {"troop1", 1, {"troop1"}, 49.9f, ""},
                {"troop6", 1, {"troop1", "troop2"}, 200, "troop1"},
                {"troop6", 2.6f, {"troop1", "troop2"}, 200, ""},
                {"troop6", 2.6f, {"troop1", "troop3"}, 200, "troop3"}};
    for (const auto& row : rows) {
        INFO(std::string(row.enemy), " at ", row.z);
        Rival game(row.cards, row.people);
        game.Post(Side::First, row.enemy, 0.75f, row.z);
        // The lead-in takes 0.7 of this, which leaves 0.5 seconds for a first sweep whose looks
        // last 0.1 or 0.2 each.
        game.Play(1.2);
        CHECK((game.bought.empty() ? "" : game.bought.front()) == row.answer);
    }
}

TEST_CASE("the opponent takes the nearest place that has room for a whole troop") {
    Rival game({"troop1"}, 0);
    const auto nearest = [&] {
        return game.ai->FindFreePositionForRespawn({2, 0, 3}, OrvikBattlePlayer::WalkTroop("troop1"));
    };
    // The wanted x is 2, so 2.25 is 0.25 away and 0.75 is 1.25 away; the second is taken only once
    // the first has no room.
    CHECK(nearest()->x == 2.25f);
    game.Post(Side::Second, "troop1", 2.25f, 2.3f);
    CHECK(nearest()->x == 0.75f);
    for (const float x : {-2.25f, -0.75f, 0.75f})
        game.Post(Side::Second, "troop1", x, 3);
    CHECK(!nearest());
}

TEST_CASE("the opponent knows its open lanes, the order of its places, and who lacks archers") {
    Rival game({"troop1", "troop3", "troop4"}, 0);
    const auto open = [&] {
        return game.ai->FindEmptyZoneForAttack({2, 0, 3}, OrvikBattlePlayer::WalkTroop("troop1"))->x;
    };
    CHECK(open() == 2.25f);
    // An enemy closes its lane even from z -3, while an own squad closes a place only by taking up
    // its room.
    game.Post(Side::First, "troop1", 2.25f, -3);
    CHECK(open() == 0.75f);
    game.Post(Side::Second, "troop1", 0.75f, 3);
    CHECK(open() == -0.75f);

    game.Post(Side::Second, "troop4", -2.25f, 3);
    // Two own squads stand there, at 0.75 and -2.25, but only the one at 0.75 asks for support,
    // which the archers posted next give it.
    CHECK(game.ai->FindTroopsForArcherSupport().size() == 1);
    game.Post(Side::Second, "troop3", 0.75f, 1);
    CHECK(game.ai->FindTroopsForArcherSupport().empty());

    std::vector<float> round;
    // The start at 0 lies between the lanes and leads to the first place; with four places the
    // fifth step comes back to it.
    for (Vec3 point{0}; round.size() < 5;)
        round.push_back((point = *game.ai->NextPointForRespawn(point)).x);
    CHECK(round.front() == round.back());
    CHECK(std::set(round.begin(), round.end()).size() == 4);
}
