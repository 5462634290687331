#pragma once

#include "battle/troops/sight/ViewArea.h"

/// What a warrior sees: the colliders that touch both a box that turns with him and a sphere around him.
class ViewBoundArea final : public ViewArea {
public:
    ViewBoundArea(const ViewBoundAreaData& data, Ref<Node> viewPoint)
        : ViewArea(std::move(viewPoint), 0.5f), data(data) {}

private:
    void Look() override;
    bool TouchesBox(const Bounds& bounds) const;
    bool IsFarAside(const Bounds& bounds) const;

    ViewBoundAreaData data;
};
