#pragma once

#include "battle/sides/buildings/BuildingData.h"
#include "battle/sides/people/PeopleData.h"
#include "naval/weapons/cannons/ColonyCannonData.h"

namespace Tessaron {

using ColonyHealthData = BuildingsManagerData;

/// The numbers of an island.
struct BazaData {
    ColonyHealthData colonyHealthData;
    SourcePeopleData sourcePeopleData;
    /// The name of every place for a cannon.
    std::string nameCannonObject;
    std::vector<ColonyCannonData> cannonsData;

    FIELDS(colonyHealthData, sourcePeopleData, nameCannonObject, cannonsData)
};

namespace IslandTables {

/// The numbers of `data/tables` that fit the template "naval/Island".
BazaData Standard();

} // namespace IslandTables

} // namespace Tessaron
