/*
 * Supplies the capturer's view as three rays from one node, and takes the first hit on another
 * side's part as the target.
 */
#include "battle/troops/capture/CapturerColony.h"

// The base is built first, so the view can read `viewPoint` and `data` from it.
CapturerColony::CapturerColony(const Ref<Node>& rootCapturer, CapturerColonyData given, Side captureSide)
    : Capturer(rootCapturer, std::move(given), captureSide),
      view(RightLeftAndAhead(viewPoint, data.distanceView), data.viewParts) {}

std::vector<ViewPoint> CapturerColony::RightLeftAndAhead(const Ref<Node>& node, float length) {
    return {{node, Math::right * length}, {node, -Math::right * length}, {node, Math::forward * length}};
}

std::optional<Vec3> CapturerColony::Target() {
    for (const auto& [part, hit] : view.Objects())
        if (IsForeign(part))
            return hit.point;
    return {};
}
