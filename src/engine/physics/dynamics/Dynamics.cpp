/*
 * Advances a Bullet world once a frame and copies the outcome into the scene. Components merely
 * register under their ids; `Step` then discards what is gone or changed, builds what is missing,
 * gathers the colliders near the bodies, and only after that reads poses and speeds, simulates and
 * writes them back. Joints refer to bodies, so they are dropped before them and made after them.
 */
#include "engine/physics/dynamics/Dynamics.h"

#include "engine/core/Loop.h"
#include "engine/physics/Physics.h"
#include "engine/physics/dynamics/Simulated.h"

namespace {

constexpr float longestStep = 1.f / 55;
/// In a longer frame the bodies slow down.
constexpr int mostSteps = 4;
constexpr float lookAhead = 0.25f;

int DepthOf(Ref<Node> node) {
    int depth = 0;
    while ((node = node->Parent()))
        ++depth;
    return depth;
}

} // namespace

Dynamics::Dynamics() : world(std::make_unique<SimulatedWorld>()) {
    The<Loop>().On(Phase::Effects).Add(*this, [this] {
        // A frame counts for at most 4 / 55, about 0.073 seconds, however long it took.
        Step(std::min(The<Clock>().Delta(), longestStep * mostSteps));
    });
}

// Defined here because `unique_ptr` needs the complete simulated types to delete them, and the
// header only declares those.
Dynamics::~Dynamics() = default;

void Dynamics::Add(Rigidbody& body) {
    bodies[body.Id()].source = body;
}

void Dynamics::Add(CharacterJoint& joint) {
    joints[joint.Id()].source = joint;
}

SimulatedBody* Dynamics::Find(const Ref<Rigidbody>& body) const {
    const auto found = body ? bodies.find(body->Id()) : bodies.end();
    return found == bodies.end() ? nullptr : found->second.simulated.get();
}

void Dynamics::Step(float seconds) {
    DropTheGone();
    MakeTheNew();
    FindObstacles(seconds);
    // In a pause the entries are still kept up to date, but no body is read or moved.
    if (bodies.empty() || seconds <= 0)
        return;

    std::multimap<int, SimulatedBody*> parentsFirst; // a parent's move takes its children along
    for (const auto& [id, body] : bodies) {
        body.simulated->TakeFromScene();
        parentsFirst.emplace(DepthOf(body.source->GetNode()), body.simulated.get());
    }
    // A frame of 0.05 seconds gives ceil(2.75) = 3 steps of about 0.0167 each.
    const int steps = Math::CeilToInt(seconds / longestStep);
    // With 0 substeps allowed, Bullet advances by exactly the time given and carries no remainder
    // into the next frame.
    for (int i = 0; i < steps; ++i)
        world->bullet.stepSimulation(seconds / static_cast<float>(steps), 0);
    for (const auto& [depth, body] : parentsFirst)
        body->GiveToScene();
}

void Dynamics::DropTheGone() {
    const auto isGone = [](const auto& entry) {
        return !entry.second.source || !entry.second.source->IsLive();
    };
    std::erase_if(joints, isGone);
    for (auto& [id, body] : bodies) {
        if (!body.simulated || body.simulated->IsCurrent())
            continue;
        // A constraint points at its bodies, so it has to go first. Its entry stays, and
        // `MakeTheNew` ties it again once the bodies are rebuilt.
        for (auto& [jointId, joint] : joints)
            if (joint.simulated && joint.simulated->Holds(*body.simulated))
                joint.simulated.reset();
        body.simulated.reset();
    }
    std::erase_if(bodies, isGone);
}

void Dynamics::MakeTheNew() {
    for (auto& [id, body] : bodies)
        if (!body.simulated)
            body.simulated = std::make_unique<SimulatedBody>(*world, *body.source);
    for (auto& [id, joint] : joints) {
        if (joint.simulated)
            continue;
        auto* own = Find(joint.source->GetNode().Get<Rigidbody>());
        auto* other = Find(joint.source->connectedBody);
        // A joint that was given a body at first does not fall back to the world when that body is
        // missing; it stays untied and is tried again each frame.
        if (own && own != other && (other || joint.source->HangsOnWorld()))
            joint.simulated = std::make_unique<SimulatedJoint>(*world, *joint.source, *own, other);
    }
}

void Dynamics::FindObstacles(float seconds) {
    // What is not moved back out of `known` is destroyed on return, and so leaves the Bullet
    // world.
    auto known = std::exchange(obstacles, {});
    for (const auto& [id, body] : bodies) {
        Bounds reach = body.simulated->WorldBounds();
        // At a speed of 10 and a frame of 0.05 seconds the box grows by 0.5 + 0.25 on either side
        // along that axis.
        reach.extents += glm::abs(body.source->velocity) * seconds + lookAhead;
        for (const auto& collider : The<Physics>().Overlap(reach, LayerMask())) {
            if (collider->isTrigger || Rigidbody::Of(*collider) || obstacles.contains(collider->Id()))
                continue;
            auto& obstacle = obstacles[collider->Id()] = std::move(known[collider->Id()]);
            if (!obstacle || obstacle->revision != collider->Revision())
                obstacle = std::make_unique<SimulatedObstacle>(*world, *collider);
        }
    }
}
