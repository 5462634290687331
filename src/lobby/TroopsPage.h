#pragma once

#include "engine/time/RoutineTask.h"
#include "player/profile/CommanderInfo.h"

class DownMenuUI;
class Game;
class ScrollerScreens;
class TopMenuUI;
class TroopPartActions;
class UpgradeTroopRender;

namespace Orvik::Hexmap {
class HexMapManager;
}

/// The page of the troops with its offers, its tips and the bubble on its tab.
class TroopsPage : public Tracked {
public:
    /// Stays on until `Greet`, so that its parts start.
    TroopsPage(Ref<Game> game, Ref<TopMenuUI> bar, ScrollerScreens& pager);

    /// Calls the player to it from the map, if there is one and something to do.
    void Greet(DownMenuUI& tabs, const Ref<Orvik::Hexmap::HexMapManager>& map);
    void SetShown(bool shown);
    void OnTab(bool on);
    /// Draws parts and troops anew.
    void Refresh();

private:
    Routine CallHere(Ref<Orvik::Hexmap::HexMapManager> map);
    bool HasPartsToUse() const;
    void ShowOffers();
    CommanderInfo& Me() const;

    Ref<Game> game;
    Ref<TopMenuUI> bar;
    const Owned<UpgradeTroopRender> upgradeTroopRender;
    const Owned<TroopPartActions> actions;
};
