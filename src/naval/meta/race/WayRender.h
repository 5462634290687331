#pragma once

#include "engine/render/drawables/LineRenderer.h"
#include "engine/scene/OwnNode.h"
#include "naval/meta/race/Way.h"

#include <map>

namespace Tessaron {

/// Draws the lane ahead of a ship: a marker on each point, and lines between them. The first line follows the
/// ship.
class WayRender : public ComponentEntityOf<WayRender> {
public:
    struct Data {
        Ref<Node> regularPointPrefab, nextPointPrefab, finalPointPrefab;
        Ref<Node> linkPrefab, linkPlayerPrefab;

        FIELDS(regularPointPrefab, nextPointPrefab, finalPointPrefab, linkPrefab, linkPlayerPrefab)
    };

    /// In every update once all points are passed.
    Event<> onFinishPoint;

    /// Markers and lines are put up below the lane's node, in its colour.
    WayRender(Data data, const WaySettings& lane);

    /// Without an agent the first point ahead has no line.
    void Update(const WayPoints& way, const Ref<Node>& agent);

private:
    struct WayPointRender {
        Ref<Node> go;
        Ref<LineRenderer> link;
    };

    void AddMarkers(const WayPoints& ahead);
    void DrawLink(WayPointRender& marker, const Ref<Node>& pattern, Vec3 from) const;

    Data data;
    std::string side;
    OwnNode root;
    /// By the numbers of their points.
    std::map<int, WayPointRender> markers;
};

} // namespace Tessaron
