#pragma once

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
    /// Nothing opens by itself until `isMapAtRest`.
    LobbyOffers(Ref<Game> game, Ref<TopMenuUI> bar, Ref<OrvikLobbyRender> mapPage,
                Ref<StateOrvikBazaUpgrade> village, std::function<bool()> isMapAtRest);

    /// The end of the advertisements, which has its button on the map page.
    void SetUpRemoveAds();
    /// The limited offer, which has its button in the village.
    void LoadOffer();

    /// Opens a window once the last battle is settled, its outcome was seen and no other window is open.
    Routine OpenInTime(std::function<void()> open);

private:
    void OfferDeal(const DalyDeals& deals);
    void HideWhatWasTaken();
    /// The same for a purchase, which may outlast the lobby.
    std::function<void()> OnTaken();
    CommanderInfo& Me() const;

    Ref<Game> game;
    Ref<TopMenuUI> bar;
    Ref<OrvikLobbyRender> mapPage;
    Ref<StateOrvikBazaUpgrade> village;
    std::function<bool()> isMapAtRest;
};
