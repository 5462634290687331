#pragma once

#include "player/profile/GroupUnitInfo.h"

namespace Tessaron {

/// The ranks of one kind of ship in a bench.
struct UpgradeData {
    std::string kindShip;
    int rankSpeedSlot = 0, rankRotateSlot = 0, rankAttackSlot = 0, rankCaptueSlot = 0, rankDefenceSlot = 0;
    int rankAttackFrontSlot = 0; ///< No ship has that slot.

    FIELDS(kindShip, rankSpeedSlot, rankRotateSlot, rankAttackSlot, rankCaptueSlot, rankDefenceSlot,
           rankAttackFrontSlot)

    GroupUnitInfo::Unit ToUnit() const {
        GroupUnitInfo::Unit unit{.id = kindShip};
        unit.attackSide = {rankAttackSlot, 0};
        unit.defence = {rankDefenceSlot, 0};
        unit.rotate = {rankRotateSlot, 0};
        unit.speed = {rankSpeedSlot, 0};
        unit.capture = {rankCaptueSlot, 0};
        return unit;
    }
};

} // namespace Tessaron
