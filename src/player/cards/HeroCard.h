#pragma once

#include "engine/fields/Fields.h"

enum class HeroPlace { None, Mill, Field, Cutblock, Forge, Battle };

/// What one ability of a hero is worth at the hero's level.
struct AbilityInfo {
    std::string Key;
    float Value = 0;
    bool Percent = false;
};

/// A hero that the player has won, and where the hero works.
struct HeroCard {
    static constexpr int CardsPerLevel = 5;
    static constexpr float IncrementPerLevel = 0.1f;

    std::string Id;
    int Level = 1;
    HeroPlace Place = HeroPlace::None;

    HeroCard() = default;
    HeroCard(std::string id, int level) : Id(std::move(id)), Level(std::max(level, 1)) {}

    std::vector<AbilityInfo> EnumerateAbilities() const;
    /// A flat 0 for an ability that the hero lacks.
    AbilityInfo GetAbilityValue(std::string_view key) const;
    float GetPercent(std::string_view key) const;
    float GetFlat(std::string_view key) const;

    float GetMillBakeSpeedMultiplier() const { return Multiplier("mill_bakespeed"); }
    float GetFieldGrowSpeedMultiplier() const { return Multiplier("field_growspeed"); }
    float GetCutblockCutSpeedMultiplier() const { return Multiplier("cutblock_cutspeed"); }
    float GetMilitiaAttackAddMultiplier() const { return Multiplier("militia_atk_increase"); }
    float GetArcherAttackAddMultiplier() const { return Multiplier("archer_atk_increase"); }
    float GetWallArmorAddMultiplier() const { return Multiplier("wall_armor_increase"); }
    float GetTroopSpeedupMultiplier() const { return Multiplier("speedup_troops"); }

    int GetMillCapacityAdd() const { return static_cast<int>(GetFlat("mill_capacity")); }
    int GetFieldCapacityAdd() const { return static_cast<int>(GetFlat("field_capacity")); }
    int GetCutblockCapacityAdd() const { return static_cast<int>(GetFlat("cutblock_capacity")); }

    int CardsNeededForNext() const { return CardsPerLevel; }
    /// Taking the cards away is left to the caller.
    bool TryUpgrade(int cardsAvailable);

    std::string ToString() const { return Id + " L" + std::to_string(Level); }

    FIELDS(Id, Level, Place)

private:
    float Multiplier(std::string_view key) const { return 1 + GetPercent(key) / 100; }
};
