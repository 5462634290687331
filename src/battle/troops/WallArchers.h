#pragma once

#include "battle/troops/TroopData.h"

/// The numbers of the two archers that stand on a wall, in the template "troops/WallArchers". Nothing can
/// hit them: they fall with their wall.
const SharedTroopData& WallArchersData();
/// The same, with all that ranks and heroes have added to these archers on foot.
TroopData WallArchersData(const TroopData& upgraded);
