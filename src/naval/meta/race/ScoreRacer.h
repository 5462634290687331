#pragma once

#include "engine/tweens/Tween.h"
#include "naval/meta/map/Processes.h"
#include "naval/meta/race/RacerShip.h"

namespace Tessaron {

/// A ship of the score track, under its name and its place on the board.
class ScoreRacer : public RacerShip {
public:
    ScoreRacer(const Ref<Node>& pattern, const Racer::Data& data, Vec3 position,
               MoveProcess::MoveData moveData, const Ref<Node>& world);

    /// Sails that far along the track and leaves a trail, while its number counts to the new place. The
    /// racer's record stays as it was.
    void Advance(float distance, int newPlace, float secondsOfCount);

private:
    const Ref<MoveProcess> move;
    const Ref<Text3DRenderComponent> placeText;
    Ref<RacerRenderTrailRender> trail;
    Tween count;
};

} // namespace Tessaron
