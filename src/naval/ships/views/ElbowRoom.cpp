/*
 * Moves the drawn look of a ship aside when her hull overlaps others, without moving the hull.
 * Each LateUpdate asks HalfWayOut for the wanted shift, which sums half the way out of each hull
 * met, and `aside` follows it at a limited speed.
 */
#include "naval/ships/views/ElbowRoom.h"

#include "engine/physics/Physics.h"
#include "engine/render/drawables/Livery.h"
#include "platform/graphics/Graphics.h"
#include "platform/time/Clock.h"

namespace Tessaron {

COMPONENT(ElbowRoom, hull)

namespace {

/// The shortest way out of the other hull, seen from above.
Vec3 WayOut(const BoxCollider& hull, const BoxCollider& other) {
    // Half the box's length as projected on the axis. A box 2 wide and 6 long reaches 1 along its
    // own right and 3 along its forward.
    const auto reach = [](const BoxCollider& box, Vec3 axis) {
        return (box.size.x * std::abs(glm::dot(box.GetNode().Right(), axis)) +
                box.size.z * std::abs(glm::dot(box.GetNode().Forward(), axis))) /
               2;
    };
    const Node &own = hull.GetNode(), &others = other.GetNode();
    const Vec3 apart = own.Position() - others.Position();
    Vec3 way{0};
    float shortest = Physics::unlimited;
    for (const Vec3 axis : {own.Right(), own.Forward(), others.Right(), others.Forward()}) {
        const float distance = glm::dot(apart, axis);
        const float depth = reach(hull, axis) + reach(other, axis) - std::abs(distance);
        // One axis with a gap is enough: the rectangles are apart, whatever the other axes say.
        if (depth <= 0)
            return Math::zero;
        // The sign of `distance` points the way from the other hull to this one. With reaches of 1
        // and 1 and a distance of -1.5, the way is -0.5 along the axis.
        if (depth < shortest)
            way = axis * std::copysign(depth, distance);
        shortest = std::min(shortest, depth);
    }
    return way;
}

} // namespace

void ElbowRoom::LateUpdate() {
    constexpr float speed = 0.6f;
    const auto look = GetNode().GetInChildren<Livery>();
    if (!look || !The<Graphics>().Draws())
        return;
    aside = Math::MoveTowards(aside, HalfWayOut(), speed * The<Clock>().Delta());
    look->GetNode().SetLocalPosition(GetNode().InverseTransformDirection(aside));
}

// The other ship goes the other half.
Vec3 ElbowRoom::HalfWayOut() const {
    constexpr float furthest = 0.4f;
    Vec3 way{0};
    if (hull->IsLive())
        for (const auto& met : The<Physics>().Overlap(hull->WorldBounds()))
            if (const auto other = met.As<BoxCollider>();
                other && other != hull && other->GetNode().name == hull->GetNode().name)
                way += WayOut(*hull, *other) / 2.f;
    // A sum of length 0.8 is halved to 0.4. Zero never reaches the division.
    const float length = glm::length(way);
    return length > furthest ? way * (furthest / length) : way;
}

} // namespace Tessaron
