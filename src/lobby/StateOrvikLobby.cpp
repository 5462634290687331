#include "lobby/StateOrvikLobby.h"

#include "app/states/ViewPage.h"
#include "app/user/User.h"
#include "engine/paint/Label.h"

void StateOrvikLobby::OnEnter() {
    StateGameBase::OnEnter();
    page = Make<ViewPage>(*game, "LobbyWelcome", "scenery/VillageView");
    const auto& player = game->User->Profile();
    page->Page().Find("Greeting/Words/Name")->Get<Label>()->ShowPlainText(player.Name);
    page->Page().Find("Greeting/Gold/Label")->Get<Label>()->SetText(std::to_string(player.MoneyPoint));
}

void StateOrvikLobby::OnLeave() {
    StateGameBase::OnLeave();
    page.reset();
}
