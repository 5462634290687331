/*
 * Carries a purchase from the press to the last window. The plain path takes the single sale, has
 * the server record it, lets the overlay end, and only then shows gold or a box. An offer goes the
 * same way but shows both, and a watched video skips the record, since its package arrives with
 * the video. The windows raise `onBuyProduct` as they end, also for an empty box.
 */
#include "shop/Shop.h"

#include "app/Game.h"
#include "app/config/RemoteConfig.h"
#include "app/store/ITessaronStore.h"
#include "app/user/User.h"
#include "engine/core/Find.h"
#include "foundation/log/Log.h"
#include "platform/Console.h"
#include "player/local/CatalogueRow.h"
#include "player/server/IServerAPI.h"
#include "screens/top/TopMenuUI.h"
#include "shop/Sale.h"
#include "shop/rewards/RewardMaster.h"
#include "shop/rewards/RewardVideo.h"
#include "shop/screen/ShopRender.h"

namespace {

auto AskForBox(const Game& game, const Product& product) {
    return game.Server->LoadDalyDealsBox(game.User->Profile().ID, product.ID).Answer();
}

/// An error and an answer without a package both count as an empty box.
std::vector<PartShipData> PartsOf(const std::optional<IServerAPI::Package>& answer) {
    return answer && *answer ? (*answer)->shipParts : std::vector<PartShipData>();
}

void ReportEarned(const std::vector<PartShipData>& parts) {
    for (const auto& stack : parts)
        Log::AddEvent("Leaderboads", "earn",
                      {{"value", std::to_string(stack.Count)}, {"currency", "partship_" + stack.ID}});
}

} // namespace

// Takes the product by value, because `Withdraw` erases the listed one while this routine still
// needs it. `goldRests` and `sale` are locals so that they last until the routine has ended, its
// windows included.
Routine Shop::Buy(Product product) {
    const bool isFree = product.Currency == "free";
    const auto goldRests = TopMenuUI::RestGold();
    const auto sale = BeginSale();
    // Without the sale the server is not asked, and the answer counts as a refusal.
    const auto granted =
        sale ? co_await RecordSale(*game, product, !isFree).Answer() : std::optional<bool>(false);
    // This asks whether there was an answer at all. A refusal holds false, which is an answer, so
    // it is not logged here.
    if (isFree && !granted)
        Log::AddEvent("Shop", "Fail", "Save_Server_Purchasing");
    if (granted != true)
        co_return render->FailBuyProduct();

    if (CatalogueRow::Of(product.ID).Gives != ProductKind::PartBox) {
        co_await CompleteOverlay(product.ID);
        RefreshItems();
        co_return co_await ShowGold(product.Amount);
    }
    // The box is fetched before the overlay is told to end, so the overlay covers the wait.
    const auto parts = PartsOf(co_await AskForBox(*game, product));
    co_await CompleteOverlay(product.ID);
    // A free deal whose box is empty stays in the list and can be tried again. One that was paid
    // for is withdrawn even then.
    if (isFree && parts.empty())
        co_return;
    Withdraw(product.ID);
    if (isFree)
        ReportEarned(parts);
    co_await ShowBox(parts);
}

void Shop::BuyProduct(const std::string& idProduct, std::function<void(const Product&)> onDone,
                      std::function<void()> onFail) {
    if (const auto* listed = FindBy(Products, &Product::ID, idProduct))
        Launch(BuyOffer(*listed, std::move(onDone), std::move(onFail)));
    else
        onFail();
}

// Can run before the shop was ever opened, hence the check for a screen. `Buy` needs none, as it
// is started from the screen.
Routine Shop::BuyOffer(Product product, std::function<void(const Product&)> onDone,
                       std::function<void()> onFail) {
    const auto goldRests = TopMenuUI::RestGold();
    const auto sale = BeginSale();
    if (!sale || co_await RecordSale(*game, product).Answer() != true) {
        if (render)
            render->FailBuyProduct();
        co_return onFail();
    }
    co_await CompleteOverlay(product.ID);
    if (CatalogueRow::Of(product.ID).Gives != ProductKind::SpecialOffer)
        co_return onFail();
    co_await ShowGold(product.Amount);
    onDone(product);
    // The box is asked for only after the gold window, so a box that fails to come does not hold
    // back the gold or the first report.
    co_await ShowBox(PartsOf(co_await AskForBox(*game, product)));
    onDone(product);
}

void Shop::BuyForVideo(const Product& product) {
    const auto onFinished = [self = Ref(this)](bool watched) {
        if (!watched)
            self->render->FailBuyProduct();
    };
    // Called with a kind of resource and a package. An empty kind marks the call that carries the
    // box, and others are passed over.
    const auto onResource = [self = Ref(this), product](const auto& kind, const ResourcePackage& package) {
        if (kind.empty())
            Launch(self->DeliverWatched(product, package));
    };
    const int gold = RemoteConfig::Int("RewardAdsGoldAmount_int");
    if (CanShowVideo() && RewardVideo::Of(*game).Show("Shop", product.ID, gold, onFinished, onResource, true))
        return;
    // Locks the tile at once instead of waiting for the next look at the tiles.
    render->LockItem(product.ID, true);
    render->FailBuyProduct();
}

// The package is a copy, since the routine goes on after the callback that brought it has
// returned.
Routine Shop::DeliverWatched(Product product, ResourcePackage package) {
    co_await CompleteOverlay(product.ID);
    onBuyProduct.Raise();
    Withdraw(product.ID);
    ReportEarned(package.shipParts);
    Console::Info("Recieved reward box for ads dealy");
}

// Ends at once where there is no screen. Otherwise it waits for the overlay to go, so that no
// reward window opens beneath it. The id is a copy because the routine may outlast the caller's
// text.
Routine Shop::CompleteOverlay(std::string idProduct) {
    if (!render)
        co_return;
    render->CompleteBuyProduct(idProduct);
    co_await Until([this] { return !render->IsProcessing(); });
}

// The resource event comes while the window is closing, so listeners hear of the gold before they
// hear that the purchase is over.
Routine Shop::ShowGold(int amount) {
    co_await RewardMaster::ShowGold(
        game->Store->Screen("RewardGoldAds"), amount, [&] { onUpdateResource.Raise("gold", amount); }, true);
    onBuyProduct.Raise();
}

Routine Shop::ShowBox(std::vector<PartShipData> parts) {
    if (!parts.empty())
        co_await RewardMaster::ShowShipPart(game->Store->Screen("RewardBox"), parts);
    onBuyProduct.Raise();
}

// The screen must exist. The id must not be a reference into `Products`, whose elements move
// during the erasing; callers pass the id of their own copy.
void Shop::Withdraw(const std::string& idProduct) {
    render->HideItem(idProduct);
    std::erase_if(Products, [&](const Product& product) { return product.ID == idProduct; });
}
