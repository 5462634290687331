/*
 * Turns the distance moved since the last `LateUpdate` into an angle.
 */
#include "engine/animation/Wheel.h"

#include "engine/scene/Node.h"

COMPONENT(Wheel, radius)

void Wheel::LateUpdate() {
    Node& node = GetNode();
    const Vec3 position = node.Position();
    const Vec3 way = position - lastPosition.value_or(position);
    const float size = radius * node.LossyScale().y;
    lastPosition = position;
    if (way == Math::zero || size <= 0)
        return;
    // Distance over radius is the angle in radians: 0.3 ahead at a size of 0.15 gives 2, about
    // 114.6 degrees.
    degrees = std::fmod(degrees + glm::degrees(glm::dot(way, node.Parent()->Forward()) / size), 360.f);
    node.SetLocalRotation(Math::AngleAxis(degrees, Math::right));
}
