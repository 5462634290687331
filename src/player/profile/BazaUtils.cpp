/*
 * Looks up the stage of a structure kind in a data table, giving 0 for kinds that the table does
 * not list.
 */
#include "player/profile/BazaUtils.h"

const DataTable<OrderedMap<std::string, int>> BazaUtils::stagesStructure("tables/structure-stages.json");

int BazaUtils::StageOf(std::string_view kind) {
    const auto* stage = stagesStructure->Find(kind);
    return stage ? *stage : 0;
}
