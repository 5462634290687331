#pragma once

#include "engine/scene/OwnNode.h"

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
class CannonballRender {
public:
    explicit CannonballRender(Ref<Node> pattern) : pattern(std::move(pattern)) {}

    /// Null before the first `SetState`, and after it went with a muzzle that it lay on.
    const Ref<Node>& Transform() const { return node; }

    /// Shows it at a place, looking at a point; a node that is not there is put up.
    void SetState(Vec3 startPoint, Vec3 direction);
    void Show() const;
    void Hide() const;
    void SetParent(const Ref<Node>& parent) const;
    void MoveTo(Vec3 position) const;
    /// Turns to the position and goes there, `flown` into a flight of `distance`.
    void FlyTo(Vec3 position, float flown, float distance) const;
    /// Dyes it for the side whose livery the shooter wears.
    void TakeColorsOf(const Node& shooter) const;
    void Destroy() { node.reset(); }

private:
    Ref<Node> pattern;
    OwnNode node;
    Ref<FlightArc> arc;
};
