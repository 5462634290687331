#pragma once

#include "app/Game.h"

class FakeServerAPI;

/// A game that knows its server to be the local one.
class GameManager : public Game {
public:
    using Game::Game;

    /// Null where the server is another.
    Ref<FakeServerAPI> ServerAPI() const;
};
