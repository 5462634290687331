/*
 * Ties one LobbyVisit to each stay in the lobby state: OnEnter builds it, OnLeave has it saved and
 * then destroyed. The header is made on the first entry and lent to the later visits, and only
 * deleting the account drops it, whereupon OnEnter makes a new one.
 */
#include "lobby/StateOrvikLobby.h"

#include "app/user/User.h"
#include "engine/scene/Templates.h"
#include "foundation/ui/Screen.h"
#include "lobby/LobbyHeader.h"
#include "lobby/LobbyVisit.h"
#include "lobby/base/LobbyAmbience.h"
#include "lobby/base/LobbyRequests.h"
#include "progression/avatars/AvatarManager.h"
#include "screens/blockers/ClickBlockers.h"
#include "screens/loading/LoadTipUI.h"
#include "start/StateOrvikLoadGame.h"

Ref<LobbyVisit> StateOrvikLobby::Visit() const {
    return visit;
}

void StateOrvikLobby::OnEnter() {
    StateGameBase::OnEnter();
    if (!header)
        header = Make<LobbyHeader>(game, SettingsEffects{.onReload = [this] { GoToChangeUser(); },
                                                         .onDeleteAccount = [this] { DeleteAccount(); }});
    visit = Make<LobbyVisit>(game, header);
}

void StateOrvikLobby::OnLeave() {
    header->Hide();
    // Save has to run while the visit still exists, as EndVisit destroys it.
    visit->Save();
    EndVisit();
    LobbyAmbience::Stop(0.5f);
    StateGameBase::OnLeave();
}

void StateOrvikLobby::EndVisit() {
    visit.reset();
    Screen::DestroyLeft();
    ClickBlockers::Clear();
}

void StateOrvikLobby::GoToChangeUser() {
    game->User->tryChangeUser = true;
    game->StateControllerGame.SetState<StateOrvikLoadGame>();
}

// The visit goes first and unsaved: it would bring the old village back.
void StateOrvikLobby::DeleteAccount() {
    ShowLoadingTip(*game, 0);
    // With the settings up, the map of the new player would take no touch.
    header->Hide();
    EndVisit();
    header.reset();

    // OnEnter runs here as a callback, without an OnLeave before it. As the header is gone by
    // then, it makes both header and visit afresh.
    LobbyRequests::DeleteAccount(*game, *this, [this] { OnEnter(); });
    AvatarManager::Instance()->GetNode().Destroy();
    Instantiate(The<Templates>().Find("avatars/Manager"));
}
