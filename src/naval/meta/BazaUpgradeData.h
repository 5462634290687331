#pragma once

#include "battle/CameraGodViewSettings.h"
#include "settlement/construction/UpgradeInfoData.h"

/// What can be built on the naval base, and how its page finds the places and looks at them.
struct BazaUpgradeData {
    /// The whole name of every place for a cannon.
    std::string nameCannonRoot;
    /// A piece of the name of every place for a building.
    std::string nameBuildingRoot;
    CameraGodViewSettings settingsCamera;
    /// The amounts of their `info` are not in the file: they are the numbers of the battle, rounded.
    std::vector<UpgradeInfoData> upgrades;

    /// Throws `DataError` for a level that the battle does not know, or with other `info` than the one before
    /// it.
    void Fields(FieldVisitor& v);
};
