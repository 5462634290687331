#pragma once

#include "player/quests/Keys.h"
#include "player/quests/Treasure.h"
#include "player/quests/TurretModeQuestData.h"

namespace Quests {

/// The objects of one quest, not yet registered. Any of them may be missing.
struct QuestObjects {
    Owned<KeyTurretMode> keyMode;
    Owned<KeyTurretModeChest> keyChest;
    Owned<Chest> chest; ///< Closed, and locked with `keyChest`.

    explicit QuestObjects(const TurretModeQuestData& data = {});

    bool Empty() const { return !keyMode && !keyChest && !chest; }
    /// Hands all of them over to the world.
    void Register();
};

/// Asks the server about quests: `The<StoreQuests>()`. A request that fails calls nobody back.
class StoreQuests {
public:
    using TurretModeQuestData = ::TurretModeQuestData;

    /// Answers at once, and then again with what the server says.
    bool isLocalMode = false;

    void Load(const std::string& userID, const Tracked& owner,
              std::function<void(QuestObjects)> onQuestLoaded) const;
    void LoadNextTime(const std::string& userID, const Tracked& owner,
                      std::function<void(DateTime)> onResponse) const;
    void RewardChest(const std::string& userID, const Tracked& owner,
                     std::function<void(bool)> onResponse) const;
};

} // namespace Quests
