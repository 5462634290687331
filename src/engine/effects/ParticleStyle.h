#pragma once

#include "engine/core/Random.h"
#include "engine/fields/Fields.h"
#include "engine/tweens/Curve.h"

/// One particle as it is seen at one moment.
struct ParticleLook {
    Vec3 position{0};
    Quat rotation = Math::noTurn;
    float size = 1;
    Color color;
};

/// How the particles of one system fly and look. A pair of numbers is a range that each draws from; data
/// files may write one number for both. A flight is a formula of the age, so nothing is ever stepped.
struct ParticleStyle {
    enum class Facing { Tumbling, Upright, Viewer };

    Vec2 life{1};
    Vec3 area{0}; ///< The radii of the ball that they start in.
    Vec2 speed{0};
    Vec3 direction = Math::up;
    Vec2 spread{0}; ///< By how many degrees they leave `direction`; 90 makes a ring.
    float drag = 0; ///< Slows the flight and the spin that they start with.
    float gravity = 0;
    Vec3 wind{0};
    bool lands = false; ///< Whether they stay above the ground, at the world's height 0.

    Vec2 size{1};
    Curve sizeOverLife{{0, 0}, {0.15f, 1, Ease::QuadOut}, {0.6f, 1}, {1, 0, Ease::QuadIn}};
    Facing facing = Facing::Tumbling;
    Vec2 spin{0};              ///< Degrees a second, either way round.
    std::vector<Color> colors; ///< Each takes one as its tint.
    std::optional<Color> endColor;

    FIELDS(life, area, speed, direction, spread, drag, gravity, wind, lands, size, sizeOverLife, facing, spin,
           colors, endColor)

    /// The particle that `dice` stands for, seen from where it was emitted; `aim` turns its start.
    ParticleLook LookAt(Random dice, float age, float lifeTime, Quat aim) const;
};
