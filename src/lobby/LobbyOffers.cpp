#include "app/config/RemoteConfig.h"
#include "app/user/User.h"
#include "foundation/log/Log.h"
#include "lobby/StateOrvikLobby.h"
#include "lobby/base/LobbyRequests.h"
#include "lobby/page/OrvikLobbyRender.h"
#include "platform/storage/Settings.h"
#include "player/GameData.h"
#include "player/server/IServerAPI.h"
#include "progression/troops/TroopPartActions.h"
#include "progression/troops/UpgradeTroopRender.h"
#include "screens/top/TopMenuUI.h"
#include "settlement/page/StateOrvikBazaUpgrade.h"
#include "shop/offers/ManagerRenderOffers.h"

namespace {

constexpr int mapWinsForRemoveAds = 3;
constexpr int mapWinsForOfferAfterFight = 4;
constexpr int winsForTroopOffers = 6;
constexpr int goldWithoutNeed = 1200;

} // namespace

Routine StateOrvikLobby::LoadShop() {
    co_await LobbyRequests::HookUpShop(
        game,
        {.owner = visit, .onBought = [this] { troopActions->Refresh(); }, .onGold = [this] { ShowGold(); }});
    The<GameData>().Objects.onRegistry.Add(*visit, [this](Tracked& registered) {
        SubscribeArmyOffers(registered);
        SubscribeGateKeyOffers(registered);
    });
}

void StateOrvikLobby::SubscribeArmyOffers(Tracked& registered) const {
    ManagerRenderOffers::MarketArmy(registered, game, topMenuResource);
}

void StateOrvikLobby::SubscribeGateKeyOffers(Tracked& registered) const {
    ManagerRenderOffers::GateKeyOffers(registered, game);
}

void StateOrvikLobby::SetUpRemoveAds() {
    const int wins = UserInfo().Stats.HexMapWinBattle;
    if (UserInfo().Payments != 0 || wins < mapWinsForRemoveAds)
        return lobbyRender->VisibleRemoveAds(false);
    const auto offer = [this] {
        ManagerRenderOffers::CreateScreenRemoveAdsOffer(game, topMenuResource, [page = MapPage()] {
            if (page)
                page->VisibleRemoveAds(false);
        });
    };
    if (wins == mapWinsForRemoveAds)
        offer();
    lobbyRender->VisibleRemoveAds(true, offer);
}

void StateOrvikLobby::ShowTroopOffers() {
    if (std::max(UserInfo().Stats.FightsWin, UserInfo().Stats.HexMapWinBattle) < winsForTroopOffers)
        return;
    const auto showButtons = [this](const std::shared_ptr<DalyDeals>& deals) {
        upgradeTroopRender->ShowButtonShop(
            [this, deals] { ManagerRenderOffers::OpenTrippleGoldOfferNoAds(deals, game, topMenuResource); });
        upgradeTroopRender->ShowButtonBoxEquip(
            [this] { ManagerRenderOffers::OpenDoubleEquipmentOffer(game, topMenuResource); });
    };
    game->Server->LoadDeals(UserInfo().ID).OnOk(*visit, showButtons).Run();
}

void StateOrvikLobby::LoadOffer() {
    const bool tooSoon =
        game->User->lastFight && UserInfo().Stats.HexMapWinBattle < mapWinsForOfferAfterFight;
    if (!RemoteConfig::Bool("Offer1_bool") || tooSoon || UserInfo().MoneyPoint >= goldWithoutNeed)
        return;
    game->Server->LoadDeals(UserInfo().ID)
        .OnOk(*visit, [this](const auto& deals) { OfferDeal(*deals); })
        .Run();
}

void StateOrvikLobby::OfferDeal(const DalyDeals& deals) {
    const auto* deal =
        FindIf(deals.deals, [](const auto& each) { return Strings::Contains(each.id, "offer"); });
    if (!deal)
        return Log::Info("No offer deal for show !");
    Log::Info("Setup offer " + deal->id);
    const auto offer = [this, deal = *deal] {
        ManagerRenderOffers::CreateScreenOffer(deal, game, topMenuResource, [base = BasePage()] {
            if (base)
                base->SetupOffer1(nullptr, {});
        });
    };
    BasePage()->SetupOffer1(&deals, offer);

    const auto now = The<Clock>().UtcNow();
    const bool soldOut = deals.HasBeenPurchased(deal->id) && deal->id != "offer4";
    const bool shownThisHour =
        The<Settings>().GetText("LimitedOfferShownToday", "0") == std::to_string(now.Hour());
    if (!soldOut && deal->time > now && !shownThisHour)
        offer();
}
