/*
 * Puts the workshop page and the list of all ships at one place of the pager, and keeps both in
 * step with the player's record. Purchases and placed parts run through the actions object, whose
 * events fill the list again. Greet comes once the tabs exist: it redraws everything, then chooses
 * the marker and the hints by the player's progress. SetInView follows the tab and switches
 * lesson, sounds and surroundings.
 */
#include "naval/states/lobby/ShipsPage.h"

#include "app/Game.h"
#include "app/achievements/AchievmentTessaron.h"
#include "app/store/ITessaronStore.h"
#include "app/user/User.h"
#include "foundation/ui/forms/Form.h"
#include "naval/combat/TessaronModeData.h"
#include "naval/meta/fleet/ShipShortInfo.h"
#include "naval/meta/fleet/UpgradeShipRender.h"
#include "naval/states/frame/DownmenuRender.h"
#include "naval/states/frame/TopMenuRender.h"
#include "naval/states/lobby/ShipPartActions.h"
#include "screens/tabs/ScrollerScreens.h"
#include "screens/tips/Tip.h"
#include "screens/turns/Speak.h"

namespace Tessaron {
namespace {

constexpr int shipPagePlace = -1;
constexpr int partsForShipTutorial = 4, winsForShipPageShop = 6, shipsForList = 4;

} // namespace

// The order of the members in the class matters here: Me() reads game while the page is being
// made, and the actions take the finished page.
ShipsPage::ShipsPage(Ref<Game> givenGame, Ref<TopMenuRender> bar, ScrollerScreens& pager)
    : game(std::move(givenGame)),
      upgradeShipRender(Make<UpgradeShipRender>(game->Store->Screen("ShipUpgrader"), Me().Fleet.units.Units,
                                                game->User->allships)),
      list(Make<ShipShortInfo>(Form::Create(game->Store->Screen("ListShips"), "Canvas"))),
      actions(Make<ShipPartActions>(game, upgradeShipRender, bar)) {
    list->Hide();
    pager.SetPositionScreen(shipPagePlace, upgradeShipRender->Root());
    pager.SetPositionScreen(shipPagePlace, list->Root());
    actions->onChanged.Add(*this, [this] { FillList(); });
    actions->onRankBought.Add(*this, [this](const auto&) { FillList(); });
    if (Me().Stats.FightsWin >= winsForShipPageShop)
        upgradeShipRender->ShowButtonShop([bar] { bar->onTopUpGold.Raise(); });
}

CommanderInfo& ShipsPage::Me() const {
    return game->User->Profile();
}

Ref<ShipShortInfo> ShipsPage::List() const {
    return list;
}

void ShipsPage::Greet(Ref<DownmenuRender> tabs) {
    Refresh();
    FillList();
    actions->onPartPlaced.Add(*tabs, [tabs](const std::string&) { tabs->MarkerOpenUpShip(false); });
    auto& me = Me();
    // A player without experience keeps his tab's marker as it was.
    if (me.Experience > 0)
        tabs->MarkerOpenUpShip(ShipPartActions::HasPartsToUse(me));

    if (const auto* shun = me.Fleet.units.Find("shun")) {
        // Three attack parts do not start the lesson, four do.
        if (const auto* cannons = me.FindPart("attack"); cannons && cannons->Count >= partsForShipTutorial)
            upgradeShipRender->StartTutorial(*shun);
        const auto& fight = game->User->lastFight;
        const bool hasGivenUp = fight && fight->verdict == Verdict::CAPITULATION;
        // Meant for the moment after the very first win. With a price of 400, a player with 400
        // gold is led to the page and one with 399 is not, since the hint would end at a button
        // that he cannot use. Without a last fight on record he does not count as having given up.
        if (me.Stats.FightsWin == 1 && !hasGivenUp && shun->attackSide &&
            shun->attackSide->currentRank == 0 && actions->CanReachRank(*shun, "attack"))
            Launch(Speak(Page::Race, StoreTips::Find("Tip.EnterUpgradeShip")));
    }
    AchievmentTessaron::Update("FirstUpgradeShip", *game->User);
}

void ShipsPage::Refresh() {
    actions->Refresh();
}

void ShipsPage::FillList() {
    const auto& me = Me();
    // With three ships or fewer the list stays as it is, empty on a first visit.
    if (std::ssize(me.Fleet.units.Units) < shipsForList)
        return;
    const auto open = [this](const std::string& kind) {
        upgradeShipRender->OpenShip(kind);
        list->Hide();
    };
    for (const auto& kind : game->User->allships) {
        const auto* owned = me.Fleet.units.Find(kind.id);
        // An owned ship goes in with the player's own ranks, another one with its entry from the
        // list of all ships.
        list->Add(owned ? *owned : kind, owned != nullptr, game->Store->ModeData().ships, me.PartsShip, open);
    }
}

void ShipsPage::SetInView(bool inView) {
    if (inView) {
        Refresh();
        upgradeShipRender->OpenLesson();
    }
    // The argument reads against the name: true is passed when the page comes into view, which is
    // when the workshop is to be heard.
    upgradeShipRender->Mute(inView);
    upgradeShipRender->ShowSurroundings(inView);
}

} // namespace Tessaron
