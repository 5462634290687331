#include "shop/Shop.h"

#include "app/Game.h"
#include "app/config/RemoteConfig.h"
#include "app/user/User.h"
#include "engine/core/Find.h"
#include "foundation/log/Log.h"
#include "platform/Console.h"
#include "player/server/IServerAPI.h"
#include "shop/LooseScreens.h"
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

void Shop::Buy(const Product& product) {
    if (product.Currency == "free")
        BuyFree(product);
    else if (product.Currency == "adsvideo")
        BuyForVideo(product);
    else
        BuyPriced(product, [self = Ref(this), product] { return self->DeliverPriced(product); }, {});
}

void Shop::BuyProduct(const std::string& idProduct, std::function<void(const Product&)> onDone,
                      std::function<void()> onFail) {
    if (const auto* listed = FindBy(Products, &Product::ID, idProduct))
        BuyPriced(
            *listed,
            [=, self = Ref(this), product = *listed] { return self->DeliverOffer(product, onDone, onFail); },
            onFail);
    else if (onFail)
        onFail();
}

void Shop::BuyFree(const Product& product) {
    Sale{.game = game,
         .product = product,
         .reported = false,
         .showReward = [self = Ref(this), product] { return self->DeliverFree(product); },
         .onRefused =
             [self = Ref(this)](bool serverFailed) {
                 if (serverFailed)
                     Log::AddEvent("Shop", "Fail", "Save_Server_Purchasing");
                 self->render->FailBuyProduct();
             }}
        .Start();
}

void Shop::BuyForVideo(const Product& product) {
    const auto onFinished = [self = Ref(this)](bool watched) {
        if (!watched)
            self->render->FailBuyProduct();
    };
    const auto onResource = [self = Ref(this), product](const auto& kind, const ResourcePackage& package) {
        if (kind.empty())
            Launch(self->DeliverWatched(product, package));
    };
    const int gold = RemoteConfig::Int("RewardAdsGoldAmount_int");
    if (CanShowVideo() && RewardVideo::Of(*game).Show("Shop", product.ID, gold, onFinished, onResource, true))
        return;
    render->LockItem(product.ID, true);
    render->FailBuyProduct();
}

void Shop::BuyPriced(const Product& product, std::function<Routine()> showReward,
                     std::function<void()> onFail) {
    if (product.Currency.size() != 3)
        Game::SendLog("No Valid", "Currency is not correct : " + product.Currency, "").Run();
    const auto onRefused = [self = Ref(this), onFail](bool) {
        if (self->render)
            self->render->FailBuyProduct();
        if (onFail)
            onFail();
    };
    Sale{.game = game, .product = product, .showReward = std::move(showReward), .onRefused = onRefused}
        .Start();
}

Routine Shop::CompleteOverlay(std::string idProduct) {
    if (!render || !render->Root())
        co_return;
    render->CompleteBuyProduct(idProduct);
    co_await Until([this] { return !render->IsProcessing(); });
}

Routine Shop::DeliverFree(Product product) {
    const auto parts = PartsOf(co_await AskForBox(*game, product));
    co_await CompleteOverlay(product.ID);
    if (parts.empty())
        co_return;
    Withdraw(product.ID);
    ReportEarned(parts);
    co_await ShowBox(parts);
}

Routine Shop::DeliverWatched(Product product, ResourcePackage package) {
    co_await CompleteOverlay(product.ID);
    onBuyProduct.Raise();
    Withdraw(product.ID);
    ReportEarned(package.shipParts);
    Console::Info("Recieved reward box for ads dealy");
}

Routine Shop::DeliverPriced(Product product) {
    co_await CompleteOverlay(product.ID);
    if (Strings::Contains(product.Place, "deal")) {
        Withdraw(product.ID);
        co_await ShowBox(PartsOf(co_await AskForBox(*game, product)));
    } else {
        co_await ShowGold(product.Amount);
    }
}

Routine Shop::DeliverOffer(Product product, std::function<void(const Product&)> onDone,
                           std::function<void()> onFail) {
    co_await CompleteOverlay(product.ID);
    if (!Strings::Contains(product.Place, "offer")) {
        if (onFail)
            onFail();
        co_return;
    }
    co_await ShowGold(product.Amount);
    if (onDone)
        onDone(product);
    co_await ShowBox(PartsOf(co_await AskForBox(*game, product)));
    if (onDone)
        onDone(product);
}

Routine Shop::ShowGold(int amount) {
    co_await RewardMaster::ShowGold(
        GetScreenTemplate(game, "RewardGoldAds"), amount, [&] { onUpdateResource.Raise("gold", amount); },
        true);
    onBuyProduct.Raise();
}

Routine Shop::ShowBox(std::vector<PartShipData> parts) {
    if (!parts.empty())
        co_await RewardMaster::ShowShipPart(GetScreenTemplate(game, "RewardBox"), parts);
    onBuyProduct.Raise();
}

void Shop::Withdraw(const std::string& idProduct) {
    render->HideItem(idProduct);
    std::erase_if(Products, [&](const Product& product) { return product.ID == idProduct; });
}
