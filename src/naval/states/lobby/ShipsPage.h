#pragma once

#include "engine/core/Owned.h"
#include "player/profile/CommanderInfo.h"

class Game;
class ScrollerScreens;

namespace Tessaron {

class DownmenuRender;
class ShipPartActions;
class ShipShortInfo;
class TopMenuRender;
class UpgradeShipRender;

/// The page of the ships, with the list of all of them, its tips and the bubble on its tab.
class ShipsPage : public Tracked {
public:
    ShipsPage(Ref<Game> game, Ref<TopMenuRender> bar, ScrollerScreens& pager);

    Ref<ShipShortInfo> List() const;

    /// Calls the player to it, if there is something to do.
    void Greet(Ref<DownmenuRender> tabs);
    /// Draws parts and ships anew.
    void Refresh();
    void FillList();
    /// With the sounds of the workshop, and with what lies beside the page.
    void SetInView(bool inView);

private:
    CommanderInfo& Me() const;

    Ref<Game> game;
    const Owned<UpgradeShipRender> upgradeShipRender;
    const Owned<ShipShortInfo> list;
    const Owned<ShipPartActions> actions;
};

} // namespace Tessaron
