/*
 * Shows a ship at its place on the score track, and on `Advance` runs the move, the counting
 * number and the trail side by side.
 */
#include "naval/meta/race/ScoreRacer.h"

namespace Tessaron {

ScoreRacer::ScoreRacer(const Ref<Node>& pattern, const Racer::Data& data, Vec3 position,
                       MoveProcess::MoveData moveData, const Ref<Node>& world)
    : RacerShip(pattern, data, position, world), move(MoveProcess::Holding(place, moveData)),
      placeText(AddText(settings->position, "TextPos", std::to_string(data.position))) {
    AddText(settings->name, "TextName", data.name);
}

void ScoreRacer::Advance(float distance, int newPlace, float secondsOfCount) {
    const Vec3 start = Position();
    move->Go(start, start + Math::forward * distance);

    // The earlier count has to end first, or two would write to the same text.
    count.Kill();
    count = Tween::Value(*this, Data().position, newPlace, secondsOfCount,
                         [this](int shown) { placeText->state.text = std::to_string(shown); });

    // The old trail would go on drawing the same line from its own start.
    if (trail)
        trail->Destroy();
    if (const auto line = node->GetInChildren<LineRenderer>())
        trail = Add<RacerRenderTrailRender>(line)->Run(
            [this, start](RacerRenderTrailRender& render) { render.Update(start, Position()); });
}

} // namespace Tessaron
