#pragma once

#include "battle/troops/weapons/StrikeTarget.h"
#include "foundation/entity/ComponentEntity.h"
#include "naval/ships/PartData.h"
#include "naval/ships/arms/IArmament.h"

namespace Tessaron {

/// Feels ahead of the bow at a fixed beat of real time, and strikes the first thing that it touches, but
/// never the same twice running.
class RamComponent final : public ComponentEntity, public IArmament {
public:
    /// Each of the points casts one ray.
    RamComponent(RamData data, int idSource, std::vector<Ref<Node>> startPoints)
        : data(std::move(data)), idSource(idSource), startPoints(std::move(startPoints)) {}

    /// It forgets what it struck last.
    void Activate(Side side) override;
    void Deactivate() override { ramming.reset(); }

private:
    Routine Ram(Side side);
    std::optional<StrikeTarget> TargetAhead(const Node& point, Side side) const;

    RamData data;
    int idSource;
    std::vector<Ref<Node>> startPoints;
    Ref<ReceiveImpact> obstacleImpactLast;
    Task ramming;
};

} // namespace Tessaron
