/*
 * Ties a tween to the enabled state of its node, and does nothing where no tween is set.
 */
#include "foundation/spare/animation/TweenActivator.h"

#include "engine/scene/Node.h"

COMPONENT(TweenActivator, tweeen)

void TweenActivator::OnEnable() {
    if (tweeen)
        tweeen->Restart();
}

void TweenActivator::OnDisable() {
    if (tweeen)
        tweeen->Pause();
}
