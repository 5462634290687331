/*
 * Collects the graphics once, in Start, and writes the alpha again only when progress01 has moved
 * away from the value last written.
 */
#include "foundation/spare/animation/FadeInOutEffectForUIChild.h"

#include "engine/scene/Node.h"
#include "engine/ui/Graphic.h"

COMPONENT(FadeInOutEffectForUIChild, progress01)

void FadeInOutEffectForUIChild::Start() {
    graphics = GetNode().GetAllInChildren<Graphic>();
    Apply();
}

void FadeInOutEffectForUIChild::Update() {
    // Small changes add up: steps of 0.0004 are written on the third, at 0.0012.
    if (std::abs(progress01 - applied) > 0.001f)
        Apply();
}

void FadeInOutEffectForUIChild::Apply() {
    applied = progress01;
    for (const auto& graphic : graphics)
        if (graphic)
            graphic->color.a = progress01;
}
