#pragma once

#include "engine/fields/Fields.h"

/// The tuning of the naval battle.
struct TessaronModeData {
    FIELDS()
};
