/*
 * Turns the wall table into a doubly linked chain of upgrade levels, with the table's order as the
 * order of levels. The first level keeps an empty prevID and the last an empty nextID.
 */
#include "settlement/walls/ColonyUpgradeData.h"

#include "player/WallKind.h"

namespace {

WallUpgradeInfoData LevelOf(const WallRecord& wall) {
    return {{.id = wall.id,
             .nameKey = wall.name,
             .timeSec = wall.buildSeconds,
             .requiredExp = wall.fromExperience,
             .info = {{"Walls.Health", wall.health, "health"}},
             .costBoost = wall.boostPrice},
            wall.wood,
            wall.citizens};
}

} // namespace

ColonyUpgradeData::ColonyUpgradeData() {
    for (const auto& wall : WallKind::All()) {
        auto level = LevelOf(wall);
        if (!wallUpgrades.empty()) {
            level.prevID = wallUpgrades.back().id;
            wallUpgrades.back().nextID = level.id;
        }
        wallUpgrades.push_back(std::move(level));
    }
    // Copies just the UpgradeInfoData part of each level, so it has to follow the loop that sets
    // the links.
    upgrades.assign(wallUpgrades.begin(), wallUpgrades.end());
}
