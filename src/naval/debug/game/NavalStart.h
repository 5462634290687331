#pragma once

#include "app/start/StartGame.h"

namespace Tessaron {

/// Starts the naval game in place of the live one, with the race switched on.
class NavalStart : public StartGame {
public:
    void Awake() override;

    /// Null unless the game is in that state.
    template <class State> Ref<State> StateIfIn() const {
        return GetGame() ? GetGame()->StateControllerGame.State().As<State>() : nullptr;
    }

private:
    Owned<IServerAPI> MakeServer() override;
    Ref<ITessaronStore> FindStore() const override;
    void EnterStates(Game& started) override;
};

} // namespace Tessaron
