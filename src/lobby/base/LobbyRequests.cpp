/*
 * Sends the lobby's requests to the server and writes the answers into the user and the shop.
 * Loading the units and buying a product both end in ReloadProfile, through which the server's
 * profile replaces the local one. LoadShop fetches products once, then leaves handlers on the shop
 * that start further requests later. A load that fails leaves the earlier data in place.
 */
#include "lobby/base/LobbyRequests.h"

#include "app/Game.h"
#include "app/achievements/AchievmentTessaron.h"
#include "app/config/Preferences.h"
#include "app/config/RemoteConfig.h"
#include "app/social/CreateSocialPlatform.h"
#include "app/store/ToldItems.h"
#include "app/user/User.h"
#include "foundation/log/Log.h"
#include "platform/storage/Settings.h"
#include "player/server/IServerAPI.h"
#include "settlement/base/BaseReminders.h"
#include "shop/Shop.h"
#include "shop/screen/ShopRender.h"

namespace LobbyRequests {

namespace {

Request<std::vector<Product>> ActiveProducts(const Game& game) {
    return game.Server->LoadShopProducts(game.User->Profile().ID, RemoteConfig::Text("Products_string"));
}

Routine AfterPurchase(Ref<Game> game, ShopListeners listeners) {
    co_await ReloadProfile(game);
    // The owner may have ended while the profile was loading, so it is tested after the wait and
    // not before.
    if (listeners.owner)
        listeners.onBought();
}

} // namespace

Routine ReloadProfile(Ref<Game> game) {
    if (const auto profile = co_await game->Server->LoadPlayerProfile2(game->User->Profile().ID).Answer())
        game->User->Info.Force(*profile);
    else
        Log::Info("Error load profile");
}

Routine LoadUnits(Ref<Game> game) {
    if (const auto kinds = co_await game->Server->LoadShipsInfo().Answer())
        game->User->allships = *kinds;
    else
        Log::Info("Error load data of ships");
    // Runs even when the kinds of units could not be loaded.
    co_await ReloadProfile(game);
}

void DeleteAccount(Game& game, const Tracked& owner, std::function<void()> onAccepted) {
    // Held here because `player` refers into this record and is still used after the old user has
    // been replaced. The new user then gets the same record, and with it the same ID.
    const auto record = game.User->Info.Get();
    auto& player = *record;
    // Without a signed-in social user the request still goes out, with the id of a default
    // UserData.
    const auto account = game.SocialPlatform->localUser().value_or(UserData());
    Preferences::Outlast([&] {
        game.Server->DeleteAccount(player.ID, account.id).Run();
        The<Settings>().DeleteAll();
    });
    game.User = Make<User>();
    game.User->Info.Force(record);
    game.User->Load();
    ToldItems::Meet(player.ID); // He begins here, so everything will be news to him.
    AchievmentTessaron::Load(game);
    BaseReminders::CancelBuild();
    BaseReminders::CancelFreeGold();

    player.Name = StoreNewUserName();
    game.Server->ChangeNickname(player.ID, player.Name).Run();
    Launch(game.welcomeNewPlayer())->onFinished.Add(owner, [onAccepted = std::move(onAccepted)](bool) {
        onAccepted();
    });
}

Routine LoadShop(Ref<Game> game, ShopListeners listeners) {
    if (const auto products = co_await ActiveProducts(*game).Answer())
        game->Shop->LoadProducts(*products);

    const Tracked& owner = *listeners.owner;
    // Replace takes the place of an earlier handler, where Add would leave both and answer one
    // purchase twice after a second LoadShop.
    game->Shop->onBuyProduct.Replace(owner, [game, listeners] { Launch(AfterPurchase(game, listeners)); });
    game->Shop->onUpdateResource.Replace(owner, [listeners](const std::string& typeRes, int) {
        if (typeRes == "gold")
            listeners.onGold();
    });
    game->Shop->onDealsTimeOff.Replace(owner, [game] {
        const auto add = [game](const std::vector<Product>& products) {
            game->Shop->AddProducts(products);
            // The products are added even while the shop has no render; only an existing one is
            // updated.
            if (game->Shop->render)
                game->Shop->render->UpdateProducts(game->Shop->Products);
        };
        ActiveProducts(*game).OnOk(*game->Shop, add).Run();
    });
}

} // namespace LobbyRequests
