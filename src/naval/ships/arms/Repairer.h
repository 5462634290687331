#pragma once

#include "foundation/entity/ComponentEntity.h"
#include "naval/ships/IShip.h"
#include "naval/ships/PartData.h"
#include "naval/ships/arms/IArmament.h"
#include "naval/ships/views/RepairRender.h"

namespace Tessaron {

/// Mends and shields the friends within its reach, which it picks anew about once a second. Repair ships do
/// not mend each other.
class Repairer final : public ComponentEntity, public IArmament {
public:
    /// The view point carries the `RepairRenderSettings`.
    Repairer(int id, const Ref<Node>& viewPoint, const RepairData& data)
        : id(id), data(data), viewPoint(viewPoint), render(*viewPoint) {}

    const std::vector<Ref<IShip>>& RepairTarget() const { return targets; }
    bool CanRepair(const Ref<IShip>& ship) const;

    void Activate(Side side) override;
    void Deactivate() override;

private:
    Routine Mend(Side side);
    void PickTargets(Side side);
    void DrawBeams() const;
    void RemoveRepairShip(const Tracked& object);

    int id;
    RepairData data;
    Ref<Node> viewPoint;
    RepairRender render;
    std::vector<Ref<IShip>> targets;
    Task repairing;
};

} // namespace Tessaron
