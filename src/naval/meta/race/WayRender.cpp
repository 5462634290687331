/*
 * Keeps markers and lines in step with the points of a lane. Each update first adds markers for
 * active points that have none, then goes through all markers in the order of their numbers, shows
 * or hides them and links each one ahead to the one before it.
 */
#include "naval/meta/race/WayRender.h"

#include "engine/render/drawables/Livery.h"
#include "engine/scene/Templates.h"

namespace Tessaron {

WayRender::WayRender(Data data, const WaySettings& lane)
    : data(std::move(data)), side(lane.side), root(Node::Create("Markers", lane.GetNode())) {}

void WayRender::Update(const WayPoints& way, const Ref<Node>& agent) {
    WayPoints unmarked = way;
    std::erase_if(unmarked,
                  [&](const auto& point) { return !point->activeStatus || markers.contains(point->number); });
    AddMarkers(unmarked);

    Ref<Node> previous;
    for (auto& [number, marker] : markers) {
        // The number serves as an index, so `way` must be the whole lane, not a path cut from it.
        const bool isAhead = way.at(number)->activeStatus;
        marker.go->SetActive(isAhead);
        // This line is redrawn in every update because the agent moves. Lines between markers
        // stand still and are drawn once.
        if (isAhead && !previous && agent)
            DrawLink(marker, data.linkPlayerPrefab, agent->Position());
        else if (isAhead && previous && !marker.link)
            DrawLink(marker, data.linkPrefab, previous->Position());
        if (marker.link)
            marker.link->GetNode().SetActive(isAhead);
        if (isAhead)
            previous = marker.go;
    }
    if (!markers.empty() && !previous)
        onFinishPoint.Raise();
}

void WayRender::AddMarkers(const WayPoints& ahead) {
    for (const auto& point : ahead) {
        // A single new point is both first and last, and gets the pattern of the next point.
        const auto& pattern = point == ahead.front()  ? data.nextPointPrefab
                              : point == ahead.back() ? data.finalPointPrefab
                                                      : data.regularPointPrefab;
        const auto marker = Instantiate(pattern, point->point, Math::noTurn, root);
        if (!side.empty())
            marker->GetOrAdd<Livery>()->SetSide(side);
        markers[point->number].go = marker;
    }
}

void WayRender::DrawLink(WayPointRender& marker, const Ref<Node>& pattern, Vec3 from) const {
    constexpr float freeAtEnds = 0.1f;
    if (!marker.link)
        marker.link = Instantiate(pattern, root)->Get<LineRenderer>();
    const Vec3 to = marker.go->Position();
    // Leaves a tenth free at both ends: from 0 to 10, the line runs between 9 and 1.
    marker.link->points = {Math::Lerp(to, from, freeAtEnds), Math::Lerp(from, to, freeAtEnds)};
}

} // namespace Tessaron
