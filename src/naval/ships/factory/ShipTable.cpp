#include "naval/ships/factory/ShipTable.h"

#include "engine/core/Find.h"
#include "engine/data/DataTable.h"
#include "naval/ships/factory/ShipRecipe.h"

namespace Tessaron {

namespace {

const DataTable<ShipTable> shipTable("tables/ships.json", [](const ShipTable& table) {
    for (const auto& recipe : ShipRecipe::All()) {
        const std::string kind = recipe.kind;
        const auto& pattern = table.ships.*recipe.prefab;
        RequireData(static_cast<bool>(pattern), "a template for the " + kind);
        const auto lack = recipe.LackOf(*pattern, table.ships);
        RequireData(lack.empty(), lack + " in the template of the " + kind);
        RequireData(!recipe.isSold || FindBy(table.priceShips, &PriceShip::kindID, kind),
                    "a price for the " + kind);
    }
});

} // namespace

const ShipTable& ShipTable::Standard() {
    return *shipTable;
}

} // namespace Tessaron
