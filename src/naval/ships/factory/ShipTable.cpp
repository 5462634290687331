#include "naval/ships/factory/ShipTable.h"

#include "engine/data/DataTable.h"
#include "engine/scene/Templates.h"
#include "naval/ships/factory/ShipRecipe.h"

namespace Tessaron {

namespace {

/// What all kinds share, and what is of no kind that is sold.
struct CommonShips {
    SourceShipsData ships;
    ColonyCannonData cannon1;

    FIELDS(ships, cannon1)
};

const DataTable<CommonShips> common("tables/ships.json");
const DataKind kinds("kinds/ships/", [](const std::string&) { ShipTable::Standard(); });

void ReadKind(const ShipRecord& kind, SourceShipsData& ships) {
    const auto* recipe = ShipRecipe::Find(kind.id);
    CheckFile(kind.file, [&] { RequireData(recipe, "the \"id\" of a ship that `ShipRecipe` builds"); });

    FieldReader reader{Dialect::Data, kind.file};
    recipe->read(ships, kind.numbers, reader);
    RefuseFaults(reader);

    const auto& model = ships.*recipe->prefab = The<Templates>().Get(kind.model);
    const auto lack = recipe->LackOf(*model, ships);
    CheckFile(kind.file, [&] { RequireData(lack.empty(), "a \"model\" with " + lack); });
}

struct StandardShips {
    ShipTable table{common->ships, {}, common->cannon1};

    StandardShips() {
        for (const auto& kind : ShipKind::All()) {
            ReadKind(kind, table.ships);
            table.priceShips.push_back({kind.id, kind.price});
        }
    }
};

} // namespace

const ShipTable& ShipTable::Standard() {
    return The<StandardShips>().table;
}

} // namespace Tessaron
