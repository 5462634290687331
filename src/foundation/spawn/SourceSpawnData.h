#pragma once

#include "engine/fields/Fields.h"

/// The base of the settings of whatever spawns things in a battle.
struct SourceSpawnData {
    /// How many of its objects may be out at once.
    int limitCurrentObjectSpawn = 0;
    float intervalTimeSpawn = 0;

    FIELDS(limitCurrentObjectSpawn, intervalTimeSpawn)
};
