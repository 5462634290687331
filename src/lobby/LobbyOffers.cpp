#include "lobby/LobbyOffers.h"

#include "app/Game.h"
#include "app/config/RemoteConfig.h"
#include "app/user/User.h"
#include "foundation/log/Log.h"
#include "lobby/page/OrvikLobbyRender.h"
#include "player/GameData.h"
#include "player/server/IServerAPI.h"
#include "screens/top/TopMenuUI.h"
#include "screens/widgets/OpenWindow.h"
#include "settlement/page/StateOrvikBazaUpgrade.h"
#include "shop/Shop.h"
#include "shop/offers/ManagerRenderOffers.h"

namespace {

constexpr int mapWinsForRemoveAds = 3;
constexpr int mapWinsForOfferAfterFight = 4;
constexpr int goldWithoutNeed = 1200;
constexpr double secondsToSeeTheOutcome = 3;

} // namespace

LobbyOffers::LobbyOffers(Ref<Game> game, Ref<TopMenuUI> bar, Ref<OrvikLobbyRender> mapPage,
                         Ref<StateOrvikBazaUpgrade> village, std::function<bool()> isMapAtRest)
    : game(std::move(game)), bar(std::move(bar)), mapPage(std::move(mapPage)), village(std::move(village)),
      isMapAtRest(std::move(isMapAtRest)) {
    // The panels of the village register when they are opened.
    The<GameData>().Objects.onRegistry.Add(*this, [this](Tracked& registered) {
        ManagerRenderOffers::MarketArmy(registered, this->game, this->bar, OnTaken());
        ManagerRenderOffers::GateKeyOffers(registered, this->game);
    });
    this->game->Shop->onBuyProduct.Add(*this, OnTaken());
}

CommanderInfo& LobbyOffers::Me() const {
    return game->User->Profile();
}

void LobbyOffers::SetUpRemoveAds() {
    const int wins = Me().Stats.HexMapWinBattle;
    if (Me().Payments != 0 || wins < mapWinsForRemoveAds)
        return mapPage->VisibleRemoveAds(false);
    const auto offer = [this] { ManagerRenderOffers::CreateScreenRemoveAdsOffer(game, bar, OnTaken()); };
    if (wins == mapWinsForRemoveAds)
        Launch(OpenInTime(offer));
    mapPage->VisibleRemoveAds(true, offer);
}

void LobbyOffers::LoadOffer() {
    const bool tooSoon = game->User->lastFight && Me().Stats.HexMapWinBattle < mapWinsForOfferAfterFight;
    if (!RemoteConfig::Bool("Offer1_bool") || tooSoon || Me().MoneyPoint >= goldWithoutNeed)
        return;
    game->Server->LoadDeals(Me().ID).OnOk(*this, [this](const auto& deals) { OfferDeal(*deals); }).Run();
}

void LobbyOffers::OfferDeal(const DalyDeals& deals) {
    const auto* deal = ManagerRenderOffers::RunningOffer(deals);
    if (!deal)
        return Log::Info("No offer deal for show !");
    Log::Info("Setup offer " + deal->id);
    const auto offer = [this, deal = *deal] { ManagerRenderOffers::CreateScreenOffer(deal, game, bar); };
    village->SetupOffer1(&deals, offer);

    Launch(OpenInTime([offer, end = deal->time] {
        if (end > The<Clock>().UtcNow() && !ManagerRenderOffers::WasOfferShownThisHour())
            offer();
    }));
}

Routine LobbyOffers::OpenInTime(std::function<void()> open) {
    co_await Until(isMapAtRest);
    if (game->User->lastFight)
        co_await GameSeconds(secondsToSeeTheOutcome);
    co_await Until([this] { return isMapAtRest() && !IsWindowOpen(); });
    open();
}

// One thing a day is given, and a payment ends the videos by itself.
void LobbyOffers::HideWhatWasTaken() {
    if (Me().Payments != 0)
        mapPage->VisibleRemoveAds(false);
    if (Me().TransactionHistory.HasGiftToday())
        village->SetupOffer1(nullptr, {});
}

std::function<void()> LobbyOffers::OnTaken() {
    return [self = Ref(this)] {
        if (self)
            self->HideWhatWasTaken();
    };
}
