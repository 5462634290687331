/*
 * Hands the joint to `Dynamics` whenever it is enabled; the constraint itself is built in the next
 * step.
 */
#include "engine/physics/dynamics/CharacterJoint.h"

#include "engine/physics/dynamics/Dynamics.h"

COMPONENT(CharacterJoint, connectedBody, anchor, axis, swingLimit, twistLimit)

void CharacterJoint::OnEnable() {
    The<Dynamics>().Add(*this);
}
