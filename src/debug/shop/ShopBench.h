#pragma once

#include "engine/overlay/DebugPanel.h"
#include "player/profile/CommanderInfo.h"
#include "shop/offers/BtnOffer.h"
#include "shop/offers/OfferLaunchers.h"

class Game;
class TopMenuUI;

/// The bench of the shop, the offers and the videos. It does for them what lobby and village do in the game.
class ShopBench : public DebugPanel {
public:
    int gold = 3000;
    int flags = 1500;
    Required<OffersArmyLauncher> army;
    Required<OffersGateKeysLauncher> keys;
    Required<BtnOffer> offerButton;

    void Fields(FieldVisitor& v) override;
    void Start() override;
    void Update() override;
    void OnOverlay(Overlay& overlay) override;

    /// Null until the player is loaded.
    Ref<Game> GetGame() const;

private:
    CommanderInfo& Me() const;
    Routine Load();
    void Connect();
    Routine LoadProducts();
    void KeepAdsLoaded() const;
    void OfferNextDeal();
    void OpenGoldOffer() const;
    void OpenLimitedOffer();
    void PlayVideo();
    void CountGold() const;
    void PrintChanges();

    Owned<Game> game;
    Owned<TopMenuUI> bar;
    std::string printed;
};
