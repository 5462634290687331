/*
 * Adapts the general capturer to ships as prey by supplying its three hooks: start looking, stop
 * looking and name a target. The targets come from a sphere around the capturer's root, which
 * collects parts only between the first two hooks.
 */
#pragma once

#include "battle/troops/capture/CapturerColony.h"
#include "naval/weapons/cannons/ViewSphereArea.h"

namespace Tessaron {

struct CapturerShipData : CapturerColonyData {
    ViewSphereZoneData viewData;

    FIELDS_AFTER(CapturerColonyData, viewData)
};

/// Throws capture strikes at the enemy's ships all round. No kind carries one.
class CapturerShip final : public Capturer {
public:
    CapturerShip(const Ref<Node>& rootCapturer, const CapturerShipData& data, Side captureSide)
        : Capturer(rootCapturer, data, captureSide), view(Make<ViewSphereArea>(data.viewData, rootCapturer)) {
    }

    // These rays use `distanceView`, not the sphere that `Target` searches.
    std::vector<ViewPoint> GetViewRays() const {
        return CapturerColony::RightLeftAndAhead(viewPoint, data.distanceView);
    }

private:
    void StartLooking() override;
    void StopLooking() override { view->Deactivate(); }
    std::optional<Vec3> Target() override;

    Owned<ViewSphereArea> view;
};

} // namespace Tessaron
