#pragma once

#include "engine/fields/Fields.h"

/// The strike by which a colony's buildings are captured.
struct DisasterData {
    float speed = 0; ///< Seconds of its flight.
    float damage = 0;

    FIELDS(speed, damage)
};
