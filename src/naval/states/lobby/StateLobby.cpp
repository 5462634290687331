/*
 * Makes one SeaVisit for each stay in the lobby, and keeps the top bar and the settings from one
 * stay to the next. Leaving, restarting and deleting the account all pass through EndVisit, which
 * uses the bar and the settings, so these may be dropped only after it.
 */
#include "naval/states/lobby/StateLobby.h"

#include "app/store/ITessaronStore.h"
#include "app/user/User.h"
#include "lobby/base/LobbyAmbience.h"
#include "lobby/base/LobbyRequests.h"
#include "lobby/settings/SettingsWiring.h"
#include "naval/meta/GameSettingsRender.h"
#include "naval/states/StateLoadGame.h"
#include "naval/states/frame/TopMenuRender.h"
#include "naval/states/lobby/SeaVisit.h"
#include "screens/loading/LoadTipUI.h"
#include "shop/Shop.h"

namespace Tessaron {

void StateLobby::OnEnter() {
    StateGameBase::OnEnter();
    // The bar is missing on the first entry, and again after DeleteAccount has dropped it.
    if (!topMenuResource)
        MakeTopBar();
    visit = Make<SeaVisit>(game, topMenuResource);
}

void StateLobby::OnLeave() {
    EndVisit();
    LobbyAmbience::Stop(0.5f);
    StateGameBase::OnLeave();
}

void StateLobby::EndVisit() {
    game->Shop->Close();
    ShowSettings(false);
    topMenuResource->Hide();
    topMenuResource->StopFlights();
    visit.reset();
    Screen::DestroyLeft();
}

Ref<SeaVisit> StateLobby::Visit() const {
    return visit;
}

void StateLobby::RestartLoadlobby() {
    // The tip goes up first, to cover the time in which no page stands.
    ShowLoadingTip(*game, game->User->Profile().Experience);
    EndVisit();
    OnEnter();
}

void StateLobby::GoToChangeUser() {
    // Set before the change of state, so that the loading finds it.
    game->User->tryChangeUser = true;
    game->StateControllerGame.SetState<StateLoadGame>();
}

void StateLobby::MakeTopBar() {
    topMenuResource = Make<TopMenuRender>(game->Store->Screen("ResourceInfo"));
    // The bar also serves the battle, which has no pages that the settings could act on.
    topMenuResource->onSettings.Add(*this, [this](bool on) { ShowSettings(on && visit); });

    settingsScreen = Make<GameSettingsRender>(game->Store->Screen("Settings"));
    settingsScreen->AddClose([this] { ShowSettings(false); });
    WireSettings(*settingsScreen, game,
                 {.onReload = [this] { GoToChangeUser(); }, .onDeleteAccount = [this] { DeleteAccount(); }});
}

bool StateLobby::ShowsSettings() const {
    return settingsScreen->IsShown();
}

// The cross, the bar's button and EndVisit all come through here, which keeps the bar's toggle in
// step with the screen.
void StateLobby::ShowSettings(bool shown) {
    topMenuResource->SetSettingsOpen(shown);
    shown ? settingsScreen->Show() : settingsScreen->Hide();
}

// The visit goes first: it stores things as it ends.
void StateLobby::DeleteAccount() {
    ShowLoadingTip(*game, game->User->Profile().Experience);
    EndVisit();
    // Dropping the bar makes OnEnter build it and the settings anew. OnEnter runs from the
    // request's callback, and until then there is no visit.
    settingsScreen.reset();
    topMenuResource.reset();
    LobbyRequests::DeleteAccount(*game, *this, [this] { OnEnter(); });
}

} // namespace Tessaron
