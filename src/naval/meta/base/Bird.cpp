#include "naval/meta/base/Bird.h"

#include "engine/animation/Animator.h"
#include "engine/core/Random.h"
#include "platform/time/Clock.h"

namespace Tessaron {

COMPONENT(Bird, data, range)
COMPONENT(SpawnBirds, area, instanceBirds)

void MovableSystem::Movable(Node& node, float seconds) const {
    node.SetPosition(node.Position() + node.TransformDirection(localForward) * speed * seconds);
}

void RotateToSideSystem::Rotate(Node& node, Vec3 to, float seconds) const {
    const Quat target = Math::LookRotation(node.TransformDirection(to), node.TransformDirection(localAxis));
    node.SetRotation(Math::RotateTowards(node.Rotation(), target, speed * seconds));
}

void Bird::Update() {
    Node& node = GetNode();
    const float seconds = The<Clock>().Delta();
    data.moveData.Movable(node, seconds);
    const Vec3 wayHome = -node.LocalPosition() * Vec3(1, 0, 1);
    if (range > 0 && glm::length(wayHome) > range)
        data.rotateData.Rotate(node, glm::conjugate(node.LocalRotation()) * wayHome, seconds);
    else if (turnTo)
        data.rotateData.Rotate(node, *turnTo, seconds);
}

Routine Bird::Behave() {
    auto random = The<Random>().Fork(Id() + The<Clock>().Frame());
    for (;;) {
        const bool turns = static_cast<float>(random.Range(0, 100)) > data.precentTimeFlyWhirl;
        if (const auto animator = GetNode().Get<Animator>())
            animator->SetTrigger(turns ? "Idle" : "Wings");
        turnTo = turns ? std::optional(random.Range(0, 2) == 0 ? Math::right : -Math::right) : std::nullopt;
        co_await GameSeconds(turns ? random.Range(data.intervalMinRotate, data.intervalMaxRotate)
                                   : random.Range(data.intervalMinStraight, data.intervalMaxStraight));
    }
}

void SpawnBirds::Start() {
    SpawnAreaCircle spawner(Id(), area, GetNode());
    for (const auto& bird : instanceBirds)
        bird->SetPosition(spawner.GetPoint());
}

} // namespace Tessaron
