#pragma once

#include "engine/fields/Fields.h"

#include <algorithm>

struct FireData {
    float durationDamage = 0; ///< How long one flame keeps it burning.
    float intervalDamage = 0;

    FIELDS(durationDamage, intervalDamage)
};

/// Multiplies the damage that one material does.
struct DamageArmor {
    std::string nameMaterialDamager;
    float coefDamage = 0;

    FIELDS(nameMaterialDamager, coefDamage)
};

/// The factor of the first entry for the material; 1 without one.
inline float ArmorCoefficient(const std::vector<DamageArmor>& armors, std::string_view material) {
    const auto armor = std::ranges::find(armors, material, &DamageArmor::nameMaterialDamager);
    return armor == armors.end() ? 1 : armor->coefDamage;
}
