/*
 * Adds the settings of the troop source to those of a units builder.
 */
#pragma once

#include "battle/sides/cards/UnitOrders.h"
#include "battle/troops/SourceTroopsData.h"

struct TroopBuiderData : UnitsBuilderData {
    SourceTroopsData sourceData;

    FIELDS_AFTER(UnitsBuilderData, sourceData)
};
