/*
 * Builds a race ship on its lane and moves it from point to point. A new position is stored first
 * and then sailed to by the agent along the way, whose remaining points are also drawn as markers.
 * On arrival the stored position decides whether the race is finished.
 */
#include "naval/meta/race/LaneRacer.h"

#include "engine/render/drawables/Livery.h"

namespace Tessaron {

LaneRacer::LaneRacer(const Ref<Node>& pattern, const Racer::Data& data, const WaySettings& lane,
                     const WayRender::Data& markers, MoveProcess::MoveData moveData)
    : RacerShip(pattern, data, lane.items.at(std::clamp(data.position, 0, Racer::finish))->Position(),
                lane.GetNode()) {
    label = AddText(settings->name, data.id, Racer::ShortName(data.name));
    if (const auto& text = settings->name.textRender)
        text->GetNode().SetPosition(text->GetNode().Position() + Math::up * lane.nameLift);
    if (const auto livery = node->GetInChildren<Livery>(); livery && !lane.side.empty())
        livery->SetSide(lane.side);

    agent = Add<MoveAgentOnWay>(place, moveData)->Run(&MoveAgentOnWay::Update);
    agent->onFinishPoint.Add(*this, [this] {
        if (Data().HasFinished())
            onFinish.Raise();
    });
    // The way starts one point past the ship: at position 2 it begins with point 3.
    way = Add<Way>(data.numberWay, lane.items, data.position + 1, Racer::finish);
    Add<WayRender>(markers, lane)->Run([this](WayRender& render) { render.Update(way->points, node); });
}

bool LaneRacer::SailTo(int position) {
    // Staying put counts as no move too: from 3, both 3 and 1 answer false.
    if (position <= Data().position)
        return false;
    Data().position = position;
    agent->Follow(way->PathTo(position));
    return true;
}

void LaneRacer::SetName(const std::string& name) {
    Data().name = name;
    label->state.text = Racer::ShortName(name);
}

void LaneRacer::Salute() {
    if (!settings->salut)
        return;
    // Kept in a member, so that the effect outlives this call.
    salute = settings->salut->CreateEffect();
    salute->Execute();
}

} // namespace Tessaron
