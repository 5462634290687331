/*
 * Turns the server's quest state into game objects and passes them to the caller. `QuestObjects`
 * only builds them; nothing is in the world until `Register` is called, so a caller can look at
 * them or drop them first.
 */
#include "player/quests/StoreQuests.h"

#include "foundation/log/Log.h"
#include "player/GameData.h"
#include "player/server/IServerAPI.h"

namespace Quests {
namespace {

constexpr auto awardKey = "TurretModeAwardChest";

using State = std::optional<TurretModeQuestData>;

} // namespace

// The two keys are independent, but the chest and its key come only as a pair.
QuestObjects::QuestObjects(const TurretModeQuestData& data) {
    if (data.keyMode)
        keyMode = Make<KeyTurretMode>(data.keyMode->currentWins, data.keyMode->maxWins);
    if (!data.keyChest || !data.keyChest->chest)
        return;

    keyChest = Make<KeyTurretModeChest>();
    // The lock below holds the same text, so key and chest fit only while both use `awardKey`.
    keyChest->id = awardKey;
    keyChest->currentWins = data.keyChest->currentWins;
    keyChest->maxWins = data.keyChest->maxWins;

    const auto& content = *data.keyChest->chest;
    chest = Make<Chest>();
    chest->id = "TurretModeChest";
    chest->space = "leaderboad";
    chest->state = Chest::State::Close;
    chest->lockChest = Lock{Lock::State::Close, awardKey};
    // `trunc` cuts towards zero first, so -0.5 gives 0, where flooring alone would give -1.
    chest->gold = Make<Gold>(Math::FloorToInt(std::trunc(content.gold)));
    chest->box = Make<RewardBox>(content.parts);
}

void QuestObjects::Register() {
    auto& world = The<GameData>().Objects;
    world.Registry(std::move(keyMode));
    world.Registry(std::move(keyChest));
    world.Registry(std::move(chest));
}

void StoreQuests::Load(const std::string& userID, const Tracked& owner,
                       std::function<void(QuestObjects)> onQuestLoaded) const {
    // A player without a quest is answered too, with objects for which `Empty()` is true.
    const auto onState = [onQuestLoaded](const State& state) {
        if (state)
            Log::Info(ToJson(*state) + " " + ToJson(state->lastCreate));
        if (onQuestLoaded)
            onQuestLoaded(state ? QuestObjects(*state) : QuestObjects());
    };
    The<GameData>().Server->QuestState(userID).OnOk(owner, onState).Run();
}

void StoreQuests::LoadNextTime(const std::string& userID, const Tracked& owner,
                               std::function<void(DateTime)> onResponse) const {
    const auto onState = [onResponse](const State& state) {
        if (onResponse)
            onResponse(state ? state->nextQuest : The<Clock>().UtcNow());
    };
    // An empty state means "now". The callback runs before this function returns and may run again
    // later, so it has to bear both.
    if (isLocalMode)
        onState({});
    The<GameData>().Server->QuestState(userID).OnOk(owner, onState).Run();
}

void StoreQuests::RewardChest(const std::string& userID, const Tracked& owner,
                              std::function<void(bool)> onResponse) const {
    if (isLocalMode && onResponse)
        onResponse(true);
    The<GameData>().Server->RewardQuestChest(userID).OnOk(owner, onResponse).Run();
}

} // namespace Quests
