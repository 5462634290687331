#include "settlement/walls/ColonyUpgradeData.h"

#include "battle/sides/SideTables.h"
#include "engine/data/DataTable.h"
#include "player/local/WallKinds.h"

namespace {

struct WallCost {
    std::string id;
    int wood = 0, citizens = 0;

    FIELDS(id, wood, citizens)
};

const DataTable<std::vector<WallCost>> wallCosts("tables/wall-costs.json");

WallUpgradeInfoData LevelOf(const WallCost& cost) {
    const auto& kind = WallKinds::Named(cost.id);
    WallUpgradeInfoData level{{.id = cost.id,
                               .nameKey = "Walls.Name." + cost.id,
                               .timeSec = kind.buildSeconds,
                               .requiredExp = kind.fromExperience,
                               .costBoost = kind.boostPrice},
                              cost.wood,
                              cost.citizens};
    if (const auto* wall = FindBy(SideTables::Walls(), &WallData::id, cost.id))
        level.info.push_back({"Walls.Health", wall->health.maxAmount, "health"});
    return level;
}

} // namespace

ColonyUpgradeData::ColonyUpgradeData() {
    for (const auto& cost : *wallCosts) {
        auto level = LevelOf(cost);
        if (!wallUpgrades.empty()) {
            level.prevID = wallUpgrades.back().id;
            wallUpgrades.back().nextID = level.id;
        }
        wallUpgrades.push_back(std::move(level));
    }
    upgrades.assign(wallUpgrades.begin(), wallUpgrades.end());
}
