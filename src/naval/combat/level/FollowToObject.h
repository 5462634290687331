#pragma once

#include "engine/scene/Node.h"

namespace Tessaron {

/// Turns a node towards a target, and lets it trail the target at the target's own pace.
class FollowToObject : public Component {
public:
    Vec3 forward{0}; ///< The follower's own axis that shall point at the target.
    Vec3 upwards = Math::up;
    Required<Node> tr;
    Required<Node> target;
    float minDistance = 0; ///< Measured at the start.
    float speedMove = 0;   ///< Distance a frame.
    float speedRotate = 0; ///< Degrees a second.
    Vec3 lastTarget{0};

    void Fields(FieldVisitor& v) override;
    void Start() override;
    void Update() override;
};

/// Holds the parts of a chain of followers, from head to tail.
class Snake : public Component {
public:
    std::vector<Ref<Node>> parts;

    void Fields(FieldVisitor& v) override;
};

} // namespace Tessaron
