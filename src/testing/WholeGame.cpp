/*
 * Starts the game from its start scene and answers what tests ask about it while it runs.
 */
#include "testing/WholeGame.h"

#include "app/consent/UserConsentContext.h"
#include "engine/paint/Label.h"
#include "lobby/StateOrvikLobby.h"
#include "start/StartGame.h"

void WholeGame::Launch() {
    The<Scene>().Load("StartGame");
}

void WholeGame::LaunchConsented() {
    // Set before the load, so that the consent is already there when the start scene comes up.
    UserConsentContext().SetGdprConsent(true);
    Launch();
}

void WholeGame::StartToLobby() {
    LaunchConsented();
    if (!Reaches<StateOrvikLobby>())
        GiveUp("the game did not reach the lobby");
}

Ref<Game> WholeGame::GetGame() const {
    const auto start = The<Scene>().Get<StartGame>();
    // Null while the scene has no StartGame, which IsIn checks for, so Reaches can poll right
    // after a launch.
    return start ? start->GetGame() : nullptr;
}

bool WholeGame::Shows(const std::string& text) const {
    return std::ranges::any_of(The<Scene>().GetAll<Label>(),
                               [&](const auto& label) { return label->Text() == text; });
}
