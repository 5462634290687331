#pragma once

#include <set>

enum class BonusType { AutoRecruit, Castle50, AddSpawn };

/// The bonuses that the player takes into a battle.
struct ChooseBonusEvent {
    std::set<BonusType> value;
};
