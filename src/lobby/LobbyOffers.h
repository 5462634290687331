#pragma once

#include "engine/core/Owned.h"
#include "player/deals/DalyDeals.h"
#include "player/profile/CommanderInfo.h"

class Game;
class OrvikLobbyRender;
class Screen;
class StateOrvikBazaUpgrade;
class TopMenuUI;

/// The offers that open by themselves when they are due, their buttons, and the goods behind the panels of
/// the village.
class LobbyOffers : public Tracked {
public:
    LobbyOffers(Ref<Game> game, Ref<TopMenuUI> bar, Ref<OrvikLobbyRender> mapPage,
                Ref<StateOrvikBazaUpgrade> basePage);

    /// The end of the advertisements, which has its button on the map page.
    void SetUpRemoveAds();
    /// The limited offer, which has its button in the village.
    void LoadOffer();

private:
    void OfferDeal(const DalyDeals& deals);
    CommanderInfo& Me() const;

    Ref<Game> game;
    Ref<TopMenuUI> bar;
    Ref<OrvikLobbyRender> mapPage;
    Ref<StateOrvikBazaUpgrade> basePage;
    Ref<Screen> offerAtEntry;
};
