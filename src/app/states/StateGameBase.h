#pragma once

#include "app/Game.h"
#include "foundation/fsm/StateBase.h"

/// The base of every state of the game.
class StateGameBase : public StateBase {
public:
    explicit StateGameBase(Game& game) : game(game) {}

protected:
    Ref<Game> game;
};

/// A state that waits for the player.
class StateBaseInput : public StateBase {};

/// Holds a place among the game's states; nothing switches to it.
class StateOrvikMain : public StateGameBase {
public:
    using StateGameBase::StateGameBase;

    void OnEnter() override {
        StateGameBase::OnEnter();
        loading = StartTask(Routine());
    }

private:
    Task loading;
};
