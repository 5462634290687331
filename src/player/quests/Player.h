#pragma once

#include "engine/time/Routine.h"
#include "foundation/registry/Collection.h"
#include "player/profile/PartShipData.h"

namespace Quests {

/// The player in the world of quests: takes the gold and the parts that arrive in the player's space.
class Player : public Tracked, public Collection::IUpdate {
public:
    static constexpr const char* space = "Player";

    Event<int> onChangeGold;
    Event<const PartShipData&> onChangeParts;

    explicit Player(std::string id) { ID() = std::move(id); }

    /// The user id of the last player made.
    static std::string& ID();

    void Update() override;
    void TakeGold();
    void TakeRewardBox();
    Routine MoveScreen() { return {}; }
};

} // namespace Quests
