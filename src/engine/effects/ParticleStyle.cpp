#include "engine/effects/ParticleStyle.h"

namespace {

float Within(Random& dice, Vec2 range) {
    return dice.Range(range.x, range.y);
}

Vec3 Heading(const ParticleStyle& style, Random& dice) {
    const float rise = Within(dice, glm::cos(glm::radians(style.spread)));
    const float around = dice.Range(0.f, 2 * Math::pi), out = std::sqrt(std::max(1 - rise * rise, 0.f));
    const Vec3 heading{std::cos(around) * out, rise, std::sin(around) * out};
    return style.direction == Math::up ? heading
                                       : Quat(Math::up, Math::Normalized(style.direction)) * heading;
}

Quat Turn(const ParticleStyle& style, Random& dice, float seconds) {
    const float first = dice.Range(0.f, 360.f), spin = Within(dice, style.spin);
    const float angle = first + (dice.Value() < 0.5f ? -spin : spin) * seconds;
    switch (style.facing) {
    case ParticleStyle::Facing::Upright:
        return Math::AngleAxis(angle, Math::up);
    case ParticleStyle::Facing::Viewer:
        return Math::AngleAxis(angle, Math::forward);
    default:
        return Math::AngleAxis(angle, dice.InsideUnitSphere());
    }
}

} // namespace

ParticleLook ParticleStyle::LookAt(Random dice, float age, float lifeTime, Quat aim) const {
    const float share = age / lifeTime;
    const float braked = drag > 0 ? (1 - std::exp(-drag * age)) / drag : age;
    const Vec3 start = dice.InsideUnitSphere() * area;
    const Vec3 heading = Heading(*this, dice);

    ParticleLook look;
    look.position = aim * (start + heading * Within(dice, speed) * braked) + wind * age;
    look.position.y -= gravity * age * age / 2;
    look.rotation = Turn(*this, dice, braked);
    look.size = Within(dice, size) * sizeOverLife.Evaluate(share);
    if (!colors.empty())
        look.color = dice.Pick(colors);
    if (endColor)
        look.color = Color::Lerp(look.color, *endColor, share);
    return look;
}
