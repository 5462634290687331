/*
 * Lets treasure leave the world once nothing is left in it. An open chest registers its own gold
 * and box, and notices through the pointers it keeps when the player has emptied them.
 */
#include "player/quests/Treasure.h"

#include "player/GameData.h"
#include "player/quests/Player.h"

namespace Quests {

void Gold::Update() {
    if (count == 0)
        The<GameData>().Objects.Unregistry(*this);
}

bool RewardBox::IsEmpty() const {
    // Stacks of 0 count as nothing here, whereas `Update` waits until the list itself is empty.
    return std::ranges::none_of(parts, [](const PartShipData& stack) { return stack.Count > 0; });
}

void RewardBox::Update() {
    if (parts.empty())
        The<GameData>().Objects.Unregistry(*this);
}

bool Chest::IsEmpty() const {
    return (!gold || gold->count == 0) && (!box || box->IsEmpty());
}

void Chest::Update() {
    auto& world = The<GameData>().Objects;
    if (IsEmpty())
        return world.Unregistry(*this);
    if (state != State::Open)
        return;

    // What is on its way to the player must not be called back.
    const auto putOut = [&](auto& content) {
        // The space also shows that a piece is already out, so it isn't registered again on every
        // update.
        if (content.space == localSpace || content.space == Player::space)
            return;
        content.space = localSpace;
        world.Registry(content);
    };
    if (gold && gold->count > 0)
        putOut(*gold);
    if (box && !box->parts.empty())
        putOut(*box);
}

} // namespace Quests
