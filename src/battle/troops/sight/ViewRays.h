#pragma once

#include "battle/troops/sight/ViewData.h"
#include "battle/troops/sight/ViewPoint.h"

/// Casts a fan of rays once a second and keeps those hits that are on parts with certain tags.
class ViewRays : public Tracked {
public:
    Event<const Resulthit&> onResultHit;

    ViewRays(std::vector<ViewPoint> viewPoints, PartTags parts)
        : viewPoints(std::move(viewPoints)), parts(std::move(parts)) {}

    /// In the order of the rays.
    const std::vector<Resulthit>& Objects() const { return objects; }

    void Activate() { task = StartTask(Scan()); }
    /// Forgets what it saw.
    void Deactivate();

private:
    Routine Scan();

    std::vector<ViewPoint> viewPoints;
    PartTags parts;
    std::vector<Resulthit> objects;
    Task task;
};
