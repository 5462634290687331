#pragma once

#include "engine/fields/NameIn.h"
#include "engine/models/Palette.h"
#include "naval/meta/map/Processes.h"

namespace Tessaron {

struct WayPoint {
    Vec3 point{0};
    bool activeStatus = false; ///< The point is still ahead.
    int number = 0;
};

/// A way and the paths that are taken from it share their points.
using WayPoints = std::vector<std::shared_ptr<WayPoint>>;

/// One lane in a template.
class WaySettings : public Component {
public:
    std::vector<Ref<Node>> items;
    /// The colour of the ship and the markers on it.
    NameIn<PaletteSides> side;
    /// Raises the name over its ship, so that those of ships abreast stand on two lines.
    float nameLift = 0;

    void Fields(FieldVisitor& v) override;
};

/// The numbered points of one lane.
class Way : public ComponentEntityOf<Way> {
public:
    const int id;
    WayPoints points;

    /// The points from the one number to the other, both included, are active.
    Way(int id, const std::vector<Ref<Node>>& places, int startPointActiving, int finishPointActiving);

    void DisablePoint(int indexPoint) { points.at(indexPoint)->activeStatus = false; }
    /// The points that are still ahead, as far as that number.
    WayPoints PathTo(int number) const;
};

/// Moves a node along a path, point by point, and marks each as passed.
class MoveAgentOnWay : public ComponentEntityOf<MoveAgentOnWay> {
public:
    /// At the end of a path.
    Event<> onFinishPoint;

    MoveAgentOnWay(Ref<TransformData> agentTr, MoveProcess::MoveData moveData)
        : agentTr(agentTr), moveProcess(MoveProcess::Holding(agentTr, moveData)) {}

    /// Takes the place of the path before, from wherever the agent is. An empty path moves nothing.
    void Follow(WayPoints next);
    void Update();

private:
    Ref<TransformData> agentTr;
    Ref<MoveProcess> moveProcess;
    /// What is left of it.
    WayPoints path;
    bool isUnderWay = false;
};

} // namespace Tessaron
