/*
 * Assembles a small game around the shop: store, user, local server, shop and advertisements,
 * without the rest of the application. Loading fills the profile, offers a first deal, fetches the
 * products and then makes the top bar. The bar doubles as the sign that the bench is ready, so
 * update, overlay and access from outside wait for it. Purchases and videos change the profile,
 * from which the bar and the printed line are refreshed.
 */
#include "debug/shop/ShopBench.h"

#include "app/Game.h"
#include "app/config/RemoteConfig.h"
#include "app/store/ITessaronStore.h"
#include "app/user/User.h"
#include "engine/core/Find.h"
#include "player/GameData.h"
#include "player/local/CatalogueRow.h"
#include "player/local/FakeServerAPI.h"
#include "screens/top/TopMenuUI.h"
#include "shop/ads/AdmobWrapper.h"
#include "shop/offers/ManagerRenderOffers.h"
#include "shop/rewards/RewardMaster.h"
#include "shop/rewards/RewardVideo.h"
#include "shop/screen/ShopRender.h"

COMPONENT(ShopBench, gold, flags, army, keys, offerButton)

namespace {

constexpr auto benchPlayer = "shopper";
constexpr auto benchOfferLasts = TimeSpan::FromHours(6);
constexpr Vec2 pairSize{144, 104};
constexpr float pairsTop = 1176;

} // namespace

// Null until loading has made the bar, though the game exists earlier, so that nobody gets it
// without a profile and products.
Ref<Game> ShopBench::GetGame() const {
    return bar ? Ref<Game>(game) : nullptr;
}

CommanderInfo& ShopBench::Me() const {
    return game->User->Profile();
}

void ShopBench::Start() {
    game = Make<Game>();
    game->Store = The<GameData>().Store();
    game->User = Make<User>();
    game->Server = Make<FakeServerAPI>();
    // The same server also goes to the global game data, so that code which asks there sees the
    // same player.
    The<GameData>().Server = game->Server;
    game->Shop = Make<Shop>(game);
    game->Advertisement = Make<AdmobWrapper>();
    game->Advertisement->IntervalShowInterAds = 0;
    Run(Load());
}

Routine ShopBench::Load() {
    // Everything below works on the profile, so nothing may touch it before this answer.
    game->User->Info =
        *co_await game->Server->LoadPlayerProfile2(benchPlayer, "Shopper", "", gold, false).Answer();
    // The flags on the bar are the player's experience, as the call that fills the bar shows.
    Me().Experience = flags;
    Me().DalyDeals.deals.push_back({"freegold200", The<Clock>().UtcNow() + TimeSpan::FromDays(1)});
    OfferNextDeal();
    co_await LoadProducts();

    bar = Make<TopMenuUI>(game->Store->Screen("ResourceInfo"));
    bar->SetGold(Me().MoneyPoint, false);
    bar->SetFlags(Me().Experience, false);
    bar->StartUpdate();
    // Needs the bar, which the handlers capture or use. There is no wait between making the bar
    // and this call, so no frame sees one without the other.
    Connect();
}

void ShopBench::Connect() {
    RewardMaster::FlyCoinsTo(*bar);
    // The arguments are ignored, because the total is read from the profile again.
    game->Shop->onUpdateResource.Add(*this, [this](const std::string&, int) { CountGold(); });
    game->Shop->onDealsTimeOff.Add(*this, [this] { Run(LoadProducts()); });
    The<GameData>().Objects.onRegistry.Add(*this, [this](Tracked& object) {
        ManagerRenderOffers::MarketArmy(object, game, bar);
        ManagerRenderOffers::GateKeyOffers(object, game);
    });
    OffersGoldStandartLauncher::ShowButton(true, *this, [this] { OpenGoldOffer(); });
    offerButton->btnBuy->onClick.Add(*this, [this] { OpenLimitedOffer(); });
}

Routine ShopBench::LoadProducts() {
    auto& shop = *game->Shop;
    shop.LoadProducts(*co_await game->Server->LoadShopProducts(Me().ID, "").Answer());
    // The shop window may not exist now. Then the new products just stay in the shop.
    if (shop.render)
        shop.render->UpdateProducts(shop.Products);
}

void ShopBench::Update() {
    if (!bar)
        return;
    game->Advertisement->Update();
    KeepAdsLoaded();
    PrintChanges();
}

// Runs in each frame, so an advertisement that was used up or failed to load is asked for again.
// The rewarded kind is left out while advertisements are disabled or one is open.
void ShopBench::KeepAdsLoaded() const {
    auto& ads = *game->Advertisement;
    if (!game->IsAdsDisable() && !ads.IsOpen() && !ads.IsLoaded("REWARD"))
        ads.Load("UpgradeBaza", "REWARD", {}, {});
    if (!ads.IsLoaded("INTER"))
        ads.Load("AfterFight", "INTER", {}, {});
}

