#pragma once

#include "engine/render/drawables/LineRenderer.h"
#include "engine/scene/OwnNode.h"

#include <map>

namespace Tessaron {

class RepairRenderSettings : public Component {
public:
    /// Is copied for each ship that is mended, and put where that is.
    Ref<LineRenderer> line;
    /// Shows the reach.
    Ref<Node> circle;
    float beamHeight = 0; ///< Above the two ships.

    void Fields(FieldVisitor& v) override;
};

/// The beams of a repair ship, by the ids of the ships that it mends, and the ring of its reach.
class RepairRender {
public:
    explicit RepairRender(const Node& model);

    void ShowRepairShip(int id, Vec3 mended, Vec3 mender);
    void UpdateRepair(int id, Vec3 mended, Vec3 mender) const;
    void HideRepairShip(int id) { lines.erase(id); }
    void ShowRepairZone() const { SetZoneShown(true); }
    void HideRepairZone() const { SetZoneShown(false); }
    /// Takes all beams away, and hides the ring.
    void Destroy();

private:
    void SetZoneShown(bool shown) const;

    Ref<RepairRenderSettings> settings;
    std::map<int, OwnNode> lines;
};

} // namespace Tessaron
