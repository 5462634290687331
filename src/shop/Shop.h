#pragma once

#include "engine/core/Ref.h"

class Game;

/// Sells the game's products.
class Shop : public Tracked {
public:
    explicit Shop(Ref<Game> game) : game(std::move(game)) {}

private:
    Ref<Game> game;
};
