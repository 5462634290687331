/*
 * Puts the player into the world and asks the server for the state of the turret mode until it has
 * one to register.
 */
#include "player/quests/InitWorld.h"

#include "player/GameData.h"
#include "player/quests/StoreQuests.h"
#include "player/server/IServerAPI.h"

namespace Quests::InitWorld {

void Load(const std::string& idUser) {
    The<GameData>().Objects.Registry(Make<Player>(idUser));
}

// Takes the ID by value because the routine goes on after its caller has returned, when a
// reference could dangle.
Routine LoadKeyTurretMode(std::string id) {
    const Tracked asker;
    Ref<KeyTurretMode> key;
    // Writes to `key` in the routine's own frame, which is how the loop learns that a state has
    // arrived. An answer without a state leaves it empty and leads to another try.
    const auto onState = [&key](const std::optional<TurretModeQuestData>& state) {
        if (state)
            key = The<GameData>().Objects.Registry(QuestObjects(*state).keyMode);
    };
    for (bool received = false; !received;) {
        co_await TaskEnd(The<GameData>().Server->QuestState(id).OnOk(asker, onState).Run());
        received = static_cast<bool>(key);
        // Spaces out the attempts. It also runs after a success, so the routine ends 10 game
        // seconds later.
        co_await GameSeconds(10);
    }
}

} // namespace Quests::InitWorld
