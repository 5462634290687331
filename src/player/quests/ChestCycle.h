#pragma once

#include "player/quests/StoreQuests.h"

namespace Quests {

/// Brings the next chest and its key when they are due, and then leaves the world.
class CreatorKeyChestTurretMode : public Tracked, public Collection::IUpdate {
public:
    DateTime nextKey;
    bool requestKey = false;  ///< A question to the server is open.
    bool loadingData = false; ///< The server has told `nextKey`.

    bool IsDone() const;
    void Update() override;

private:
    void CreateLocally();
    void Replace(QuestObjects next);
    void Finish(QuestObjects next);
};

/// Calls for a creator whenever the turret mode is unlocked and there is no chest left to earn.
class SpawnerKeysChestTurretMode : public Tracked, public Collection::IUpdate {
public:
    void Update() override;
};

} // namespace Quests
