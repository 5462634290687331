#pragma once

#include "app/states/StateGameBase.h"

namespace Tessaron {

class GameSettingsRender;
class SeaVisit;
class TopMenuRender;

/// Where the player is between sea battles: his ships, the race or the leaderboard, and his island, side by
/// side. Every visit builds them anew; only the top bar and the settings are kept.
class StateLobby : public StateGameBase {
public:
    using StateGameBase::StateGameBase;

    void OnEnter() override;
    void OnLeave() override;

    /// Null while another state has the game, and while a new player reads the terms.
    Ref<SeaVisit> Visit() const;
    bool ShowsSettings() const;
    void ShowSettings(bool shown);

    /// Takes the pages down, and builds them anew behind the loading screen.
    void RestartLoadlobby();
    /// Loads the whole game anew, with a sign-in that is not silent.
    void GoToChangeUser();

private:
    void MakeTopBar();
    void EndVisit();
    void DeleteAccount();

    Owned<TopMenuRender> topMenuResource;
    Owned<GameSettingsRender> settingsScreen;
    Owned<SeaVisit> visit;
};

} // namespace Tessaron
