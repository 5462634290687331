#pragma once

#include "engine/fields/Fields.h"

/// The tuning of the troop battle.
struct BattleTroopsModeData {
    FIELDS()
};
