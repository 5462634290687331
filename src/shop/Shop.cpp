/*
 * Keeps the list of products and runs the screen that shows them. The first opening makes the
 * screen and sends its purchases to the sales routines; later openings show the same one again.
 * Two tasks run from construction on, one for the state of the tiles and one for the countdown,
 * and both pass over their work while there is no screen. Prices and filters are worked out from
 * the catalogue and a small JSON text, without a shop.
 */
#include "shop/Shop.h"

#include "app/Game.h"
#include "app/store/ITessaronStore.h"
#include "app/user/User.h"
#include "engine/core/Find.h"
#include "engine/sound/Sounds.h"
#include "engine/text/Localization.h"
#include "player/local/FakeServerAPI.h"
#include "shop/rewards/RewardVideo.h"
#include "shop/screen/ShopRender.h"

namespace {

constexpr double secondsBetweenVideoChecks = 5;
constexpr double secondsBetweenCountdowns = 60;
constexpr auto dealsStayFresh = TimeSpan::FromHours(1);

// The list is optional so that a missing one, which keeps all products, differs from an empty one,
// which keeps none.
struct ProductIds {
    std::optional<std::vector<std::string>> Items;

    FIELDS(Items)
};

// The currency decides the text: 250 in gold gives the amount 250, the text "250" and the coin. A
// price in money keeps its amount, but the player reads the word for taking it.
Shop::Price PriceOf(const Product& product) {
    if (product.Currency == "free")
        return {0, Localized("Shop.Free")};
    if (product.Currency == "adsvideo")
        return {0, Localized("Shop.Watch"), "video"};
    if (product.Currency == "gold")
        return {std::trunc(product.Viewprice), fmt::format("{}", product.Viewprice), "coin"};
    return {product.Viewprice, Localized("Shop.Take")};
}

} // namespace

// The tasks are declared last in the class, so the other fields are set before a task starts and
// outlive it.
Shop::Shop(Ref<Game> game)
    : game(std::move(game)), lastCheckDeals(The<Clock>().UtcNow()),
      adsProductUpdateTask(StartTask(KeepItemsCurrent())), dealsTime(StartTask(KeepCountingDown())) {}

Shop::PriceTable Shop::Prices() {
    PriceTable table;
    for (const auto& product : FakeServerAPI::Products())
        table[product.ID] = PriceOf(product);
    return table;
}

// The list grows while it is searched, so an id that comes twice in `list` is added once as well.
// The entry that was there first stays as it is.
void Shop::AddProducts(const std::vector<Product>& list) {
    for (const auto& product : list)
        if (!FindBy(Products, &Product::ID, product.ID))
            Products.push_back(product);
}

std::vector<Product> Shop::FilterProducts(std::vector<Product> list, const std::string& json) {
    if (const auto kept = FromSmallJson<ProductIds>(json); kept && kept->Items)
        std::erase_if(list, [&](const Product& product) { return !Holds(*kept->Items, product.ID); });
    return list;
}

void Shop::Open() {
    if (render && render->IsOpen())
        return;
    const bool again = bool(render);
    if (again) {
        render->Show();
    } else if (const auto pattern = game->Store->Screen("Shop")) {
        render = Make<ShopRender>(pattern, Products);
        render->onBuyItem.Add(*this, [this](const Product& product) {
            product.Currency == "adsvideo" ? BuyForVideo(product) : void(Launch(Buy(product)));
        });
    } else {
        // No screen could be had, so the visit is not counted, and the next opening tries again.
        return;
    }
    ++game->User->OpenShop;
    The<Sounds>().Play("shop_bell");
    SetupTimeDayDeal();
    RefreshItems();
    // The first opening does not ask for new deals, however late it comes.
    if (again && The<Clock>().UtcNow() - lastCheckDeals > dealsStayFresh)
        onDealsTimeOff.Raise();
}

void Shop::Close() {
    if (render)
        render->Hide();
}

// Works by the local clock: at 10:15 the screen gets 13 hours and 45 minutes.
void Shop::SetupTimeDayDeal() const {
    const auto now = The<Clock>().LocalNow();
    const auto sinceMidnight = now - now.Date();
    if (render)
        render->UpdateTimeDeals(23 - sinceMidnight.Hours(), 60 - sinceMidnight.Minutes());
}

// A video can become ready or run out while the screen is open, and nothing here is told of it, so
// the tiles are looked at again and again.
Routine Shop::KeepItemsCurrent() {
    while (true) {
        RefreshItems();
        co_await GameSeconds(secondsBetweenVideoChecks);
    }
}

Routine Shop::KeepCountingDown() {
    while (true) {
        SetupTimeDayDeal();
        co_await GameSeconds(secondsBetweenCountdowns);
    }
}

bool Shop::CanShowVideo() const {
    return RewardVideo::CanOffer(*game);
}

// A video's tile follows whether a video can be offered now, and a tile priced in money follows
// the player's profile. Tiles of neither sort are left alone.
void Shop::RefreshItems() const {
    if (!render)
        return;
    for (const auto& product : Products)
        if (product.Currency == "adsvideo")
            render->LockItem(product.ID, !CanShowVideo());
        else if (product.IsPricedInMoney())
            render->ShowState(product.ID, AvailabilityOf(product, game->User->Profile()));
}
