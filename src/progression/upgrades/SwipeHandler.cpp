/*
 * Turns the router's drag calls into events, and keeps back the end of a drag that was called off.
 */
#include "progression/upgrades/SwipeHandler.h"

#include "engine/input/PointerRouter.h"

REGISTER_COMPONENT(SwipeHandler);

void SwipeHandler::OnBeginDrag(const PointerEvent& event) {
    pos = event.pressPosition;
    dragging = true;
    onBeginDrag.Raise();
}

void SwipeHandler::OnEndDrag(const PointerEvent& event) {
    // Cleared before the event, so listeners already find the drag over.
    dragging = false;
    if (!The<PointerRouter>().IsCalledOff())
        onEndDrag.Raise(event.position);
}
