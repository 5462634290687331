#pragma once

#include "engine/fields/Fields.h"

/// Between which speeds the pieces fly to a magnet, in flights a second.
struct HoowerData {
    float speedMin = 1;
    float speedMax = 1;

    FIELDS(speedMin, speedMax)
};
