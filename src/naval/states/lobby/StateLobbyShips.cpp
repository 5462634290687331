/*
 * Sets up the ship page beside the first page, connects the shop to the lobby, and fetches and
 * shows the limited offer. `LoadShipUpgrader` has to come first: the hints, the ship list and the
 * shop's purchase callback use the objects that it makes. Changes to parts or ranks come back as
 * events and fill the list again. The offer takes two steps, as `LoadOffer` stores the deal in
 * `limitedOffer` and `CreateScreenOffer` shows the deal it is given.
 */
#include "app/achievements/AchievmentTessaron.h"
#include "app/config/RemoteConfig.h"
#include "app/store/ITessaronStore.h"
#include "app/user/User.h"
#include "foundation/ui/forms/Form.h"
#include "lobby/base/LobbyRequests.h"
#include "naval/combat/TessaronModeData.h"
#include "naval/meta/fleet/ShipShortInfo.h"
#include "naval/meta/fleet/UpgradeShipRender.h"
#include "naval/states/StateBazaUpgrade.h"
#include "naval/states/frame/DownmenuRender.h"
#include "naval/states/frame/TopMenuRender.h"
#include "naval/states/lobby/ShipPartActions.h"
#include "naval/states/lobby/StateLobby.h"
#include "player/server/IServerAPI.h"
#include "screens/tabs/ScrollerScreens.h"
#include "screens/tips/Tip.h"
#include "shop/offers/ManagerRenderOffers.h"

namespace Tessaron {
namespace {

// The first page sits at 0. The upgrade page and the ship list share this one place, so opening a
// ship from the list hides the list.
constexpr int shipPagePlace = -1;
constexpr int partsForShipTutorial = 4, winsForShipPageShop = 6, shipsForList = 4;

} // namespace

// The units are awaited first because the upgrade page is built from them. The page and the top
// bar must in turn exist before `ShipPartActions`, which is given both.
Routine StateLobby::LoadShipUpgrader() {
    co_await LobbyRequests::LoadUnits(game);
    upgradeShipRender = Make<UpgradeShipRender>(game->Store->Screen("ShipUpgrader"),
                                                UserInfo().Fleet.units.Units, game->User->allships);
    mainScroller->SetPositionScreen(shipPagePlace, upgradeShipRender->Root());
    listShipsRender = Make<ShipShortInfo>(Form::Create(game->Store->Screen("ListShips"), "Canvas"));
    listShipsRender->Hide();
    mainScroller->SetPositionScreen(shipPagePlace, listShipsRender->Root());
    co_await NextFrame();

    shipActions = Make<ShipPartActions>(game, upgradeShipRender, topMenuResource);
    shipActions->onPartPlaced.Add(*this,
                                  [this](const std::string&) { renderDownMenu->MarkerOpenUpShip(false); });
    shipActions->onChanged.Add(*this, [this] { FillShipList(); });
    shipActions->onRankBought.Add(*this, [this](const auto&) { FillShipList(); });
    CallToShips();
    FillShipList();
    AchievmentTessaron::Update("FirstUpgradeShip", *game->User);
    if (UserInfo().Stats.FightsWin >= winsForShipPageShop)
        upgradeShipRender->ShowButtonShop([this] { OpenShop(); });
}

// Draws the player to the ship page by up to three hints. The marker needs some experience; the
// tutorial and the tip also need the ship `shun` in the fleet.
void StateLobby::CallToShips() {
    auto& me = UserInfo();
    if (me.Experience > 0)
        renderDownMenu->MarkerOpenUpShip(ShipPartActions::HasPartsToUse(me));

    const auto* shun = me.Fleet.units.Find("shun");
    if (!shun)
        return;
    // With 3 attack parts nothing happens, with 4 the tutorial starts. A player without an entry
    // for that part is passed over.
    if (const auto* cannons = me.FindPart("attack"); cannons && cannons->Count >= partsForShipTutorial)
        upgradeShipRender->StartTutorial(*shun);
    // Exactly one win counts, so the tip no longer comes after the second, nor once the attack
    // side has a rank above 0.
    if (me.Stats.FightsWin == 1 && shun->attackSide && shun->attackSide->currentRank == 0)
        StoreTips::Show("Tip.EnterUpgradeShip");
}

// Does nothing for a fleet of 3 ships; from 4 on, every ship of the game is listed. An owned one
// goes in with the player's own record, the others with their general description.
void StateLobby::FillShipList() {
    const auto& me = UserInfo();
    if (std::ssize(me.Fleet.units.Units) < shipsForList)
        return;
    const auto open = [this](const std::string& kind) {
        upgradeShipRender->OpenShip(kind);
        listShipsRender->Hide();
    };
    for (const auto& kind : game->User->allships) {
        const auto* owned = me.Fleet.units.Find(kind.id);
        listShipsRender->Add(owned ? *owned : kind, owned != nullptr, game->Store->ModeData().ships,
                             me.PartsShip, open);
    }
}

// No coroutine itself: it hands on the routine of `HookUpShop`. The callbacks read `shipActions`
// and the bar only when a purchase happens, so both must exist by then.
Routine StateLobby::LoadShop() {
    return LobbyRequests::HookUpShop(
        game, {.owner = visit,
               .onBought = [this] { shipActions->Refresh(); },
               .onGold = [this] { topMenuResource->ShowGain(UserInfo().MoneyPoint); }});
}

void StateLobby::LoadOffer() {
    if (!RemoteConfig::Bool("Offer1_bool") || game->User->lastFight)
        return;
    const auto pick = [this](const std::shared_ptr<DalyDeals>& deals) {
        // If the deals hold no `offer1`, `limitedOffer` stays as it was.
        if (const auto* deal = deals->FindDeal("offer1"))
            limitedOffer = *deal;
    };
    game->Server->LoadDeals(UserInfo().ID).OnOk(*this, pick).Run();
}

void StateLobby::CreateScreenOffer(const DalyDeals::ProductDeals& deal) {
    // The island page is captured as it is now and tested when the callback runs, since there may
    // be none. It is then set up with no offer.
    ManagerRenderOffers::CreateScreenOffer(deal, game, topMenuResource, [base = BasePage()] {
        if (base)
            base->SetupOffer1(nullptr, {});
    });
}

} // namespace Tessaron
