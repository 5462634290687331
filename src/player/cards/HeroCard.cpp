/*
 * Works out what a hero's abilities are worth at its level from a table keyed by hero id.
 * `EnumerateAbilities` makes the values, `GetAbilityValue` picks one by key, and `GetPercent` and
 * `GetFlat` pass it on only if it is of their kind.
 */
#include "player/cards/HeroCard.h"

#include "engine/core/OrderedMap.h"
#include "engine/data/DataTable.h"

namespace {

struct AbilityDef {
    std::string key;
    float baseAmount = 0;
    bool pct = false;
    bool scalable = false;

    FIELDS(key, baseAmount, pct, scalable)
};

const DataTable<OrderedMap<std::string, std::vector<AbilityDef>>> defs("tables/hero-abilities.json");

} // namespace

std::vector<AbilityInfo> HeroCard::EnumerateAbilities() const {
    std::vector<AbilityInfo> abilities;
    // Nothing at level 1, and 0.3 at level 4. Below, it is added only to rows that are both `pct`
    // and `scalable`; others keep their base amount.
    const float growth = static_cast<float>(Level - 1) * IncrementPerLevel;
    if (const auto* rows = defs->Find(Id))
        for (const auto& row : *rows)
            abilities.push_back({row.key, row.baseAmount + (row.pct && row.scalable ? growth : 0), row.pct});
    return abilities;
}

AbilityInfo HeroCard::GetAbilityValue(std::string_view key) const {
    for (const auto& ability : EnumerateAbilities())
        if (ability.Key == key)
            return ability;
    // The other members keep their defaults, a value of 0 that is not a percentage, so both
    // getters below give 0.
    return {std::string(key)};
}

float HeroCard::GetPercent(std::string_view key) const {
    const auto ability = GetAbilityValue(key);
    return ability.Percent ? ability.Value : 0;
}

float HeroCard::GetFlat(std::string_view key) const {
    const auto ability = GetAbilityValue(key);
    // A percentage reads as 0 here, so it cannot pass for a number of units.
    return ability.Percent ? 0 : ability.Value;
}

bool HeroCard::TryUpgrade(int cardsAvailable) {
    if (cardsAvailable < CardsNeededForNext())
        return false;
    ++Level;
    return true;
}
