#pragma once

#include "app/Game.h"
#include "progression/backpack/InventoryPanel.h"
#include "progression/troops/TroopPartActions.h"
#include "progression/troops/UpgradeTroopRender.h"
#include "screens/tabs/DownMenuUI.h"
#include "screens/tabs/ScrollerScreens.h"
#include "screens/top/TopMenuUI.h"

/// The lobby's frame without the lobby: top bar, tabs, pager, troop page and backpack, for a new player on
/// the local server who owns militia, legion and six "attack" parts. It needs a stage.
class LobbyFrame : public Tracked {
public:
    Owned<Game> game = Make<Game>();
    Owned<TopMenuUI> bar;
    Owned<DownMenuUI> tabs;
    Owned<ScrollerScreens> pager;
    Owned<UpgradeTroopRender> troopPage;

    /// Signs the player in and puts everything up.
    Routine Load();
    /// Anew, as the lobby does after every battle.
    void BuildTroopPage();

    CommanderInfo& Me() const;
    Ref<Node> Pattern(const std::string& screen) const;

private:
    Routine SignIn();
    void SwitchTroopPage(bool on);
    void SwitchBackpack(bool on);

    Owned<TroopPartActions> partActions;
    OwnNode backpack;
};
