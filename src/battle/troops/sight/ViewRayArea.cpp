/*
 * Casts the view's ray and keeps its first hit twice, as a part in the common list and with the
 * details of the hit in objects, then raises onResultHit.
 */
#include "battle/troops/sight/ViewRayArea.h"

void ViewRayArea::Deactivate() {
    objects.clear();
    ViewArea::Deactivate();
}

void ViewRayArea::Look() {
    // The caller has emptied only the common list.
    objects.clear();
    const auto hit = ray.Cast(layers);
    const auto part = hit ? WantedPartOf(*hit->collider) : nullptr;
    if (!part)
        return;
    const Resulthit result{part, *hit};
    seen.push_back(part);
    objects.push_back(result);
    onResultHit.Raise(result);
}

bool ViewRayArea::IsLook(Vec3 from, Vec3 dir, const ViewRayAreaData& data) {
    return The<Physics>().Ray(from, dir, data.maxDistance, data.layerMask).has_value();
}

bool ViewRayArea::IsLook(Vec3 from, Vec3 dir, const ViewRayAreaData& data, const PartObject& target) {
    // Anything nearer on the ray hides the target and makes this false.
    return GetLook<PartObject>(from, dir, data.maxDistance).Get() == &target;
}
