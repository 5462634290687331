#pragma once

#include "engine/fields/Fields.h"

struct CrewRotateTowerData {
    float degreeRotatatePerSecond = 0;
    FIELDS(degreeRotatatePerSecond)
};

/// The numbers of a rotating tower.
struct TowerData {
    CrewRotateTowerData crewTowerData;
    FIELDS(crewTowerData)
};
