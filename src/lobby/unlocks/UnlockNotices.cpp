/*
 * Picks out which items of a list are due, queues their windows in `NewItemWindows` and sets up
 * the progress bar. `ToldItems` carries the state between these steps: an id is added only on
 * confirmation, so an unconfirmed item is still among the `Untold`. `Around` finds the items on
 * both sides of the experience, and `ShowProgress` feeds the bar with them.
 */
#include "lobby/unlocks/UnlockNotices.h"

#include "app/sites/PlacementComponent.h"
#include "app/store/ITessaronStore.h"
#include "app/store/ToldItems.h"
#include "app/user/User.h"
#include "foundation/log/Log.h"
#include "lobby/unlocks/NewItemWindows.h"
#include "platform/Console.h"
#include "player/GameData.h"
#include "player/fights/LastFight.h"
#include "player/profile/BazaUtils.h"

namespace UnlockNotices {

namespace {

void HideItemAnchor() {
    constexpr auto tag = "Leaderboad.ItemAnchor";
    const auto isAnchor = [](const PlacementComponent& marker) { return marker.tag == tag; };
    if (const auto marker = The<GameData>().Objects.Get<PlacementComponent>(isAnchor))
        marker->GetNode().SetActive(false);
    else
        Log::Info(fmt::format("There is no marker \"{}\" to hide.", tag));
}

} // namespace

std::vector<Item> Untold(std::vector<Item> due) {
    std::erase_if(due, [](const Item& item) { return ToldItems::Has(item.idItem); });
    return due;
}

void Present(NewItemWindows& windows, const Ref<Node>& pattern, const std::string& id, bool waitsUntilGone) {
    windows.Add({pattern, id, waitsUntilGone, [id] { ToldItems::Add(id); }});
}

void PresentUntold(NewItemWindows& windows, const ITessaronStore& store, const std::vector<Item>& due,
                   const std::function<bool(const std::string& id)>& isBuilding) {
    for (const auto& item : Untold(due)) {
        const bool building = isBuilding(item.idItem);
        Present(windows, store.Screen(building ? "NewBuilding" : "NewCannon"), item.idItem, building);
    }
}

void PresentTroop(NewItemWindows& windows, const Ref<Node>& pattern, const std::string& kind) {
    // Noted before the window is queued, so that `PresentMissedTroops` finds the troop if the game
    // ends before the player confirms.
    ToldItems::Owe(kind);
    Present(windows, pattern, kind);
}

void PresentMissedTroops(NewItemWindows& windows, const Ref<Node>& pattern, const User& user) {
    for (const auto& kind : user.Profile().Fleet.units.Ids())
        if (ToldItems::IsOwed(kind))
            PresentTroop(windows, pattern, kind);
}

// One pass over the list, which must ascend by score for `beforeLast` to be the second highest
// passed. With scores of 100, 300 and 900, an experience of 300 makes them `beforeLast`, `last`
// and `next` in turn. An item with a score of 0 never becomes `last`, which itself starts at 0.
Around::Around(const std::vector<Item>& items, int experience) {
    for (const auto& item : items) {
        if (item.unlockScore <= experience && item.unlockScore > last.unlockScore)
            beforeLast = std::exchange(last, item);
        if (item.unlockScore > experience && item.unlockScore < next.unlockScore)
            next = item;
    }
}

int FightScore(const User& user) {
    int stages = 0;
    for (const auto& structure : user.Profile().Baza.Structures)
        stages += BazaUtils::StageOf(structure.id);
    return LastFight::StoredFlags(stages);
}

Owned<ProgressUnlockItemRender> ShowProgress(const Ref<Node>& pattern, const Ref<Node>& anchor,
                                             const std::vector<Item>& items, const User& user) {
    if (!pattern || !anchor) {
        Console::Error("The way to the next item has no screen, or no place to show it in.");
        return {};
    }
    const int experience = user.Profile().Experience, fightScore = FightScore(user);
    const Around around(items, experience);
    // With 900 as the highest score, an experience of 901 hides the marker and 900 does not yet.
    if (around.last.unlockScore < experience && around.next.unlockScore == nothingLeft)
        HideItemAnchor();

    auto progress = Make<ProgressUnlockItemRender>(pattern);
    progress->Root()->SetParent(anchor, Keep::Local);
    // After a win the bar starts at the experience before the fight. Otherwise both experiences
    // are the same and nothing grows.
    if (user.lastFight && user.lastFight->idWinner == user.Profile().ID)
        progress->Open(around.last, around.next, user.lastFight->expFight, experience - fightScore,
                       experience);
    else
        progress->Open(around.last, around.next, fightScore, experience, experience);
    return progress;
}

} // namespace UnlockNotices
