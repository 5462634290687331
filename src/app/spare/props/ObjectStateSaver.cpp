/*
 * Places the node between two saved states, blending position linearly and rotation spherically. A
 * reset shows the first state alone.
 */
#include "app/spare/props/ObjectStateSaver.h"

#include "engine/scene/Node.h"

COMPONENT_AFTER(ObjectStateSaver, PosePlayer, savedStates)

void ObjectStateSaver::ResetToFirstState() {
    if (StopFacing(true))
        ShowBetween(0, 0, 0);
}

void ObjectStateSaver::ShowBetween(size_t from, size_t to, float t) {
    // `at` throws for an index that has no saved state.
    const auto &a = savedStates.at(from), &b = savedStates.at(to);
    GetNode().SetOffset(Math::Lerp(a.Position(), b.Position(), t));
    GetNode().SetLocalRotation(Math::Slerp(a.Rotation(), b.Rotation(), t));
}
