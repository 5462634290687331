#pragma once

#include "app/states/StateGameBase.h"

class LobbyHeader;
class LobbyVisit;

/// Where the player is between battles: the campaign map, the village and the troops, side by side. Every
/// visit builds them anew; only the top bar and the settings are kept.
class StateOrvikLobby : public StateGameBase {
public:
    using StateGameBase::StateGameBase;

    void OnEnter() override;
    void OnLeave() override;

    /// Loads the whole game anew, with a sign-in that is not silent.
    void GoToChangeUser();
    void EnterToSocialPlatform() { GoToChangeUser(); }

    /// Null while another state has the game, and while a new player reads the terms.
    Ref<LobbyVisit> Visit() const;

private:
    void EndVisit();
    void DeleteAccount();

    Owned<LobbyHeader> header;
    Owned<LobbyVisit> visit;
};
