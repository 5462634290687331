/*
 * Turns hits of a ray area into engine orders: one start on activation, then a halt for each hit
 * nearer than the stopping distance.
 */
#include "naval/ships/captains/CapitanOccupation.h"

namespace Tessaron {

CapitanOccupation::CapitanOccupation(const Ref<Node>& model, const CapitanOccupationData& data)
    : Captain(model), parts(data.parts),
      view(Make<ViewRayArea>(data.viewData, ViewPoint{model, Math::forward})) {
    // The distance is copied into the handler, which outlives the borrowed `data`.
    view->onResultHit.Add(*this, [this, stopsWithin = data.distanceStopEngine](const Resulthit& seen) {
        if (seen.hitInfo.distance < stopsWithin)
            onStopEngine.Raise();
    });
}

void CapitanOccupation::Activate(Side, bool) {
    onStartEngine.Raise();
    view->Activate(parts, {});
}

} // namespace Tessaron
