#pragma once

#include "engine/core/OrderedMap.h"
#include "engine/data/DataTable.h"

/// How far along its line of upgrades each kind of structure is.
namespace BazaUtils {

extern const DataTable<OrderedMap<std::string, int>> stagesStructure;

/// 0 for a kind that has no stages.
int StageOf(std::string_view kind);

} // namespace BazaUtils
