/*
 * Plays small sea battles and checks the bot in layers: what a lookout sees, which answer a choice
 * gives, how a wave picks its ship and lane, and at last the running bot. A case sets up a fleet,
 * posts ships at an x and a z, then asks at once or lets some seconds pass. Where dice are thrown,
 * a check gathers many draws, allows a margin or is arranged so that the roll does not matter.
 */
#include "naval/combat/bot/BattlePlayerAI.h"

#include "battle/mode/pickups/SourceBattleBonus.h"
#include "battle/troops/towers/RotateCannonTower.h"
#include "engine/scene/Templates.h"
#include "naval/combat/bot/AttackWave.h"
#include "testing/TestSeaBattle.h"

#include <doctest/doctest.h>
#include <set>

using namespace Tessaron;

namespace {

using Kinds = std::vector<std::string>;

/// The second side has these kinds, a full island and careful habits; its bot is not started.
struct BotGame : TestSeaBattle {
    // A lookout needs its player, which is taken from the mode once the battle has begun, so this
    // starts empty.
    std::optional<Lookout> lookout;
    Temperament habits = Temperament::Draw(50'000, The<Random>());

    explicit BotGame(const Kinds& kinds) {
        data.shipsPlayer2 = Fleet(kinds);
        Begin();
        SetPeople(Side::Second, 250);
        lookout.emplace(mode->player2);
        habits.tacticShips = 1;
        habits.frigCondition.ignoreColonyCannonOnWay = habits.linkorCondition.ignoreColonyCannonOnWay = false;
        habits.occupierCondition.ignoreEmptyAreaForAttack = habits.shunCondition.ignoreEmptyAreaForAttack =
            false;
    }

    /// All kinds with which it may answer the ship.
    std::set<std::string> AnswersTo(const Ref<IShip>& threat) {
        std::set<std::string> kinds;
        // One call shows one roll of the dice. The rarest answer expected below, a shun against a
        // shun, comes about one time in ten, so 100 draws miss it roughly once in 38,000 runs.
        for (int i = 0; i < 100; ++i) {
            const auto answer =
                DefenceChoice{*mode->player2, *lookout, habits, The<Random>(), threat}.Choose();
            kinds.insert(answer ? answer->kind : "nothing");
        }
        return kinds;
    }

    std::string AttackerAt(float x) {
        return AttackWave(mode->player2, habits, x).ChooseKind().value_or("nothing");
    }
};

} // namespace

TEST_CASE("the band of carelessness falls with the rank, but for the round figures") {
    // 2000 gives 10 although 1999 gives 40 and 2001 gives 35, so it is a single exception and not
    // the border of a band.
    const std::pair<int, int> bands[] = {{1999, 40},   {2000, 10},  {2001, 35}, {7999, 25},
                                         {20'000, 10}, {40'000, 4}, {40'001, 2}};
    for (const auto& [rank, band] : bands)
        CHECK(Temperament::BandOf(rank) == band);
}

TEST_CASE("an enemy in the own half is a threat until a ship that can stop it is in its lane") {
    struct Row {
        const char* guard;
        float x;
        bool covered;
    };
    BotGame game({"shun"});
    game.Post(Side::First, "frig", -4, 0.5f);
    CHECK(game.lookout->ShipDangerousMyBeach().empty());
    game.Post(Side::First, "frig", 0, 1);
    // The places bracket the two reaches: 1 and 2.1 lie on either side of 2.05 for the boarding,
    // 0.2 and 0.35 on either side of 0.3 for the ram. A shun belongs to neither group, so even
    // straight ahead of the enemy it covers nothing.
    for (const Row& row : {Row{"boarding", 1, true},
                           {"boarding", 2.1f, false},
                           {"ram", 0.2f, true},
                           {"ram", 0.35f, false},
                           {"shun", 0, false}}) {
        const auto guard = game.Post(Side::Second, row.guard, row.x, 5);
        CHECK(game.lookout->ShipDangerousMyBeach().empty() == row.covered);
        // A guard left on the sea would still cover the lane in the next row.
        guard->Deactivate();
    }
}

TEST_CASE("each kind of threat has its answers") {
    struct Row {
        Kinds fleet;
        const char* threat;
        float z;
        std::set<std::string> answers;
    };
    // The first two rows differ only in z. With 250 people an occupier is met only when it is less
    // than 2.5 from the middle of the beach, so that middle lies between 4.5 and 5.5. The mortar
    // is met at 2 all the same, since its kind alone makes it dangerous.
    const Row rows[] = {
        {{"shun", "pyro", "ram"}, "occupier", 2, {"nothing"}},
        {{"shun", "pyro", "ram"}, "occupier", 3, {"pyro", "ram"}},
        {{"shun", "pyro", "ram"}, "corvette", 3, {"pyro", "shun"}},
        {{"shun", "kamikaze", "frig"}, "mortar", 2, {"kamikaze"}},
        {{"shun", "kamikaze", "frig"}, "frig", 2, {"frig", "kamikaze"}},
        {{"shun", "kamikaze", "mortar"}, "linkor", 2, {"shun"}},
        {{"shun", "boarding", "linkor"}, "shun", 2, {"boarding", "linkor", "shun"}},
    };
    for (const Row& row : rows) {
        BotGame game(row.fleet);
        CAPTURE(row.threat);
        CHECK(game.AnswersTo(game.Post(Side::First, row.threat, 0, row.z)) == row.answers);
    }
}

TEST_CASE("a crowd that nobody faces draws a kamikaze") {
    BotGame game({"shun", "kamikaze", "frig"});
    const auto leader = game.Post(Side::First, "shun", 0, 2);
    // Two others within 2.7 of the leader are a crowd for the call that is given a ship. The call
    // without one wants three within 3, and gets them with the ship at z 0, which is 2 away.
    game.Post(Side::First, "shun", 1, 2);
    game.Post(Side::First, "shun", -1, 2);
    CHECK(game.AnswersTo(leader) == std::set<std::string>{"kamikaze"});
    CHECK(!game.lookout->GetShipForBombing());
    game.Post(Side::First, "shun", 0, 0);
    CHECK(game.lookout->GetShipForBombing() == leader);
    game.Post(Side::Second, "shun", 1.5f, 5);
    CHECK(!game.lookout->GetShipForBombing(leader));
}

TEST_CASE("gun ships go for cannons, capture ships for an empty coast, and a repair boat follows") {
    BotGame game({"occupier", "remtoksmall", "frig"});
    CHECK(game.AttackerAt(1.6f) == "frig");
    CHECK(game.AttackerAt(0) == "occupier");
    game.habits.tacticShips = 0;
    CHECK(game.AttackerAt(0) == "nothing");
    game.habits.tacticShips = 2;
    CHECK(game.AttackerAt(1.6f) == "nothing");

    game.habits.tacticShips = 0;
    game.Post(Side::Second, "frig", -3, 4);
    // The wave is asked for a lane at 1.6, but the repair boat goes where the frig lies, so the
    // lane moves to -3.
    AttackWave wave(game.mode->player2, game.habits, 1.6f);
    CHECK(wave.ChooseKind() == "remtoksmall");
    CHECK(wave.LaunchX() == -3);
}

TEST_CASE("a wave has its size, and waits while the beach is in danger") {
    BotGame game({"occupier"});
    for (const auto& cannon : game.mode->bazaPlayer1->cannons)
        cannon->Deactivate();
    using Goal = Strategy::Goal;
    const auto bot = Make<BattlePlayerAI>(
        BattlePlayerAIData{{{{"Wave", Goal::TypeGoal::BuildTroop, 2, 3}, {"Rest", Goal::TypeGoal::None}}}},
        game.mode->player2);
    bot->habits = game.habits;
    bot->habits.occupierCondition.ignoreEmptyAreaForAttack = true;
    // No defence answer ever names an occupier, the only kind in this fleet, so both counts below
    // speak of the wave alone.
    const auto threat = game.Post(Side::First, "ironclad", 3, 0.8f);
    bot->Start();
    game.Seconds(3);
    CHECK(game.mode->BuiltBy(Side::Second) == 0);
    threat->Deactivate();
    game.Seconds(9);
    CHECK(game.mode->BuiltBy(Side::Second) == 2);
}

TEST_CASE("the running bot launches a defender beside a threat, but not with fewer than 50 people") {
    for (const float people : {49.f, 250.f}) {
        // With no frig, linkor or ram in its fleet the bot closes in on the gun ship whatever it
        // rolls, and the kamikaze is the one kind it has for that.
        BotGame game({"kamikaze"});
        // New people could otherwise lift the 49 over the limit while the battle runs.
        game.mode->bazaPlayer2->SourcesPeople->StopSpawnGenerator();
        game.SetPeople(Side::Second, people);
        const auto bot = Make<BattlePlayerAI>(BattlePlayerAIData{{{{"Rest"}}}}, game.mode->player2);
        game.Post(Side::First, "frig", 3, 1);
        bot->Start();
        game.Seconds(2);
        const auto own = game.lookout->Own();
        REQUIRE(own.size() == (people < 50 ? 0 : 1));
        if (!own.empty())
            CHECK(std::abs(Lookout::PlaceOf(own[0]).x - 3) < 0.5f);
    }
}

TEST_CASE("a wave sails round a turret, and no ship is launched where that aims or is about to") {
    TestSeaBattle game("naval/Mode2Scene");
    game.Begin();
    const auto model = game.sea->Find("Middle");
    model->SetActive(true);
    const auto turret = Make<RotateCannonTower>(1, model, game.data.towerData);
    turret->Activate(Side::None);
    // The rows below hold for a clockwise turn only, because the side that is swept next depends
    // on it.
    REQUIRE(turret->IsClockDirRotate());

    const auto laneFor = [&](float x) { return AttackWave(game.mode->player2, {}, x).LaunchX(); };
    CHECK(laneFor(-0.5f) == doctest::Approx(1.6f));
    CHECK(laneFor(-1.2f) == -1.2f);

    // Counted from a turret at the origin, z 5 and 6 bracket the reach of 5.5. At 270 degrees the
    // turret faces negative x and turns up through that side, so a point at x -1 counts and one at
    // x 1 does not.
    const struct {
        float facing, x, z;
        bool swept;
    } rows[] = {{10, 0, 5, true},   {10, 0, 6, false},  {10, 4, 3, true},  {10, 5, 1, false},
                {170, 0, 5, false}, {270, -1, 5, true}, {270, 1, 5, false}};
    for (const auto& row : rows) {
        INFO(row.facing, " at ", row.x, " ", row.z);
        turret->Transform()->SetRotation(Math::AngleAxis(row.facing, Math::up));
        CHECK(Lookout::IsZoneTower({row.x, 0, row.z}) == row.swept);
    }
}

TEST_CASE("asked to, the bot sends one ship after a pickup") {
    BotGame game({"shun", "ram"});
    const auto point = Node::Create("Point");
    point->SetPosition({3, 0, 0});
    const auto source = Make<SourceBattleBonus>(
        point, SourceBattleBonusData{.bonusData = {.timeLife = 60}, .immortalityPerkData = {{}}},
        std::vector{The<Templates>().Get("ships/crates/Defense")});
    const float x = source->Spawn()->Transform()->Position().x;

    const auto bot = Make<BattlePlayerAI>(BattlePlayerAIData{}, game.mode->player2);
    // The bot itself is not started, so the ship counted below can come only from this task.
    const Task fetching = StartTask(bot->PickupBattleBonus());
    game.Seconds(4.5);
    const auto own = game.lookout->Own();
    REQUIRE(own.size() == 1);
    CHECK(own[0]->Kind() == "ram");
    // The tolerance grows with the value: at an x of 3 it is about 0.4.
    CHECK(Lookout::PlaceOf(own[0]).x == doctest::Approx(x).epsilon(0.1));
}