void ShopBench::OnOverlay(Overlay& overlay) {
    if (!bar)
        return;
    auto& ads = *game->Advertisement;
    const auto canShow = [&](const char* kind) { return !game->IsAdsDisable() && ads.IsCanShow(kind); };
    // In pairs along the lower edge, where they cover no window.
    int pairs = 0;
    const auto pair = [&](const std::function<void()>& fill) {
        // Each call moves one width to the right: the five pairs start at 0, 144, 288, 432 and 576
        // and end at 720. The counter starts at zero in each pass, so the places stay the same.
        overlay.ScrollView({pairSize.x * static_cast<float>(pairs++), pairsTop}, pairSize, fill);
    };
    pair([&] {
        if (overlay.Button("Shop"))
            game->Shop->Open();
        if (overlay.Button("New player")) {
            // Only the experience goes back to zero, while gold and deals stay. The products are
            // fetched again for the changed player.
            Me().Experience = 0;
            Run(LoadProducts());
        }
    });
    pair([&] {
        if (overlay.Button("Gold offer"))
            OpenGoldOffer();
        if (overlay.Button("Equipment"))
            ManagerRenderOffers::OpenDoubleEquipmentOffer(game, bar);
    });
    pair([&] {
        if (overlay.Button("Remove ads"))
            ManagerRenderOffers::CreateScreenRemoveAdsOffer(game, bar);
        if (overlay.Button("Limited offer"))
            OpenLimitedOffer();
    });
    pair([&] {
        if (overlay.Button("Army"))
            army->Press();
        if (overlay.Button("Keys"))
            keys->Press();
    });
    pair([&] {
        // The first condition is asked before the button is drawn, so the button is missing while
        // no video can be shown.
        if (canShow("REWARD") && overlay.Button("Video"))
            PlayVideo();
        if (canShow("INTER") && overlay.Button("Interstitial"))
            ads.Show("", "INTER", {}, {});
    });
}

// Looks for the first special offer in the catalogue that the player has not bought yet. If there
// is one, the button gets an end six hours from now; if all are bought, it gets an empty time.
void ShopBench::OfferNextDeal() {
    auto& deals = Me().DalyDeals;
    const auto* next = FindIf(FakeServerAPI::Products(), [&](const Product& product) {
        return CatalogueRow::Of(product.ID).Gives == ProductKind::SpecialOffer &&
               !deals.HasBeenPurchased(product.ID);
    });
    offerButton->finish = next ? The<Clock>().UtcNow() + benchOfferLasts : DateTime();
    // A deal is added only if none is running, so that two limited offers do not overlap.
    if (next && !ManagerRenderOffers::RunningOffer(deals))
        deals.deals.push_back({next->ID, offerButton->finish});
}

void ShopBench::OpenGoldOffer() const {
    ManagerRenderOffers::OpenTrippleGoldOfferNoAds(&Me().DalyDeals, game, bar);
}

void ShopBench::OpenLimitedOffer() {
    if (!ManagerRenderOffers::RunningOffer(Me().DalyDeals))
        OfferNextDeal();
    // Looked up again, because the step above may have added a deal. If all offers have been
    // bought there is still none, and no window opens.
    if (const auto* deal = ManagerRenderOffers::RunningOffer(Me().DalyDeals))
        ManagerRenderOffers::CreateScreenOffer(*deal, game, bar,
                                               [self = Ref(this)] { self->OfferNextDeal(); });
}

// The reward goes through the shared video service, with the amount taken from the remote
// configuration. The callback then brings the bar up to date.
void ShopBench::PlayVideo() {
    const auto onResource = [self = Ref(this)](const std::string&, const ResourcePackage&) {
        self->CountGold();
    };
    RewardVideo::Of(*game).Show("BazaUpgrade", "gold", RemoteConfig::Int("RewardAdsGoldAmount_int"), {},
                                onResource, true);
}

void ShopBench::CountGold() const {
    bar->SetGold(Me().MoneyPoint, true);
}

void ShopBench::PrintChanges() {
    const auto line = fmt::format("gold: {}, payments: {}, videos: {}", Me().MoneyPoint, Me().Payments,
                                  Me().Stats.ViewRewardAds);
    // The exchange stores the new line and yields the old one, so a line such as "gold: 500,
    // payments: 0, videos: 1" is printed once per change and not in each frame.
    if (std::exchange(printed, line) != line)
        fmt::print("{}\n", line);
}
