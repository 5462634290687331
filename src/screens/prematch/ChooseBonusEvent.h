#pragma once

#include <set>

enum class BonusType {
    AutoRecruit, ///< The side's people are gathered for it.
    Castle50,    ///< Its castle is half as strong again.
    AddSpawn     ///< In a lane without a wall its troops appear further back.
};

/// The bonuses that a side takes into a battle.
struct ChooseBonusEvent {
    std::set<BonusType> value;

    bool Has(BonusType bonus) const { return value.contains(bonus); }
};
