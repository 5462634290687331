#pragma once

#include "foundation/registry/Collection.h"
#include "player/profile/PartShipData.h"

/// The world of quests: plain objects in `GameData`'s collection, each in a named space.
namespace Quests {

/// Leaves the world once it has been taken.
struct Gold : Tracked, Collection::IUpdate {
    std::string space;
    int count = 0;

    explicit Gold(int count = 0, std::string space = {}) : space(std::move(space)), count(count) {}

    void Update() override;
};

/// Leaves the world once it has no stacks.
struct RewardBox : Tracked, Collection::IUpdate {
    std::string space;
    std::vector<PartShipData> parts;

    explicit RewardBox(std::vector<PartShipData> parts = {}, std::string space = {})
        : space(std::move(space)), parts(std::move(parts)) {}

    bool IsEmpty() const;
    void Update() override;
};

struct Lock {
    enum class State { Open, Close, Opening, Closing };

    State state = State::Open;
    std::string key; ///< The id of the `KeyTurretModeChest` that fits.
};

/// Once open, it puts its gold and its box out into the world. It leaves when both have been taken.
struct Chest : Tracked, Collection::IUpdate {
    using State = Lock::State;

    std::string id;
    Owned<RewardBox> box;
    Owned<Gold> gold;
    std::string space = "Leaderboad";
    State state = State::Open;
    std::optional<Lock> lockChest;
    std::string localSpace = "Chest";

    bool IsEmpty() const;
    void Update() override;
};

} // namespace Quests
