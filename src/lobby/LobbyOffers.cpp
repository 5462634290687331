/*
 * Decides when the end of the advertisements and the limited offer open by themselves, and keeps
 * their buttons in step with what the player has taken. An offer that is due waits for its turn in
 * a routine and checks again afterwards whether it still applies. A purchase or a gift comes back
 * through one shared callback, which removes a button or turns the running limited offer into a
 * promise. The promise and the offer met last are kept in the settings and so outlive a restart,
 * while the offer now running is kept in memory.
 */
#include "lobby/LobbyOffers.h"

#include "app/Game.h"
#include "app/config/RemoteConfig.h"
#include "app/user/User.h"
#include "foundation/log/Log.h"
#include "lobby/page/OrvikLobbyRender.h"
#include "platform/storage/Settings.h"
#include "player/GameData.h"
#include "player/server/IServerAPI.h"
#include "screens/top/TopMenuUI.h"
#include "screens/turns/Turn.h"
#include "settlement/page/StateOrvikBazaUpgrade.h"
#include "shop/Shop.h"
#include "shop/offers/ManagerRenderOffers.h"

namespace {

constexpr int mapWinsForRemoveAds = 3;
constexpr int mapWinsForOfferAfterFight = 4;
constexpr int goldWithoutNeed = 1200;
/// Holds the offer that made way for another gift. It comes back once, whatever gold the player has by then.
constexpr auto promisedOfferKey = "PromisedOffer";
/// Holds the end of the offer that the player has met last, as text that sorts by time.
constexpr auto metOfferKey = "MetOfferUntil";

} // namespace

LobbyOffers::LobbyOffers(Ref<Game> game, Ref<TopMenuUI> bar, Ref<OrvikLobbyRender> mapPage,
                         Ref<StateOrvikBazaUpgrade> village)
    : game(std::move(game)), bar(std::move(bar)), mapPage(std::move(mapPage)), village(std::move(village)) {
    // The panels of the village register when they are opened.
    The<GameData>().Objects.onRegistry.Add(*this, [this](Tracked& registered) {
        ManagerRenderOffers::MarketArmy(registered, this->game, this->bar, OnTaken());
        ManagerRenderOffers::GateKeyOffers(registered, this->game);
    });
    // From here on the members have to be used, because the parameters of the same names were
    // moved from.
    this->game->Shop->onBuyProduct.Add(*this, OnTaken());
}

CommanderInfo& LobbyOffers::Me() const {
    return game->User->Profile();
}

void LobbyOffers::SetUpRemoveAds() {
    // With two wins there is no button, with exactly three the offer also opens by itself, and
    // from four on the button is left alone. Any payment hides it.
    const int wins = Me().Stats.HexMapWinBattle;
    if (Me().Payments != 0 || wins < mapWinsForRemoveAds)
        return mapPage->VisibleRemoveAds(false);
    if (wins == mapWinsForRemoveAds)
        Launch(OfferRemoveAds());
    mapPage->VisibleRemoveAds(true, [this] { OpenRemoveAds(); });
}

Routine LobbyOffers::OfferRemoveAds() {
    const Turn turn;
    co_await turn.Come();
    if (!hasSeenRemoveAds)
        OpenRemoveAds();
}

void LobbyOffers::OpenRemoveAds() {
    hasSeenRemoveAds = true;
    ManagerRenderOffers::CreateScreenRemoveAdsOffer(game, bar, OnTaken());
}

void LobbyOffers::LoadOffer() {
    if (Me().TransactionHistory.HasGiftToday())
        return KeepPromise();
    if (RemoteConfig::Bool("Offer1_bool"))
        game->Server->LoadDeals(Me().ID).OnOk(*this, [this](const auto& deals) { OfferDeal(*deals); }).Run();
}

// A fight in this session holds the offer back until the fourth win on the map. Otherwise 1199
// gold is little enough and 1200 is not, unless the offer was promised.
bool LobbyOffers::MayOfferOpen() const {
    const bool tooSoon = game->User->lastFight && Me().Stats.HexMapWinBattle < mapWinsForOfferAfterFight;
    return !tooSoon && (Me().MoneyPoint < goldWithoutNeed || IsOfferPromised());
}

void LobbyOffers::OfferDeal(const DalyDeals& deals) {
    const auto* deal = ManagerRenderOffers::RunningOffer(deals);
    if (!deal)
        return Log::Info("No offer deal for show !");
    auto& settings = The<Settings>();
    const auto end = deal->time.ToFullIso({});
    const bool opens = MayOfferOpen();
    // For a rich player an earlier stored end means an offer he has not met, and he gets none. An
    // equal end means that he has met this one, so its button is set up without opening it.
    if (!opens && settings.GetText(metOfferKey) < end)
        return;
    settings.SetText(metOfferKey, end);
    // Cleared after MayOfferOpen has read it. The other way round, a promised offer would not open
    // for a player with 1200 gold or more.
    settings.Delete(promisedOfferKey);
    offered = *deal;
    Log::Info("Setup offer " + deal->id);
    // The button may be pressed long after this call, so it keeps its own copy of the deal.
    village->SetupOffer1(&deals,
                         [this, deal = *deal] { ManagerRenderOffers::CreateScreenOffer(deal, game, bar); });
    if (opens)
        Launch(OfferInTurn(*deal));
}

// The deal is taken by value because the routine goes on after the loaded deals are gone.
Routine LobbyOffers::OfferInTurn(DalyDeals::ProductDeals deal) {
    const Turn turn;
    co_await turn.Come();
    // The wait may have lasted past the end of the offer, or another opening may have come first.
    if (deal.time > The<Clock>().UtcNow() && !ManagerRenderOffers::WasOfferShownThisHour())
        ManagerRenderOffers::CreateScreenOffer(deal, game, bar);
}

// One thing a day is given, and a payment ends the videos by itself.
void LobbyOffers::HideWhatWasTaken() {
    if (Me().Payments != 0)
        mapPage->VisibleRemoveAds(false);
    if (Me().TransactionHistory.HasGiftToday())
        KeepPromise();
}

void LobbyOffers::KeepPromise() {
    // An offer that has already ended is not promised. Without one in memory, as after a restart,
    // the stored promise stays as it is.
    if (offered && offered->time > The<Clock>().UtcNow())
        The<Settings>().SetText(promisedOfferKey, offered->id);
    offered.reset();
    if (IsOfferPromised())
        village->PostponeOffer1();
    else
        village->SetupOffer1(nullptr, {});
}

bool LobbyOffers::IsOfferPromised() const {
    const auto id = The<Settings>().GetText(promisedOfferKey);
    // An offer that was bought itself is no longer owed, so its button goes away instead of
    // speaking of tomorrow.
    return !id.empty() && !Me().DalyDeals.HasBeenPurchased(id);
}

std::function<void()> LobbyOffers::OnTaken() {
    return [self = Ref(this)] {
        if (self)
            self->HideWhatWasTaken();
    };
}
