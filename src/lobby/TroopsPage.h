#pragma once

#include "engine/core/Owned.h"
#include "player/profile/CommanderInfo.h"

class DownMenuUI;
class Game;
class ScrollerScreens;
class TopMenuUI;
class TroopPartActions;
class UpgradeTroopRender;

/// The page of the troops with its offers, its tips and the bubble on its tab.
class TroopsPage : public Tracked {
public:
    /// Stays on until `Greet`, so that its parts start.
    TroopsPage(Ref<Game> game, Ref<TopMenuUI> bar, ScrollerScreens& pager);

    /// Calls the player to it, if there is something to do.
    void Greet(DownMenuUI& tabs);
    void SetShown(bool shown);
    void OnTab(bool on);
    /// Draws parts and troops anew.
    void Refresh();

private:
    bool HasPartsToUse() const;
    void ShowOffers();
    CommanderInfo& Me() const;

    Ref<Game> game;
    Ref<TopMenuUI> bar;
    const Owned<UpgradeTroopRender> upgradeTroopRender;
    const Owned<TroopPartActions> actions;
};
