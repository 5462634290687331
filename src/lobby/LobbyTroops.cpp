/*
 * Puts up the page where troops are improved with parts, and draws the player's attention to it.
 * LoadTroopUpgrader has to run first, as it makes the page and its actions, which the tab handler
 * uses unchecked. CallToTroops then picks between marker, tutorial and tip from the player's
 * record.
 */
#include "app/achievements/AchievmentTessaron.h"
#include "app/store/ITessaronStore.h"
#include "app/user/User.h"
#include "lobby/StateOrvikLobby.h"
#include "lobby/base/LobbyRequests.h"
#include "progression/troops/TroopPartActions.h"
#include "progression/troops/UpgradeTroopRender.h"
#include "screens/registry/GameRegister.h"
#include "screens/tabs/DownMenuUI.h"
#include "screens/tabs/ScrollerScreens.h"
#include "screens/tips/Tip.h"

namespace {

constexpr auto troopTip = "Tip.EnterUpgradeShip";
constexpr int partsForTheTutorial = 4, mostMapWinsWithTheTutorial = 2;
constexpr int highestAttackRank = 100;

} // namespace

Routine StateOrvikLobby::LoadTroopUpgrader() {
    // The page is built from the player's units, so they have to be loaded before it.
    co_await LobbyRequests::LoadUnits(game);
    upgradeTroopRender = Make<UpgradeTroopRender>(game->Store->Screen("ShipUpgrader"),
                                                  UserInfo().Fleet.units.Units, game->User->allships);
    mainScroller->SetPositionScreen(-1, upgradeTroopRender->Root());
    // The page stays on for a frame, in which its parts start.
    co_await NextFrame();

    upgradeTroopRender->Hide();
    troopActions = Make<TroopPartActions>(game, upgradeTroopRender, topMenuResource);
    CallToTroops();
    AchievmentTessaron::Update("FirstUpgradeShip", *game->User);
    ShowTroopOffers();
}

// Parts and troops are looked at separately: any part in stock will do, together with any of three
// troops whose attack side is below rank 100. A troop the player lacks, or one without an attack
// side, does not count.
bool StateOrvikLobby::HasPartsToUse() const {
    const auto canGrow = [this](const char* kind) {
        const auto* troop = UserInfo().Fleet.units.Find(kind);
        return troop && troop->attackSide && troop->attackSide->currentRank < highestAttackRank;
    };
    return std::ranges::any_of(ListShipParts(), [](const auto& stack) { return stack.Count > 0; }) &&
           std::ranges::any_of(std::array{"troop1", "troop2", "troop3"}, canGrow);
}

void StateOrvikLobby::CallToTroops() {
    auto& me = UserInfo();
    // With no experience the marker is left as it is, not switched off.
    if (me.Experience > 0)
        renderDownMenu->MarkerOpenUnitUpgrader(HasPartsToUse());

    const auto* militia = me.Fleet.units.Find("troop1");
    if (!militia)
        return;
    const auto* swords = me.FindPart("attack");
    // Four attack parts and two map wins still start the tutorial; three parts or a third win do
    // not.
    if (swords && swords->Count >= partsForTheTutorial &&
        me.Stats.HexMapWinBattle <= mostMapWinsWithTheTutorial)
        upgradeTroopRender->StartTutorial(*militia);
    if (me.Stats.HexMapWinBattle == 1 && militia->attackSide && militia->attackSide->currentRank == 0)
        StoreTips::Show(troopTip);
}

// Runs on leaving the tab as well as on entering. During a change of level it does nothing at all.
void StateOrvikLobby::OnTroopTab(bool on) {
    if (IsChangingLevel())
        return;
    // It also stays in sight while it glides away; the page that is chosen next hides it.
    upgradeTroopRender->Show();
    The<GameRegister>().Post(TutorialActions::UpgradeTroop);
    if (UserInfo().Stats.FightsWin == 1)
        StoreTips::Hide(troopTip);
    troopActions->Refresh();
    upgradeTroopRender->Mute(on);
}
