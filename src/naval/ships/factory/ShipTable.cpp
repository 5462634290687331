/*
 * Builds the standard table in layers: the common file first, then the file of each kind over it,
 * and last a check that every recipe has a template fit for its ship. Complaints are tied to the
 * file that they concern.
 */
#include "naval/ships/factory/ShipTable.h"

#include "engine/data/DataTable.h"
#include "engine/scene/Templates.h"
#include "naval/ships/factory/ShipRecipe.h"
#include "naval/ships/growth/UpgraderShip.h"

#include <fmt/format.h>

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
    // Null for an unknown id, so the check below has to come before any use of it.
    const auto* recipe = ShipRecipe::Find(kind.id);
    CheckFile(kind.file, [&] {
        RequireData(recipe, "the \"id\" of a ship that `ShipRecipe` builds");
        RequireData(UpgraderShip::CanGrow(ships, kind.id),
                    "the \"id\" of a ship that has a row in `GrowthOf`");
    });

    FieldReader reader{Dialect::Data, kind.file};
    recipe->read(ships, kind.numbers, reader);
    RefuseFaults(reader);
    ships.*recipe->prefab = The<Templates>().Get(kind.model);
}

void CheckModel(const ShipRecipe& recipe, const SourceShipsData& ships) {
    // A recipe without a kind file is blamed on the common table.
    const auto* kind = ShipKind::Find(recipe.kind);
    CheckFile(kind ? kind->file : "tables/ships.json", [&] {
        const auto& model = ships.*recipe.prefab;
        // Has to precede `LackOf`, which takes the model by reference.
        RequireData(static_cast<bool>(model), fmt::format("a record or a template for the {}", recipe.kind));
        const auto lack = recipe.LackOf(*model, ships);
        RequireData(lack.empty(), fmt::format("{} in the template of the {}", lack, recipe.kind));
    });
}

struct StandardShips {
    // Starts as a copy of the common numbers, so that a kind's file need only give what differs.
    // The prices start empty and follow the order of the kinds.
    ShipTable table{common->ships, {}, common->cannon1};

    StandardShips() {
        for (const auto& kind : ShipKind::All()) {
            ReadKind(kind, table.ships);
            table.priceShips.push_back({kind.id, kind.price});
        }
        // Goes by the recipes and not by the kinds, so that a recipe for which no file was read is
        // checked too.
        for (const auto& recipe : ShipRecipe::All())
            CheckModel(recipe, table.ships);
    }
};

} // namespace

const ShipTable& ShipTable::Standard() {
    return The<StandardShips>().table;
}

} // namespace Tessaron
