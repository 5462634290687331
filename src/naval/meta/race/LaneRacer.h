#pragma once

#include "naval/meta/race/RacerShip.h"
#include "naval/meta/race/WayRender.h"

namespace Tessaron {

/// A ship of the race for a chest, with the lane that it was built on and never leaves.
class LaneRacer : public RacerShip {
public:
    /// The ship has reached the last point.
    Event<> onFinish;

    /// The lane's number is the `numberWay` of `data`.
    LaneRacer(const Ref<Node>& pattern, const Racer::Data& data, const WaySettings& lane,
              const WayRender::Data& markers, MoveProcess::MoveData moveData);

    /// Answers whether the ship has set out: a step backwards moves nothing.
    bool SailTo(int position);
    void SetName(const std::string& name);
    /// The ship ends the move that it is in, and takes no further point.
    void Stop() { agent->Stop(); }
    void Salute();

private:
    Ref<Text3DRenderComponent> label;
    Ref<Way> way;
    Ref<MoveAgentOnWay> agent;
    Owned<IEffect> salute;
};

} // namespace Tessaron
