/*
 * Moves a bird ahead each frame and then turns it: homewards when it is out of range, otherwise to
 * the side that its routine has picked. Behave and Update meet in turnTo, which is empty while the
 * bird flies straight. SpawnBirds only sets the starting positions.
 */
#include "naval/meta/base/Bird.h"

#include "engine/animation/Animator.h"
#include "engine/core/Random.h"
#include "platform/time/Clock.h"

namespace Tessaron {

COMPONENT(Bird, data, range)
COMPONENT(SpawnBirds, area, instanceBirds)

void MovableSystem::Movable() const {
    const Vec3 velocity = MovableObj.TransformDirection(data.localForward) * data.speed;
    MovableObj.SetPosition(MovableObj.Position() + velocity * The<Clock>().Delta());
}

void RotateToSideSystem::Rotate(Vec3 to) const {
    const Quat target =
        Math::LookRotation(RotateObj.TransformDirection(to), RotateObj.TransformDirection(data.localAxis));
    // The step is capped by time: at 90 degrees a second, a frame of 0.02 seconds turns the node
    // by 1.8 degrees at most.
    RotateObj.SetRotation(
        Math::RotateTowards(RotateObj.Rotation(), target, data.speed * The<Clock>().Delta()));
}

void Bird::Update() {
    Node& node = GetNode();
    MovableSystem{data.moveData, node}.Movable();
    const RotateToSideSystem rotate{data.rotateData, node};
    // The parent is the origin of the local position, so its negative leads home. Height is
    // dropped to keep the turn level.
    const Vec3 wayHome = -node.LocalPosition() * Vec3(1, 0, 1);
    if (range > 0 && glm::length(wayHome) > range)
        rotate.Rotate(glm::conjugate(node.LocalRotation()) * wayHome);
    else if (turnTo)
        rotate.Rotate(*turnTo);
}

Routine Bird::Behave() {
    auto random = The<Random>().Fork(Id() + The<Clock>().Frame());
    for (;;) {
        // With a value of 30, the rolls 31 to 99 turn, which is 69 in 100.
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
