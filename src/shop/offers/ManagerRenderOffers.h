#pragma once

#include "engine/core/Ref.h"
#include "player/deals/DalyDeals.h"

#include <functional>

class Game;
class TopMenuUI;

/// Opens the offers, and carries out their taking. A window lives until it is closed or the lobby ends, which
/// hears of a reward through the events of the `Shop`. Without a game nothing opens; a template or product
/// that is missing is logged. The top bar and `onBought` may be absent.
namespace ManagerRenderOffers {

using OnBought = std::function<void()>;

/// The day's free gold, while `deals` holds it, and two larger packs.
void OpenTrippleGoldOfferNoAds(const DalyDeals* deals, Ref<Game> game, Ref<TopMenuUI> topMenuResource);
inline void OpenTrippleGoldOfferNoAds(const std::shared_ptr<DalyDeals>& deals, Ref<Game> game,
                                      Ref<TopMenuUI> topMenuResource) {
    OpenTrippleGoldOfferNoAds(deals.get(), std::move(game), std::move(topMenuResource));
}
/// The special offer among the deals, or null.
const DalyDeals::ProductDeals* RunningOffer(const DalyDeals& deals);
// These two open no window for what cannot be taken now.
/// `onBought` comes as soon as it is recorded.
void CreateScreenRemoveAdsOffer(Ref<Game> game, Ref<TopMenuUI> topMenuResource, OnBought onBought = {});
/// The limited offer. `onBought` comes after its gold window.
void CreateScreenOffer(DalyDeals::ProductDeals deals, Ref<Game> game, Ref<TopMenuUI> topMenuResource,
                       OnBought onBought = {});
/// It opens by itself once an hour.
bool WasOfferShownThisHour();
void ForgetOfferShown();
void OpenDoubleEquipmentOffer(Ref<Game> game, Ref<TopMenuUI> topMenuResource);

// These two are for every object that registers in `GameData::Objects`, and ignore all but their panel.
void MarketArmy(Tracked& obj, Ref<Game> game, Ref<TopMenuUI> topMenuResource, OnBought onBought = {});
void GateKeyOffers(Tracked& obj, Ref<Game> game, OnBought onBought = {});

} // namespace ManagerRenderOffers
