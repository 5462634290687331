#pragma once

#include "lobby/unlocks/ProgressUnlockItemRender.h"

class ITessaronStore;
class NewItemWindows;
class User;

/// Tells the player what experience has unlocked and what it will unlock next, for any list of items.
namespace UnlockNotices {

using Item = ProgressUnlockItemRender::ItemData;

/// The score of `Around::next` once everything is unlocked.
inline constexpr int nothingLeft = 100'000'000;

/// The levels of a base that experience unlocks.
template <class Level> std::vector<Item> ItemsOf(const std::vector<Level>& levels) {
    std::vector<Item> items;
    for (const auto& level : levels)
        items.push_back({level.id, level.nameKey, level.requiredExp});
    return items;
}

/// Those of the items that the player has not been told of on this device.
std::vector<Item> Untold(std::vector<Item> due);
/// Shows the window of an item or a troop. Who has confirmed it has been told.
void Present(NewItemWindows& windows, const Ref<Node>& pattern, const std::string& id,
             bool waitsUntilGone = true);
/// Presents the untold ones among buildings and lesser things. Only a building's window is gone before the
/// next one comes.
void PresentUntold(NewItemWindows& windows, const ITessaronStore& store, const std::vector<Item>& due,
                   const std::function<bool(const std::string& id)>& isBuilding);

/// Presents a troop that has just joined the player.
void PresentTroop(NewItemWindows& windows, const Ref<Node>& pattern, const std::string& kind);
/// Presents those of his troops whose windows he has not confirmed, because the game ended before.
void PresentMissedTroops(NewItemWindows& windows, const Ref<Node>& pattern, const User& user);

/// The items on both sides of an experience. Those that do not exist have no id.
struct Around {
    Item beforeLast, last, next{.unlockScore = nothingLeft};

    Around(const std::vector<Item>& items, int experience);
};

/// The experience that a won fight brings the player.
int FightScore(const User& user);

/// Puts the bar to the next item under `anchor`. It grows where the player has won the last fight.
Owned<ProgressUnlockItemRender> ShowProgress(const Ref<Node>& pattern, const Ref<Node>& anchor,
                                             const std::vector<Item>& items, const User& user);

} // namespace UnlockNotices
