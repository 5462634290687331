#pragma once

#include "battle/sides/cards/UnitOrders.h"
#include "battle/troops/SourceTroopsData.h"

struct TroopBuiderData : UnitsBuiderData {
    SourceTroopsData sourceData;

    FIELDS_AFTER(UnitsBuiderData, sourceData)
};
