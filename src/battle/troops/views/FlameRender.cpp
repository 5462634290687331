/*
 * Switching the node off and on restarts the jet, while hiding stops the particles and leaves the
 * node active.
 */
#include "battle/troops/views/FlameRender.h"

#include "engine/effects/ParticleSystem.h"

void FlameRender::Show() const {
    node->SetActive(false);
    node->SetActive(true);
}

void FlameRender::Hide() const {
    if (const auto flames = node ? node->GetInChildren<ParticleSystem>() : nullptr)
        flames->Stop();
}
