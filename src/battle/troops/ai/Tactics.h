#pragma once

#include "engine/core/Math.h"
#include "engine/core/OrderedMap.h"
#include "engine/fields/Fields.h"

/// What the opponent sends, where, and against what: `tables/tactics.json`.
struct Tactics {
    /// A kind to answer an enemy with.
    struct Answer {
        std::string kind;
        bool besideToo = false;     ///< Tries the neighbouring lanes as well.
        bool onlyUnopposed = false; ///< Not while a defender is close to the enemy.
        FIELDS(kind, besideToo, onlyUnopposed)
    };
    /// By the kind of the enemy, the best answer first.
    using Answers = OrderedMap<std::string, std::vector<Answer>>;

    OrderedMap<std::string, int> attackWeights;
    /// From where to where, in half widths of the beach, an attack is sent left or right of the middle.
    std::vector<Vec2> attackBands;
    Answers highDanger, middleDanger;
    FIELDS(attackWeights, attackBands, highDanger, middleDanger)

    static const Tactics& Standard();

    const std::string& DrawAttacker() const;
};
