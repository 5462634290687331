/*
 * Holds a capturer's settings: its reach, the parts it sees, its strikes and the seconds between
 * them.
 */
#pragma once

#include "battle/strikes/DisasterData.h"
#include "battle/troops/sight/ViewData.h"
#include "engine/scene/Node.h"

struct CapturerColonyData {
    float distanceView = 0;
    PartTags viewParts;
    DisasterData disasterData;
    float intervalDisaster = 2;
    Ref<Node> modelDisaster;

    FIELDS(distanceView, viewParts, disasterData, intervalDisaster, modelDisaster)
};
