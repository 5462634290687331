#pragma once

#include "engine/time/Routine.h"
#include "foundation/registry/Collection.h"
#include "player/profile/PartShipData.h"

namespace Quests {

struct Gold;
struct RewardBox;

/// The player in the world of quests: takes the gold and the parts that arrive in the player's space.
class Player : public Tracked, public Collection::IUpdate {
public:
    static constexpr const char* space = "Player";

    Event<int> onChangeGold;
    Event<const PartShipData&> onChangeParts;

    explicit Player(std::string id);

    /// The user id of the last player made.
    static std::string& ID();

    void Update() override;
    void TakeGold();
    void TakeRewardBox();
    Routine MoveScreen() { return {}; }

    // The player keeps an eye on all gold and all boxes of the world, in whatever space they are.
    void OnAddGold(const Ref<Gold>& obj);
    void OnRemoveGold(const Ref<Gold>& obj);
    void OnAddBox(const Ref<RewardBox>& obj);
    void OnRemoveBox(const Ref<RewardBox>& obj);

private:
    std::vector<Ref<Gold>> golds;
    std::vector<Ref<RewardBox>> boxs;
};

} // namespace Quests
