#pragma once

#include "battle/troops/TroopData.h"

/// The numbers of the two archers that stand on a wall, in the template "troops/WallArchers". Nothing can
/// hit them: they fall with their wall.
const SharedTroopData& WallArchersData();
