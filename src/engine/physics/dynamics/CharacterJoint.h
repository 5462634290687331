#pragma once

#include "engine/physics/dynamics/Rigidbody.h"

/// A ball joint, as of a limb, that ties the `Rigidbody` of its node to another. Its limits count from the
/// pose in which it is enabled. It lets go while either body is off or gone.
class CharacterJoint : public Component {
public:
    Ref<Rigidbody> connectedBody; ///< Without one it hangs on the world.
    Vec3 anchor{0};               ///< In the node's space, as is the axis.
    Vec3 axis = Math::up;
    /// How far the axis may lean, and the body turn about it.
    float swingLimit = 40, twistLimit = 20;

    void Fields(FieldVisitor& v) override;
    void Awake() override { hangsOnWorld = !connectedBody; }
    void OnEnable() override;

    bool HangsOnWorld() const { return hangsOnWorld; }

private:
    bool hangsOnWorld = false;
};
