#pragma once

#include "battle/CameraGodViewSettings.h"
#include "settlement/construction/UpgradeInfoData.h"

/// One level of a wall.
struct WallUpgradeInfoData : UpgradeInfoData {
    int requireWood = 0;
    /// The free citizens who work on it until it stands.
    int requireCitizen = 0;

    FIELDS_AFTER(UpgradeInfoData, requireWood, requireCitizen)
};

/// What can be built on the walls of the base. What a file does not give comes from the tables.
struct ColonyUpgradeData {
    /// What the names of the wall places contain, and those of the nodes that carry their models.
    std::string nameWallRoot = "WallSite", nameWallObject = "WallModel";
    CameraGodViewSettings settingsCamera;
    /// What experience unlocks.
    std::vector<UpgradeInfoData> upgrades;
    std::vector<WallUpgradeInfoData> wallUpgrades;

    ColonyUpgradeData();

    FIELDS(nameWallRoot, nameWallObject, settingsCamera, upgrades, wallUpgrades)
};
