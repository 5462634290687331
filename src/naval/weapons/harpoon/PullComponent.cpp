/*
 * Drags a hooked ship towards the gun, one step for each `Update`. A missing end or a rope beyond
 * `maxDistance` destroys the component; nearer than `minDistance`, or with an obstacle between,
 * the ship is held but not moved. While it is held, its `TransformData` carries two filters, which
 * `Destroy` takes off again.
 */
#include "naval/weapons/harpoon/PullComponent.h"

#include "engine/physics/Physics.h"
#include "foundation/impact/PartObject.h"
#include "foundation/log/Log.h"
#include "foundation/sound/SoundPlayer.h"
#include "naval/ships/IShip.h"

namespace Tessaron {

void PullComponent::Update(const Ref<TransformData>& trData, const Ref<Node>& fixedPointTarget,
                           const Ref<Node>& fixedPointSource) {
    if (!trData || !fixedPointTarget || !fixedPointSource)
        return Destroy();
    const Vec3 hook = fixedPointTarget->Position(), gun = fixedPointSource->Position();
    linkState.isLostConnect = !trData->transform || glm::distance(hook, gun) > linkData.maxDistance;
    // With limits of 5 and 40, say, a rope of 45 is lost, one of 3 holds without dragging and one
    // of 20 drags.
    linkState.isDragStop = linkState.isLostConnect || glm::distance(hook, gun) < linkData.minDistance;
    if (linkState.isLostConnect)
        return Destroy();
    Hold(trData);
    if (linkState.isDragStop)
        return;
    LookForObstacle(*trData->transform, hook, *fixedPointSource);
    if (linkState.obstacle)
        return;

    // This point is reached again in each frame of dragging, so the sound is started only when it
    // is not playing.
    if (!SoundPlayer::IsSoundPlaying("harpoon_pull"))
        SoundPlayer::PlaySound("harpoon_pull");
    // The step is worked out at the hook and then added to the ship's own position, as the two
    // points differ. At a speed of 3 and a frame of 0.02 seconds it is 0.06 long, and it never
    // goes past the gun.
    const Vec3 drag = Math::MoveTowards(hook, gun, linkData.speedDragMove * The<Clock>().Delta()) - hook;
    trData->transform->SetPosition(trData->transform->Position() + drag);
}

void PullComponent::LookForObstacle(const Node& towed, Vec3 hook, const Node& gun) {
    constexpr float secondsBetweenLooks = 1.5f;
    const auto now = static_cast<float>(The<Clock>().Now(Clock::Kind::Real));
    // Between two looks `obstacle` keeps its last value, so a way that has become free may be
    // noticed up to about 1.5 seconds late.
    if (now <= linkState.lastTimeCheckObstacle)
        return;
    linkState.lastTimeCheckObstacle = now + secondsBetweenLooks;

    const Vec3 rope = hook - gun.Position();
    const auto between = std::ranges::count_if(
        The<Physics>().RayAll(gun.Position(), rope, glm::length(rope)), [&](const Hit& hit) {
            const auto part = hit.GetNode().Get<PartObject>();
            const auto ship = part ? part->Owner.As<IShip>() : nullptr;
            // Neither the towed ship nor the ship that carries the gun counts as an obstacle.
            return !hit.GetNode().IsWithin(towed) && !(ship && gun.IsWithin(*ship->Transform()));
        });
    linkState.obstacle = between > 0;
    if (linkState.obstacle)
        Log::Info("linkState.obstacle " + std::to_string(between));
}

void PullComponent::Hold(const Ref<TransformData>& trData) {
    // `std::exchange` gives back what was held before, so the filters are set once for each newly
    // held ship and not in every frame.
    if (std::exchange(held, trData) == trData)
        return;
    held->filtersPos = FilterPosition;
    held->filtersRot = FilterRotation;
}

void PullComponent::Destroy() {
    // If nothing is held, there are no filters to take off.
    if (const auto freed = std::exchange(held, nullptr))
        freed->filtersPos = freed->filtersRot = nullptr;
    ComponentEntity::Destroy();
}

} // namespace Tessaron
