#pragma once

#include "engine/physics/dynamics/Rigidbody.h"

/// At its start, blows the rigid bodies around its node away.
class Explode : public Component {
public:
    float power = 5;
    float radius = 10;
    float upwards = 1;
    ForceMode force = ForceMode::Impulse;

    void Fields(FieldVisitor& v) override;
    void Start() override;
};

/// Pushes rigid bodies whenever it is enabled.
class Force : public Component {
public:
    Vec3 force{0};
    bool pushParent = false;        ///< Pushes the parent along the axes of this node.
    std::vector<Ref<Node>> objects; ///< Are pushed along the axes of the world.
    ForceMode forceMode = ForceMode::Force;

    void Fields(FieldVisitor& v) override;
    void OnEnable() override;

private:
    void Push(const Ref<Node>& node, Vec3 worldForce) const;
};

/// Whenever it is enabled, takes the `CharacterJoint` off each of its bones, or without any off its parent.
class BreakJoint : public Component {
public:
    std::vector<Ref<Node>> bones;

    void Fields(FieldVisitor& v) override;
    void OnEnable() override;

private:
    void Break(const Ref<Node>& bone) const;
};
