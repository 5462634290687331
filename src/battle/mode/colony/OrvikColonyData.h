#pragma once

#include "battle/sides/SideTables.h"
#include "battle/sides/buildings/BuildingData.h"
#include "battle/sides/people/PeopleData.h"
#include "battle/sides/walls/WallData.h"

/// The numbers of a colony. What a file does not give comes from the tables.
struct OrvikColonyData {
    HealthData colonyDefaultHealth; ///< Of the castle.
    BuildingsManagerData buildingsManagerData = SideTables::Buildings();
    SourcePeopleData sourcePeopleData = SideTables::People();
    std::string nameWallObject = SideTables::nameWallObject;
    std::vector<WallData> wallsData = SideTables::Walls();
    FIELDS(colonyDefaultHealth, buildingsManagerData, sourcePeopleData, nameWallObject, wallsData)
};
