/*
 * Tells the player which walls and cannons his experience has opened, and how far the next one is.
 * Both routines turn rows of the store's upgrade data into notice items and leave it to
 * UnlockNotices to judge what is news.
 */
#include "app/store/Store.h"
#include "app/user/User.h"
#include "lobby/StateOrvikLobby.h"
#include "lobby/leaders/OrvikLeaderboardRender.h"
#include "lobby/page/OrvikLobbyRender.h"
#include "lobby/unlocks/NewItemWindows.h"
#include "lobby/unlocks/UnlockNotices.h"
#include "settlement/walls/ColonyUpgradeData.h"

namespace {

/// Up to here the player has won nothing, and is told of nothing.
constexpr int experienceOfANewcomer = 100;

// A template because the tables differ in their row type; all it needs is an id, a name key and
// the required experience.
template <class Row> std::vector<UnlockNotices::Item> ItemsOf(const std::vector<Row>& rows) {
    std::vector<UnlockNotices::Item> items;
    for (const auto& row : rows)
        items.push_back({row.id, row.nameKey, row.requiredExp});
    return items;
}

} // namespace

Routine StateOrvikLobby::ShowUnlockItem() {
    const int experience = UserInfo().Experience;
    if (experience <= experienceOfANewcomer)
        co_return;
    auto due = ItemsOf(game->Store.As<OrvikStore>()->colonyUpgradeData->wallUpgrades);
    // An item that needs exactly the player's experience stays in.
    std::erase_if(due, [&](const auto& item) { return item.unlockScore > experience; });

    newWalls = Make<NewItemWindows>();
    for (const auto& item : UnlockNotices::TakeUnannounced(due)) {
        // The id alone chooses the window, whatever its case: one such as "StoneWall" gets the
        // building's, one without "wall" in it the cannon's.
        const bool isWall = Strings::Contains(Strings::ToLower(item.idItem), "wall");
        newWalls->Add({game->Store->Screen(isWall ? "NewBuilding" : "NewCannon"), item.idItem, isWall});
    }
    // The caller is held up until the player is done with the windows.
    co_await newWalls->WaitUntilDone();
}

void StateOrvikLobby::ShowProgressUnlockItem() {
    // The earlier notice goes first, or a second call would leave two of them.
    Dismiss(renderProgressUnlockItem);
    renderProgressUnlockItem = UnlockNotices::ShowProgress(
        game->Store->Screen("ProgressUnlockItem"), lobbyRender->Leaderboard().GetFreeTopAnchor(Ref<Node>()),
        ItemsOf(game->Store.As<OrvikStore>()->colonyUpgradeData->upgrades), *game->User);
}
