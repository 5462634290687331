/*
 * Holds the points of a lane and moves an agent along them. A path taken from a way shares its
 * points, so when the agent reaches one and clears its status, the way and whatever draws it see
 * that too.
 */
#include "naval/meta/race/Way.h"

namespace Tessaron {

COMPONENT(WaySettings, items, side, nameLift)

Way::Way(int id, const std::vector<Ref<Node>>& places, int startPointActiving, int finishPointActiving)
    : id(id) {
    for (const auto& place : places) {
        const int number = static_cast<int>(points.size());
        const bool isAhead = number >= startPointActiving && number <= finishPointActiving;
        points.push_back(std::make_shared<WayPoint>(WayPoint{place->Position(), isAhead, number}));
    }
}

WayPoints Way::PathTo(int number) const {
    WayPoints path = points;
    // Only pointers are erased here, the way keeps its points. With points 2 to 5 active,
    // `PathTo(4)` gives 2, 3 and 4.
    std::erase_if(path, [&](const auto& point) { return !point->activeStatus || point->number > number; });
    return path;
}

void MoveAgentOnWay::Follow(WayPoints next) {
    if (next.empty())
        return;
    path = std::move(next);
    isUnderWay = false;
}

void MoveAgentOnWay::Update() {
    constexpr float reached = 0.999f;
    if (path.empty())
        return;
    // The first update after `Follow` only sets off; later ones wait for the move to end.
    if (std::exchange(isUnderWay, true)) {
        if (moveProcess->state.progress <= reached)
            return;
        path.front()->activeStatus = false;
        path.erase(path.begin());
    }
    if (path.empty())
        onFinishPoint.Raise();
    else
        moveProcess->Go(agentTr->transform->Position(), path.front()->point);
}

} // namespace Tessaron
