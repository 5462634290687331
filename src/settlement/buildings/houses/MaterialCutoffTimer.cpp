/*
 * Closes a ring by moving its material's alpha cutoff as time passes. `SetTimer` sets the span and
 * the seconds gone, and `Update` counts on from there without asking the house.
 */
#include "settlement/buildings/houses/MaterialCutoffTimer.h"

#include "engine/render/drawables/MeshRenderer.h"
#include "engine/scene/Node.h"
#include "engine/time/Waits.h"
#include "platform/Console.h"

namespace {

/// One mesh for all rings, so that they are drawn together.
struct RingSquare {
    std::shared_ptr<Mesh> mesh = std::make_shared<Mesh>(Mesh::Square());
};

} // namespace

COMPONENT(MaterialCutoffTimer, startCutoff, endCutoff)

void MaterialCutoffTimer::Awake() {
    if ((targetRenderer = GetNode().Get<MeshRenderer>()))
        targetRenderer->mesh = The<RingSquare>().mesh;
    else
        Console::Error("Target Renderer is not assigned.");
}

void MaterialCutoffTimer::SetTimer(float seconds, float passed) {
    duration = seconds;
    elapsed = passed;
}

void MaterialCutoffTimer::Update() {
    elapsed += The<Clock>().Delta();
    // Halfway from 0.88 to 0.67 the cutoff is 0.775. The clamp keeps the ring closed once the time
    // is over.
    if (targetRenderer)
        targetRenderer->material.cutoff =
            Math::Lerp(startCutoff, endCutoff, Math::Clamp01(elapsed / duration));
}
