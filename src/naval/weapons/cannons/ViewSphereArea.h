#pragma once

#include "battle/troops/sight/ViewArea.h"
#include "battle/troops/sight/ViewConeArea.h"
#include "naval/weapons/cannons/ColonyCannonData.h"

namespace Tessaron {

/// Sees all round, once a second.
class ViewSphereArea final : public ViewArea {
public:
    ViewSphereArea(const ViewSphereZoneData& data, Ref<Node> viewPoint)
        : ViewArea(std::move(viewPoint), 1), data(data) {}

    bool PointInclude(Vec3 pos) const { return glm::distance(viewPoint->Position(), pos) < data.radius; }
    bool BoxInclude(const Bounds&) const { return true; }

    /// The `T` of everything that a swept sphere meets, nearest first; null for what has none.
    template <class T> static constexpr auto GetLook = &ViewConeArea::GetLook<T>;

private:
    void Look() override;

    ViewSphereZoneData data;
};

} // namespace Tessaron
