#pragma once

#include "engine/core/Ref.h"
#include "engine/time/Routine.h"
#include "player/deals/DalyDeals.h"
#include "player/profile/CommanderInfo.h"

class Game;
class OrvikLobbyRender;
class StateOrvikBazaUpgrade;
class TopMenuUI;

/// The offers that open by themselves when they are due, their buttons, and the goods behind the panels of
/// the village.
class LobbyOffers : public Tracked {
public:
    LobbyOffers(Ref<Game> game, Ref<TopMenuUI> bar, Ref<OrvikLobbyRender> mapPage,
                Ref<StateOrvikBazaUpgrade> village);

    /// The end of the advertisements, which has its button on the map page.
    void SetUpRemoveAds();
    /// The limited offer, which has its button in the village. One that the player has met stays there for
    /// its time, also when it would not open any more.
    void LoadOffer();

private:
    /// Unless the player has opened it himself by then.
    Routine OfferRemoveAds();
    Routine OfferInTurn(DalyDeals::ProductDeals deal);
    void OpenRemoveAds();
    bool MayOfferOpen() const;
    void OfferDeal(const DalyDeals& deals);
    void HideWhatWasTaken();
    /// After the day's gift. If that was something else, the limited offer comes back tomorrow, and its
    /// button says so.
    void KeepPromise();
    bool IsOfferPromised() const;
    /// The same for a purchase, which may outlast the lobby.
    std::function<void()> OnTaken();
    CommanderInfo& Me() const;

    Ref<Game> game;
    Ref<TopMenuUI> bar;
    Ref<OrvikLobbyRender> mapPage;
    Ref<StateOrvikBazaUpgrade> village;
    bool hasSeenRemoveAds = false;
    /// What the button in the village leads to.
    std::optional<DalyDeals::ProductDeals> offered;
};
