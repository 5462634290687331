/*
 * Passes the clicks of a node's button on to another control.
 */
#include "screens/widgets/PressesToo.h"

#include "engine/scene/Node.h"

COMPONENT(PressesToo, control)

void PressesToo::Awake() {
    GetNode().Get<Button>()->onClick.Add(*this, [this] { control->Click(); });
}
