/*
 * Keeps lists of the gold and the boxes in the world, filled at construction and then kept up
 * through the registry's events. Each update empties those in the player's own space and raises an
 * event for what was taken. Emptied objects unregister in their own updates, and the remove
 * handlers then drop them from the lists.
 */
#include "player/quests/Player.h"

#include "player/GameData.h"
#include "player/quests/Treasure.h"

namespace Quests {
namespace {

struct Identity {
    std::string id;
};

} // namespace

Player::Player(std::string id) {
    ID() = std::move(id);
    auto& world = The<GameData>().Objects;
    golds = world.Gets<Gold>();
    boxs = world.Gets<RewardBox>();
    // A cast to the wrong type gives null, which the add handlers skip.
    world.onRegistry.Add(*this, [this](Tracked& object) {
        OnAddGold(dynamic_cast<Gold*>(&object));
        OnAddBox(dynamic_cast<RewardBox*>(&object));
    });
    world.onUnregistry.Add(*this, [this](Tracked& object) {
        OnRemoveGold(dynamic_cast<Gold*>(&object));
        OnRemoveBox(dynamic_cast<RewardBox*>(&object));
    });
}

std::string& Player::ID() {
    return The<Identity>().id;
}

void Player::OnAddGold(const Ref<Gold>& obj) {
    if (obj)
        golds.push_back(obj);
}

void Player::OnRemoveGold(const Ref<Gold>& obj) {
    std::erase(golds, obj);
}

void Player::OnAddBox(const Ref<RewardBox>& obj) {
    if (obj)
        boxs.push_back(obj);
}

void Player::OnRemoveBox(const Ref<RewardBox>& obj) {
    std::erase(boxs, obj);
}

void Player::Update() {
    TakeGold();
    TakeRewardBox();
}

// Both walk a copy, because a listener may bring more into the world.
void Player::TakeGold() {
    // The count is already 0 when a listener hears of it, so gold can't be paid twice.
    for (const auto& gold : std::vector(golds))
        if (gold && gold->space == space)
            onChangeGold.Raise(std::exchange(gold->count, 0));
}

void Player::TakeRewardBox() {
    for (const auto& box : std::vector(boxs))
        if (box && box->space == space)
            for (const auto& stack : std::exchange(box->parts, {}))
                onChangeParts.Raise(stack);
}

} // namespace Quests
