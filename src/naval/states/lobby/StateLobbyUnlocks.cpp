/*
 * Tells the player what his experience has unlocked. `ShowUnlockItem` runs after loading in a
 * fixed order: the progress made by a won battle, then the new island items, then the ships that
 * the server grants one by one. Each set of windows is waited for before the next step. The
 * progress display can also be put up lastingly, and both forms share `renderProgressUnlockItem`,
 * so one replaces the other.
 */
#include "app/store/ITessaronStore.h"
#include "app/user/User.h"
#include "foundation/log/Log.h"
#include "foundation/ui/progress/LoadingForm.h"
#include "lobby/unlocks/NewItemWindows.h"
#include "lobby/unlocks/UnlockNotices.h"
#include "naval/states/lobby/LobbySteps.h"
#include "naval/states/lobby/StateLobby.h"
#include "platform/Utf8.h"
#include "player/server/IServerAPI.h"

namespace Tessaron {
namespace {

/// A server over the network puts its answer in quotes.
std::string WithoutQuotes(const std::string& text) {
    // For `"shun"` in quotes, the first other character is at 1 and the last at 4, which gives the
    // four letters. A text of quotes alone becomes empty, and that ends the loop in
    // `ShowUnlockItem`.
    const size_t first = text.find_first_not_of('"');
    return first == text.npos ? "" : text.substr(first, text.find_last_not_of('"') - first + 1);
}

std::vector<UnlockNotices::Item> AllUnlockable(const Game& game) {
    auto items = LobbySteps::IslandItems(game);
    for (const auto& ship : game.User->allships) {
        // The ship `shun` becomes the item `shun` with the text key `UpgradeShip.Shun`.
        const auto name = Utf8::ToUpper(ship.id.substr(0, 1)) + ship.id.substr(1);
        items.push_back({Strings::ToLower(ship.id), "UpgradeShip." + name, ship.expUnblock});
    }
    return items;
}

} // namespace

Routine StateLobby::ShowUnlockItem() {
    if (WonLastFight())
        ShowProgressUnlockItem(game->LoadForm2->Binding->topPanel, true);

    newItems = Make<NewItemWindows>();
    LobbySteps::AnnounceIslandItems(*game, *newItems);
    co_await newItems->WaitUntilDone();

    // One request yields at most one ship, so the server is asked again until it names none.
    while (true) {
        // Declared inside the loop so that each round starts empty. If no answer reaches `take`,
        // the loop ends instead of showing the last ship again.
        std::string newShipKindID;
        // `take` writes to variables of this round, so it is tied to an owner that ends with the
        // same round.
        const Tracked asker;
        const auto take = [&](const std::string& answer) {
            Log::Info("Add ship = " + answer);
            newShipKindID = WithoutQuotes(answer);
        };
        co_await TaskEnd(game->Server->AddShip(UserInfo().ID, {asker, take}));
        if (newShipKindID.empty())
            break;
        Log::AddEvent("Lobby", "NewShip");
        newItems->Add({game->Store->Screen("NewShip"), newShipKindID});
        co_await newItems->WaitUntilDone();
    }
}

// With `tempVisible` the display shows the gain of the last battle and closes itself through its
// callback, so a last battle must exist. Without it the display stays.
void StateLobby::ShowProgressUnlockItem(const Ref<Node>& anchor, bool tempVisible) {
    const auto pattern = game->Store->Screen("ProgressUnlockItem");
    const auto items = AllUnlockable(*game);
    Dismiss(renderProgressUnlockItem);
    if (!tempVisible) {
        renderProgressUnlockItem = UnlockNotices::ShowProgress(pattern, anchor, items, *game->User);
        return;
    }

    const int currentExp = UserInfo().Experience,
              previewExp = currentExp - UnlockNotices::FightScore(*game->User);
    const UnlockNotices::Around around(items, currentExp);
    // With 120 experience now and 30 from the battle, the score before was 90. An item unlocked at
    // 90 or less had been reached already and is not shown; one at 100 is.
    if (around.last.unlockScore <= previewExp)
        return;
    renderProgressUnlockItem = Make<ProgressUnlockItemRender>(pattern);
    renderProgressUnlockItem->Root()->SetParent(anchor, Keep::Local);
    // Dismissed only in the callback of `Close`, so the object lives until its closing is done.
    renderProgressUnlockItem->Open(
        around.beforeLast, around.last, game->User->lastFight->expFight, previewExp, currentExp,
        [this] { renderProgressUnlockItem->Close([this] { Dismiss(renderProgressUnlockItem); }); });
}

} // namespace Tessaron
