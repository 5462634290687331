/*
 * Assembles the lobby's parts by hand around a local server. Signing in fills `game` with store,
 * server and user, and everything built afterwards reads from it. The tabs then drive the rest:
 * one toggles the troop page, another the backpack. The troop page can be replaced at any later
 * time, while bar, tabs and pager stay.
 */
#include "debug/screens/LobbyFrame.h"

#include "app/achievements/AchievmentTessaron.h"
#include "app/config/RemoteConfig.h"
#include "app/store/ITessaronStore.h"
#include "app/user/User.h"
#include "foundation/ui/forms/Form.h"
#include "player/GameData.h"
#include "player/TroopKind.h"
#include "player/local/FakeServerAPI.h"
#include "player/parts/PartTypes.h"
#include "player/parts/TroopParametersUtils.h"
#include "progression/avatars/AvatarManager.h"

Routine LobbyFrame::Load() {
    // Has to finish first: `Pattern` needs the store and `Me` needs the profile.
    co_await SignIn();
    bar = Make<TopMenuUI>(Pattern("ResourceInfo"));
    bar->SetAvatar(AvatarManager::Instance()->GetSprite());
    bar->SetGold(Me().MoneyPoint, false);
    bar->StartUpdate();
    tabs = Make<DownMenuUI>(Pattern("Downmenu"));
    pager = Make<ScrollerScreens>(Pattern("MainScroller"), 1080);
    pager->BindDownMenu(*tabs);
    // Comes after bar and pager, since the page is placed in the pager and its actions work on the
    // bar.
    BuildTroopPage();

    tabs->MarkerOpenUnitUpgrader(true);
    tabs->OpenUnitUpgrader()->onValueChanged.Add(*this, [this](bool on) { SwitchTroopPage(on); });
    tabs->OpenBackpack()->interactable = true;
    tabs->OpenBackpack()->onValueChanged.Add(*this, [this](bool on) { SwitchBackpack(on); });
}

void LobbyFrame::BuildTroopPage() {
    troopPage =
        Make<UpgradeTroopRender>(Pattern("ShipUpgrader"), Me().Fleet.units.Units, game->User->allships);
    pager->SetPositionScreen(-1, troopPage->Root());
    // Made anew together with the page, because the actions are tied to the page they were given.
    partActions = Make<TroopPartActions>(game, troopPage, bar);
    // The result of `Find` is dereferenced unchecked, so the fleet must contain `TROOP1`.
    troopPage->StartTutorial(*Me().Fleet.units.Find(TroopKind::TROOP1));
}

CommanderInfo& LobbyFrame::Me() const {
    return game->User->Profile();
}

Ref<Node> LobbyFrame::Pattern(const std::string& screen) const {
    return game->Store->Screen(screen);
}

Routine LobbyFrame::SignIn() {
    game->Store = The<GameData>().Store();
    game->Server = Make<FakeServerAPI>();
    // The same server is also put into the global `GameData`, for code that doesn't have this
    // `game`.
    The<GameData>().Server = game->Server;
    game->User = Make<User>();
    const int gold = RemoteConfig::Int("StartMoney_int");
    const auto profile =
        co_await game->Server->LoadPlayerProfile2("bench", "Oak Knight", "", gold, false).Answer();
    game->User->Info = profile.value();
    game->User->ActivateMagnet();
    AchievmentTessaron::Load(*game);

    // `allships` gets the whole catalogue, while the player owns its first two entries. The
    // catalogue must therefore hold at least two.
    const auto& kinds = game->User->allships = TroopParametersUtils::Catalogue();
    Me().Fleet.units.Units.assign(kinds.begin(), kinds.begin() + 2);
    // Changes the counts of stacks that the profile already lists and adds none.
    for (auto& stack : Me().PartsShip)
        stack.Count = stack.ID == PartTypes::attack ? 6 : 0;
}

void LobbyFrame::SwitchTroopPage(bool on) {
    troopPage->Mute(on);
    // Refreshed on showing only; switching away leaves the actions as they are.
    if (on)
        partActions->Refresh();
}

void LobbyFrame::SwitchBackpack(bool on) {
    // Created at the first switch and kept, so later switches open and close the same panel.
    if (!backpack)
        backpack = Form::Create(Pattern("Inventory"), "Canvas");
    const auto panel = backpack->Get<InventoryPanel>();
    // Set before `Open` at each switch, so the panel has the current profile when it appears.
    panel->userInfo = game->User->Info.Get();
    on ? panel->Open() : panel->Close();
}
