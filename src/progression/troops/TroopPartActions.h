#pragma once

#include "engine/core/Owned.h"
#include "progression/upgrades/PartActions.h"

class TopMenuUI;
class UpgradeTroopRender;

/// Answers the troop page with the `PartActions` of the troops, and keeps the page, the top bar's gold and
/// the bubble of the troops tab in step with them. The tabs are found in `GameData`.
class TroopPartActions : public Tracked {
public:
    /// Fills the page at once.
    TroopPartActions(Ref<Game> game, Ref<UpgradeTroopRender> page, Ref<TopMenuUI> bar);

    /// Draws the dock and all the player's troops anew: for whenever the page comes into view.
    void Refresh();

private:
    bool VideoCanPay() const;
    void PartPlaced(const std::string& partID);
    void RankBought(const PartActions::Rank& bought);
    void OfferVideo(const PartActions::Rank& next);

    Ref<Game> game;
    Ref<UpgradeTroopRender> page;
    Ref<TopMenuUI> bar;
    Owned<PartActions> actions;
};
