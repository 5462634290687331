#pragma once

#include "engine/fields/Fields.h"

/// The kinds with which the two sides of a bench fight.
struct TestShipSet {
    std::vector<std::string> kindShipsAviablePlayer1, kindShipsAviablePlayer2;

    FIELDS(kindShipsAviablePlayer1, kindShipsAviablePlayer2)
};

/// One of the colonies that a bench has ready.
template <class SpawnData> struct TestColony {
    std::string name;
    bool use = false;
    SpawnData spawnData;

    FIELDS(name, use, spawnData)
};
