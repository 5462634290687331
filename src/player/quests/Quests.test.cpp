/*
 * Plays quests through a local game, frame by frame, and checks what the player received and what
 * is left in the world. The fixture registers the player and records its events; each test then
 * adds objects, lets frames pass and looks at the result.
 */
#include "player/fights/ResultBattle.h"
#include "player/quests/ChestCycle.h"
#include "player/quests/InitWorld.h"
#include "testing/LocalGame.h"

#include <doctest/doctest.h>

namespace {

using namespace Quests;

// `Load` has to come before the listeners, which need a `Player` in the world to attach to.
struct QuestGame : LocalGame {
    Collection& world = The<GameData>().Objects;
    std::vector<int> goldTaken;
    std::vector<PartShipData> partsTaken;

    QuestGame() {
        The<Loop>().On(Phase::Update).Add(*this, [] { The<GameData>().Update(); });
        InitWorld::Load(id);
        world.Get<Player>()->onChangeGold.Add(*this, [this](int gold) { goldTaken.push_back(gold); });
        world.Get<Player>()->onChangeParts.Add(*this, [this](auto& stack) { partsTaken.push_back(stack); });
    }

    void LoadQuest() {
        The<StoreQuests>().Load(id, *this, [](QuestObjects quest) { quest.Register(); });
        Frames(2);
    }

    // Each result gets frames of its own, because a key counts at most one win per update.
    void Battles(int count, ModeBattle mode, Verdict verdict = Verdict::WIN) {
        for (int i = 0; i < count; ++i) {
            The<GameData>().Messages.Add(ResultBattle{.verdict = verdict, .mode = mode});
            Frames();
        }
    }
};

} // namespace

TEST_CASE_FIXTURE(QuestGame, "the player takes what arrives in its space, once") {
    const auto own = world.Registry(Make<Gold>(150, "Player"));
    const auto other = world.Registry(Make<Gold>(7, "Chest"));
    // The stack of 0 is expected too, since the player passes on every stack without looking at
    // its count.
    const std::vector<PartShipData> parts{{"attack", 3}, {"speed", 0}};
    const auto box = world.Registry(Make<RewardBox>(parts, "Player"));
    Frames(3);
    CHECK(goldTaken == std::vector{150});
    CHECK(partsTaken == parts);
    CHECK_FALSE(own);
    CHECK_FALSE(box);
    CHECK(other->count == 7);
}

TEST_CASE_FIXTURE(QuestGame, "a chest is earned, opened, emptied and followed by the next") {
    // From 48 wins the draw adds nothing and two wins reach 50; the third finds the key done and
    // is not counted.
    me->Stats.FightsWin = 48;
    world.Registry(Make<SpawnerKeysChestTurretMode>());
    LoadQuest();
    const auto mode = world.Get<KeyTurretMode>();
    const auto key = world.Get<KeyTurretModeChest>();
    const auto chest = world.Get<Chest>();
    CHECK(chest->lockChest->key == key->id);

    Battles(1, ModeBattle::Classic, Verdict::DRAW);
    CHECK_FALSE(mode->IsDone());
    Battles(3, ModeBattle::Classic);
    CHECK(mode->currentWins == 50);
    CHECK(key->currentWins == 0);
    Battles(3, ModeBattle::RotateTowerCannon);
    CHECK(key->IsDone());
    CHECK_FALSE(world.Get<Gold>());

    // Opening puts the contents into the chest's own space, where the player leaves them alone.
    // They are taken only after the test has moved both to the player's space.
    chest->state = Chest::State::Open;
    Frames(2);
    CHECK(goldTaken.empty());
    const int parts = CountOf(chest->box->parts);
    world.Get<Gold>()->space = world.Get<RewardBox>()->space = Player::space;
    Frames(10);
    CHECK(goldTaken == std::vector{2400});
    CHECK(CountOf(partsTaken) == parts);
    CHECK_FALSE(chest);
    CHECK_FALSE(key);
    CHECK_FALSE(world.Get<CreatorKeyChestTurretMode>());
    CHECK(world.Gets<KeyTurretMode>().size() == 1);
    REQUIRE(world.Gets<Chest>().size() == 1);
    CHECK(world.Get<Chest>()->state == Chest::State::Close);
}

TEST_CASE_FIXTURE(QuestGame, "in local mode the next chest is there within the frame") {
    The<StoreQuests>().isLocalMode = true;
    // A key with 5 of 5 wins is done before its first update.
    world.Registry(Make<KeyTurretMode>(5, 5));
    world.Registry(Make<SpawnerKeysChestTurretMode>());
    Frames();
    CHECK(world.Get<KeyTurretModeChest>()->maxWins == 10);
    CHECK(world.Get<Chest>()->gold->count == 1000);
    Frames(3);
    CHECK(world.Gets<Chest>().size() == 1);
}

TEST_CASE_FIXTURE(QuestGame, "a key needs its chest, and a chest holds whole coins") {
    // A chest key without a chest yields no objects at all.
    TurretModeQuestData data{.keyChest = TurretModeQuestData::KeyChest()};
    CHECK(QuestObjects(data).Empty());
    data.keyChest->chest = {.gold = 99.9f};
    CHECK(QuestObjects(data).chest->gold->count == 99);
}

TEST_CASE_FIXTURE(QuestGame, "the key of the turret mode is fetched once") {
    const auto task = Launch(InitWorld::LoadKeyTurretMode(id));
    step = 1;
    // Thirty seconds leave room for several rounds of asking, yet the task must have ended with a
    // single key registered.
    Seconds(30);
    CHECK_FALSE(task);
    CHECK(world.Gets<KeyTurretMode>().size() == 1);
}

TEST_CASE_FIXTURE(QuestGame, "the local server pays a chest and remembers the naval quest") {
    bool paid = false;
    The<StoreQuests>().RewardChest(id, *this, [&](bool ok) { paid = ok; });
    Frames();
    CHECK(paid);
    CHECK(me->MoneyPoint == startGold + 2400);
    CHECK(CountOf(me->PartsShip) >= 5 + 7);

    CHECK(Answer(server->LoadShipQuest()).ship3 == "troop3");
    // The second read has to return what was stored in between, not the first answer again.
    Answer(server->UpShipQuest({.ship3 = "ram"}));
    CHECK(Answer(server->LoadShipQuest()).ship3 == "ram");
}
