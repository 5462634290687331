#pragma once

#include "battle/troops/sight/ViewArea.h"
#include "engine/physics/Colliders.h"

/// Sees one object: the first registered that stands in the box collider of its node. It lists all parts of
/// that object, whatever their tags. The collider only gives the measures, and may be switched off.
class ViewBoxArea final : public ViewArea {
public:
    explicit ViewBoxArea(const Ref<Node>& viewPoint);

    bool AreaIncludePoint(Vec3 pos) const { return box && box->WorldBounds().Contains(pos); }

private:
    void Look() override;

    Ref<BoxCollider> box;
};
