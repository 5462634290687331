#include "progression/upgrades/SwipeHandler.h"

REGISTER_COMPONENT(SwipeHandler);

void SwipeHandler::OnBeginDrag(const PointerEvent& event) {
    pos = event.pressPosition;
    dragging = true;
    onBeginDrag.Raise();
}

void SwipeHandler::OnEndDrag(const PointerEvent& event) {
    dragging = false;
    onEndDrag.Raise(event.position);
}
