#pragma once

#include "engine/core/Math.h"
#include "engine/fields/Fields.h"

/// Where the opponent sends its attacks, and what: `tables/tactics.json` and the kinds of troops.
struct Tactics {
    /// From where to where, in half widths of the beach, an attack is sent left or right of the middle.
    std::vector<Vec2> attackBands;
    FIELDS(attackBands)

    static const Tactics& Standard();

    static const std::string& DrawAttacker();
};
