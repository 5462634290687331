#pragma once

#include "foundation/entity/TransformData.h"
#include "naval/weapons/WeaponData.h"

namespace Tessaron {

/// The tow on a hooked ship. It drags the ship to the harpoon's gun, and keeps it from sailing and turning by
/// itself.
class PullComponent final : public ComponentEntityOf<PullComponent> {
public:
    struct State {
        bool isDragStop = false, isLostConnect = false, obstacle = false;
        float lastTimeCheckObstacle = 0; ///< Before this moment of real time it does not look again.

        FIELDS(isDragStop, isLostConnect, obstacle, lastTimeCheckObstacle)
    } linkState;

    explicit PullComponent(const PullData& linkData) : linkData(linkData) {}

    /// One frame's step. Without any of the three, or beyond its reach, the tow destroys itself.
    void Update(const Ref<TransformData>& trData, const Ref<Node>& fixedPointTarget,
                const Ref<Node>& fixedPointSource);
    /// Lets the ship go.
    void Destroy() override;

    /// A ship in tow stays as it is, whatever its engine asks for.
    static Vec3 FilterPosition(Vec3 currPos, Vec3 /*newPos*/) { return currPos; }
    static constexpr auto FilterRotation = FilterPosition;

private:
    void LookForObstacle(const Node& towed, Vec3 hook, const Node& gun);
    void Hold(const Ref<TransformData>& trData);

    PullData linkData;
    Ref<TransformData> held;
};

} // namespace Tessaron
