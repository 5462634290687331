/*
 * Ties two messages to the methods that switch the node.
 */
#include "foundation/spare/scene/ActivatorObject.h"

REGISTER_COMPONENT(ActivatorObject);

void ActivatorObject::Awake() {
    Answer("Hide", [this] { Hide(); });
    Answer("Toggle", [this] { Toggle(); });
}
