/*
 * Calls up the InterfacePass on waking, whose constructor hooks into the renderer.
 */
#include "engine/paint/Paintable.h"

#include "engine/paint/InterfacePass.h"

void Paintable::Awake() {
    The<InterfacePass>();
}
