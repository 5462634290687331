#pragma once

#include "engine/core/Math.h"

#include <string>

/// One hit, as the hitter describes it.
struct ImpactData {
    int idEntityDamager = 0;
    float mass = 0;  ///< The damage.
    float speed = 0; ///< 0 for a blow by hand.
    Vec3 direction{0};
    std::string materialObject1; ///< What struck.
    std::string materialObject2; ///< What was struck; the receiver fills it in.
    Vec3 pointWorldCollision{0};
    Vec3 normalWorldCollision{0};
    float wallDamage = 0;
    uint8_t typeAttack = 0; ///< From the hitter's damage perk; 0 without one.
};

struct ExplosionData {
    float power = 0;
    Vec3 pointWorldSource{0};
};
