/*
 * Decides when the troop page is shown, marked on its tab and called to from the map, while
 * UpgradeTroopRender draws it and TroopPartActions refreshes it. The page is on after
 * construction; Greet hides it, sets the marker, starts the tutorial or the call if they are due,
 * and has the offers loaded. From then on OnTab follows the player onto the page and off it, and
 * takes the tip down.
 */
#include "lobby/TroopsPage.h"

#include "app/Game.h"
#include "app/achievements/AchievmentTessaron.h"
#include "app/store/ITessaronStore.h"
#include "app/user/User.h"
#include "lobby/hexmap/HexMapManager.h"
#include "lobby/tutorial/FirstRank.h"
#include "player/GameData.h"
#include "player/server/IServerAPI.h"
#include "progression/troops/TroopPartActions.h"
#include "progression/troops/UpgradeTroopRender.h"
#include "screens/registry/GameRegister.h"
#include "screens/tabs/DownMenuUI.h"
#include "screens/tabs/ScrollerScreens.h"
#include "screens/tips/Tip.h"
#include "screens/turns/Speak.h"
#include "shop/offers/ManagerRenderOffers.h"

namespace {

constexpr auto troopTip = "Tip.EnterUpgradeShip";
constexpr int partsForTheTutorial = 4, mostMapWinsWithTheTutorial = 2;
constexpr int highestAttackRank = 100;
constexpr int winsForTroopOffers = 6;
constexpr int placeOfTroops = -1;

} // namespace

// The order of the members matters: Me reads `game`, which has to be set before the render is
// made, and the actions need the finished render.
TroopsPage::TroopsPage(Ref<Game> givenGame, Ref<TopMenuUI> givenBar, ScrollerScreens& pager)
    : game(std::move(givenGame)), bar(std::move(givenBar)),
      upgradeTroopRender(Make<UpgradeTroopRender>(game->Store->Screen("ShipUpgrader"), Me().Fleet.units.Units,
                                                  game->User->allships)),
      actions(Make<TroopPartActions>(game, upgradeTroopRender, bar)) {
    pager.SetPositionScreen(placeOfTroops, upgradeTroopRender->Root());
}

CommanderInfo& TroopsPage::Me() const {
    return game->User->Profile();
}

void TroopsPage::Greet(DownMenuUI& tabs, const Ref<Orvik::Hexmap::HexMapManager>& map) {
    SetShown(false);
    Refresh();
    const auto& me = Me();
    if (me.Experience > 0)
        tabs.MarkerOpenUnitUpgrader(HasPartsToUse());

    if (const auto* militia = Me().Fleet.units.Find("troop1")) {
        const auto* swords = Me().FindPart("attack");
        if (swords && swords->Count >= partsForTheTutorial &&
            me.Stats.HexMapWinBattle <= mostMapWinsWithTheTutorial)
            upgradeTroopRender->StartTutorial(*militia);
        if (me.Stats.HexMapWinBattle == 1 && tabs.OpenUnitUpgrader()->interactable && CanBuyFirstRank(Me()))
            Launch(CallHere(map));
    }
    AchievmentTessaron::Update("FirstUpgradeShip", *game->User);
    // Either count is enough: 2 fights won and 6 wins on the map give 6, and the offers come.
    if (std::max(me.Stats.FightsWin, me.Stats.HexMapWinBattle) >= winsForTroopOffers)
        ShowOffers();
}

// A battle that counts down is lost for who follows the call, so it waits until none does.
Routine TroopsPage::CallHere(Ref<Orvik::Hexmap::HexMapManager> map) {
    // Without a map there is no battle to wait for, so the call goes out at once.
    const auto isBattle = [map] { return map && map->battles->Any(); };
    const auto tip = StoreTips::Find(troopTip);
    while (CanBuyFirstRank(Me())) {
        co_await Until([=] { return !isBattle(); });
        const Task speaking = StartTask(Speak(Page::Map, tip));
        // Two things end the wait. If the speaking is over, the call is done; if a battle has come
        // up first, the tip is hidden and the loop starts over, provided the first rank can still
        // be bought.
        co_await Until([&] { return !speaking->Running() || isBattle(); });
        if (!speaking->Running())
            co_return;
        StoreTips::Hide(troopTip);
    }
}

// Both are needed: a stack with parts left, and one of the three troops with an attack side below
// rank 100. At rank 99 a troop still counts, at 100 it no longer does.
bool TroopsPage::HasPartsToUse() const {
    const auto canGrow = [this](const char* kind) {
        const auto* troop = Me().Fleet.units.Find(kind);
        return troop && troop->attackSide && troop->attackSide->currentRank < highestAttackRank;
    };
    return std::ranges::any_of(Me().PartsShip, [](const auto& stack) { return stack.Count > 0; }) &&
           std::ranges::any_of(std::array{"troop1", "troop2", "troop3"}, canGrow);
}

void TroopsPage::ShowOffers() {
    const auto showButtons = [this](const std::shared_ptr<DalyDeals>& deals) {
        upgradeTroopRender->ShowButtonShop(
            [this, deals] { ManagerRenderOffers::OpenTrippleGoldOfferNoAds(deals, game, bar); });
        upgradeTroopRender->ShowButtonBoxEquip(
            [this] { ManagerRenderOffers::OpenDoubleEquipmentOffer(game, bar); });
    };
    // The buttons appear only once the deals have arrived; no handler is given for a failure,
    // which leaves them unshown.
    game->Server->LoadDeals(Me().ID).OnOk(*this, showButtons).Run();
}

void TroopsPage::SetShown(bool shown) {
    shown ? upgradeTroopRender->Show() : upgradeTroopRender->Hide();
}

void TroopsPage::OnTab(bool on) {
    The<GameRegister>().Post(TutorialActions::UpgradeTroop);
    StoreTips::Hide(troopTip);
    Refresh();
    upgradeTroopRender->Mute(on);
    upgradeTroopRender->ShowSurroundings(on);
    // He may have left the page at another troop than the one that the tab or the first lesson is about.
    if (on && CanBuyFirstRank(Me()))
        upgradeTroopRender->OpenShip(TroopKind::TROOP1);
    else if (const auto tabs = The<GameData>().Objects.Get<DownMenuUI>(); on && tabs->CallsToUnitUpgrader())
        upgradeTroopRender->OpenWhoTakesGear();
}

void TroopsPage::Refresh() {
    actions->Refresh();
}
