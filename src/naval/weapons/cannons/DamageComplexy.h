#pragma once

#include "battle/Side.h"
#include "engine/tweens/Curve.h"

namespace Tessaron {

/// A factor of damage that changes while a battle lasts: `The<DamageComplexy>()`.
struct DamageComplexy {
    float startFight = 0; ///< In game time.
    Curve curveDamage;    ///< Over the minutes of the battle.

    /// Negative for any side but `First`.
    float DamageMult(Side side) const;
};

} // namespace Tessaron
