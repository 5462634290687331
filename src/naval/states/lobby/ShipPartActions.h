#pragma once

#include "progression/upgrades/PartActions.h"

namespace Tessaron {

class TopMenuRender;
class UpgradeShipRender;

/// Answers the ship page. Unlike a troop's, a ship's rank is raised and paid in the record before the server
/// is asked; a refusal gives the gold back.
class ShipPartActions : public PartActions {
public:
    /// Fills the page at once.
    ShipPartActions(Ref<Game> game, Ref<UpgradeShipRender> page, Ref<TopMenuRender> bar);

    /// Draws the dock and all the player's ships anew.
    void Refresh();

    /// Whether that slot of the ship could reach its next rank with the player's parts and gold.
    bool CanReachRank(const GroupUnitInfo::Unit& ship, const std::string& part) const;

    /// Whether the player has a part, and a ship with ranks left to gain.
    static bool HasPartsToUse(const CommanderInfo& player);

private:
    bool CanPay(int price) const override;
    void Install(const Rank& next, int diffPrice, const std::string& currency) override;
    std::string ScreenOfUse(const std::string&) const override { return "shipsup_usedpart_attack"; }
    /// Whether whoever lacks gold is told so in a window, which may have a video for him.
    bool HasGoldOffer() const;
    void OfferGold();
    void ShowVideo(int gold);

    Ref<UpgradeShipRender> page;
    Ref<TopMenuRender> bar;
};

} // namespace Tessaron
