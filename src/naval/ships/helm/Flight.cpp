/*
 * Works out how far a flight has come, as a share from 0 to 1.
 */
#include "naval/ships/helm/Flight.h"

namespace Tessaron {

void HelicopterData::Update() {
    state.position01 = 0;
    if (!state.mePosition || !state.fromPoint)
        return;
    // Once the target is gone, its last position goes on serving.
    if (state.toPoint)
        state.lastPositionTargetPoint = state.toPoint->Position();
    state.targetPointWithY = state.lastPositionTargetPoint + Math::up * data.hightY;

    const Vec3 at = state.mePosition->Position();
    const float travelled = glm::distance(state.fromPoint->Position(), at);
    // With 30 behind and 70 ahead it gives 0.3.
    if (travelled > 0)
        state.position01 = travelled / (travelled + glm::distance(at, state.targetPointWithY));
}

} // namespace Tessaron
