/*
 * Effects that find a rigid body or joint on a node and act on it at once: an explosion at Start,
 * a push or a joint break at each OnEnable. Force passes over nodes without a body silently, while
 * BreakJoint logs a missing joint.
 */
#include "foundation/spare/effects/Pushes.h"

#include "engine/core/Find.h"
#include "engine/physics/Physics.h"
#include "engine/physics/dynamics/CharacterJoint.h"
#include "platform/Console.h"

COMPONENT(Explode, power, radius, upwards, force)
COMPONENT(Force, force, pushParent, objects, forceMode)
COMPONENT(BreakJoint, bones)

void Explode::Start() {
    const Vec3 position = GetNode().Position();
    // Overlap yields colliders, so a body with two of them in reach turns up twice; remembering
    // the bodies already pushed keeps it from getting double the push.
    std::vector<Ref<Rigidbody>> pushed;
    for (const auto& collider : The<Physics>().Overlap(position, radius))
        if (const auto body = Rigidbody::Of(*collider); body && !Holds(pushed, body))
            pushed.emplace_back(body)->AddExplosionForce(power, position, radius, upwards, force);
}

void Force::OnEnable() {
    if (pushParent)
        Push(GetNode().Parent(), GetNode().TransformDirection(force));
    for (const auto& object : objects)
        Push(object, force);
}

void Force::Push(const Ref<Node>& node, Vec3 worldForce) const {
    if (const auto body = node ? node->Get<Rigidbody>() : nullptr)
        body->AddForce(worldForce, forceMode);
}

void BreakJoint::OnEnable() {
    for (const auto& bone : bones)
        Break(bone);
    // The parent is only the fallback for an empty list; a list in which no joint was found still
    // ends here.
    if (!bones.empty())
        return;
    if (const auto parent = GetNode().Parent())
        Break(parent);
    else
        Console::Warning("BreakJoint effect need attach to another gameobject !");
}

void BreakJoint::Break(const Ref<Node>& bone) const {
    const auto parent = GetNode().Parent();
    if (const auto joint = bone ? bone->Get<CharacterJoint>() : nullptr)
        joint->Destroy();
    else
        Console::Warning("CharacterJoint not found with {}", parent ? parent->name : "");
}
