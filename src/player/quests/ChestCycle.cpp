/*
 * Keeps the turret mode supplied with a chest and the key to earn it. The spawner watches the
 * world and registers a creator once nothing is left to earn. The creator asks the server when the
 * next chest is due, waits for that time, loads the new objects and swaps them for the used ones.
 * It then removes itself, which lets the spawner act again later. In local mode the creator builds
 * the objects itself at its first update, without waiting.
 */
#include "player/quests/ChestCycle.h"

#include "platform/time/Clock.h"
#include "player/GameData.h"

namespace Quests {
namespace {

constexpr int localWins = 10;
constexpr float localGold = 1000;
constexpr auto pauseBetweenChests = TimeSpan::FromHours(24);

} // namespace

bool CreatorKeyChestTurretMode::IsDone() const {
    return nextKey < The<Clock>().UtcNow();
}

void CreatorKeyChestTurretMode::Update() {
    const auto& store = The<StoreQuests>();
    if (store.isLocalMode)
        return CreateLocally();
    // Updates go on while an answer is pending; without this check each would send another
    // request.
    if (requestKey)
        return;

    // The server's time replaces the one set by the spawner before `IsDone` is first consulted, so
    // with a server the spawner's pause does not decide.
    if (!loadingData) {
        requestKey = true;
        store.LoadNextTime(Player::ID(), *this, [this](DateTime time) {
            nextKey = time;
            requestKey = false;
            loadingData = true;
        });
    } else if (IsDone()) {
        requestKey = true;
        store.Load(Player::ID(), *this, [this](QuestObjects next) { Replace(std::move(next)); });
    }
}

void CreatorKeyChestTurretMode::CreateLocally() {
    QuestObjects next({.keyChest = {{{.maxWins = localWins}, {{.gold = localGold}}}}});
    next.keyChest->timeCreate = The<Clock>().UtcNow();
    next.chest->box.reset();
    Finish(std::move(next));
}

void CreatorKeyChestTurretMode::Replace(QuestObjects next) {
    if (next.Empty())
        return;
    auto& world = The<GameData>().Objects;
    // The used key and the opened chest leave before their successors are registered, so that
    // searches by type do not find the old ones. Only a chest in the player's space is removed.
    if (const auto used = world.Get<KeyTurretModeChest>())
        world.Unregistry(*used);
    if (const auto opened = world.Get<Chest>([](const Chest& chest) { return chest.space == Player::space; }))
        world.Unregistry(*opened);
    // The mode in the answer is dropped, so the one already in the world stays.
    next.keyMode.reset();
    Finish(std::move(next));
}

void CreatorKeyChestTurretMode::Finish(QuestObjects next) {
    next.Register();
    requestKey = false;
    // Has to come last: the creator leaves the world here and may not outlive the call, so no
    // member may be touched afterwards.
    The<GameData>().Objects.Unregistry(*this);
}

void SpawnerKeysChestTurretMode::Update() {
    auto& world = The<GameData>().Objects;
    const auto mode = world.Get<KeyTurretMode>();
    // Waits until the mode is done, no chest has contents and no key is still being earned. The
    // check for a creator keeps later updates from adding a second one.
    if (!mode || !mode->IsDone() || world.Get<Chest>(std::not_fn(&Chest::IsEmpty)) ||
        world.Get<KeyTurretModeChest>(std::not_fn(&KeyTurretModeChest::IsDone)) ||
        world.Get<CreatorKeyChestTurretMode>())
        return;
    auto creator = Make<CreatorKeyChestTurretMode>();
    creator->nextKey = The<Clock>().UtcNow() + pauseBetweenChests;
    world.Registry(std::move(creator));
}

} // namespace Quests
