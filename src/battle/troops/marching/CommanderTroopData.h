#pragma once

#include "engine/scene/Layer.h"

/// Where a troop looks for a reason to halt.
struct CommanderTroopData {
    float distanceLook = 0;
    float distanceLookBeach = 0; ///< The length of the ray that looks for the enemy's colony.
    LayerMask layersBeach;
    float sizeZShip = 0; ///< How far ahead of the troop that ray begins.
    LayerMask ignoreLayer;
    std::string nameViewBoxSideLeft, nameViewBoxSideRight, nameViewBoxForward;
    std::string tagEnemie;

    FIELDS(distanceLook, distanceLookBeach, layersBeach, sizeZShip, ignoreLayer, nameViewBoxSideLeft,
           nameViewBoxSideRight, nameViewBoxForward, tagEnemie)
};
