#pragma once

#include "app/Game.h"
#include "app/user/User.h"
#include "engine/input/ScriptedFinger.h"
#include "engine/scene/Scene.h"
#include "settlement/state/SettlementManager.h"
#include "testing/HeadlessGame.h"

/// The game as a player starts it, from its start scene.
class WholeGame : public HeadlessGame {
public:
    using HeadlessGame::HeadlessGame;

    /// Only puts up the start scene.
    void Launch();
    /// The same, for a player who has consented before.
    void LaunchConsented();
    /// Launches like that and runs until the lobby is entered; throws when it does not come to that.
    void StartToLobby();

    /// Opens the village, and refuses all that it teaches.
    void EnterVillage() {
        Press("Base");
        while (Until([] { return ScriptedFinger::CanPress("Skip"); }, 5))
            Press("Skip");
        The<Scene>().Get<SettlementManager>()->State->stageTutorialComplete = 4;
    }

    /// Null until the start has made it.
    Ref<Game> GetGame() const;
    CommanderInfo& Me() const { return GetGame()->User->Profile(); }
    /// Whether a label that is switched on shows exactly that.
    bool Shows(const std::string& text) const;

    template <class State> bool IsIn() const {
        return GetGame() && GetGame()->StateControllerGame.IsState<State>();
    }
    template <class State> [[nodiscard]] bool Reaches(double atMostSeconds = 10) {
        return Until([this] { return IsIn<State>(); }, atMostSeconds);
    }
};
