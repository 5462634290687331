/*
 * Keeps one beam for each mended ship, copied from a template, and switches the ring of the reach.
 * Showing a known id again reuses its beam; erasing the entry gives it up.
 */
#include "naval/ships/views/RepairRender.h"

#include "engine/scene/Templates.h"

namespace Tessaron {

COMPONENT(RepairRenderSettings, line, circle, beamHeight)

RepairRender::RepairRender(const Node& model) : settings(model.Get<RepairRenderSettings>()) {
    HideRepairZone();
    settings->line->GetNode().SetActive(false);
}

void RepairRender::ShowRepairShip(int id, Vec3 mended, Vec3 mender) {
    if (!lines.contains(id))
        lines[id] = Instantiate(settings->line->GetNode(), settings->GetNode());
    // Placed before it is switched on, so that it does not appear at an old place.
    UpdateRepair(id, mended, mender);
    lines[id]->SetActive(true);
}

void RepairRender::UpdateRepair(int id, Vec3 mended, Vec3 mender) const {
    const auto found = lines.find(id);
    // An unknown id is ignored; `lines[id]` would add an empty entry instead.
    if (found == lines.end())
        return;
    const Vec3 lift = Math::up * settings->beamHeight;
    found->second->SetPosition(mended + lift);
    found->second->Get<LineRenderer>()->points = {mended + lift, mender + lift};
}

void RepairRender::SetZoneShown(bool shown) const {
    if (settings->circle)
        settings->circle->SetActive(shown);
}

void RepairRender::Destroy() {
    lines.clear();
    HideRepairZone();
}

} // namespace Tessaron
