#include "player/quests/Player.h"

#include "player/GameData.h"
#include "player/quests/Treasure.h"

namespace Quests {
namespace {

struct Identity {
    std::string id;
};

template <class T> std::vector<Ref<T>> Arrived() {
    return The<GameData>().Objects.Gets<T>([](const T& thing) { return thing.space == Player::space; });
}

} // namespace

std::string& Player::ID() {
    return The<Identity>().id;
}

void Player::Update() {
    TakeGold();
    TakeRewardBox();
}

void Player::TakeGold() {
    for (const auto& gold : Arrived<Gold>())
        if (gold)
            onChangeGold.Raise(std::exchange(gold->count, 0));
}

void Player::TakeRewardBox() {
    for (const auto& box : Arrived<RewardBox>())
        if (box)
            for (const auto& stack : std::exchange(box->parts, {}))
                onChangeParts.Raise(stack);
}

} // namespace Quests
