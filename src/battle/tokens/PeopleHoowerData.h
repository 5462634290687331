#pragma once

#include "battle/Side.h"
#include "engine/fields/Fields.h"

/// Which tokens of people a collector draws to itself, and how long they fly.
struct PeopleHoowerData {
    Side side = Side::None;
    float speedMin = 0, speedMax = 0; ///< Seconds of a flight.
    Vec3 positionRelativelyCamera{0};
    std::string kindSubPeople = "fromBuilding";

    FIELDS(side, speedMin, speedMax, positionRelativelyCamera, kindSubPeople)
};
