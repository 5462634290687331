#pragma once

#include "battle/troops/views/ShotRender.h"

/// Lifts the model of a missile into an arc above its straight flight. Only for the eye: hits are found
/// along the flight.
class FlightArc : public Component {
public:
    Ref<Node> model;
    float rise = 0.25f;      ///< The height of the arc, as a share of its length.
    float landsEarly = 0.7f; ///< Missiles are aimed at the middle of what they hit on its edge.

    void Fields(FieldVisitor& v) override;
    void Show(float flown, float distance) const;
};

/// What is seen of a missile or a shell.
class CannonballRender : public ShotRender {
public:
    using ShotRender::ShotRender;

    /// Also shows it, at the foot of its arc.
    void SetState(Vec3 startPoint, Vec3 direction);
    void Show() const;
    void Hide() const;
    /// Turns to the position and goes there, `flown` into a flight of `distance`.
    void FlyTo(Vec3 position, float flown, float distance) const;
    /// Dyes it for the side whose livery the shooter wears.
    void TakeColorsOf(const Node& shooter) const;

private:
    Ref<FlightArc> arc;
};
