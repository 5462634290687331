/*
 * Holds a set of reasons to hide a target, which returns when the last is gone.
 */
#include "screens/widgets/VisibilityGate.h"

COMPONENT(VisibilityGate, target)

void VisibilityGate::Hide(BlockerType reason) {
    if (reason != BlockerType::None && blockers.insert(reason).second)
        target->SetActive(false);
}

void VisibilityGate::Show(BlockerType reason) {
    // The erase must have removed something, or a Show without its Hide would switch on a target
    // that was turned off elsewhere.
    if (blockers.erase(reason) > 0 && blockers.empty())
        target->SetActive(true);
}
