#pragma once

#include "engine/fields/Fields.h"

/// The plan of the opponent: goals that it works through, round after round.
struct Strategy {
    struct Goal {
        /// All but waiting and building never end: the opponent then only defends.
        enum class TypeGoal { None, WaitSecond, BuildTroop, UpgradeBuild, CaptureMine };

        std::string name;
        TypeGoal type = TypeGoal::None;
        int countMin = 0; ///< Seconds, or the squads or ships of an attack.
        int countMax = 0; ///< Never drawn, unless it equals `countMin`.
        FIELDS(name, type, countMin, countMax)
    };

    std::vector<Goal> goals;
    FIELDS(goals)
};

struct BattlePlayerAIData {
    Strategy strategy;
    FIELDS(strategy)
};
