/*
 * Moves its node with the pointer, returns it to its starting offset and then tells the listeners
 * how the drag ended.
 */
#include "battle/sides/cards/DragHandler.h"

#include "engine/input/PointerRouter.h"

REGISTER_COMPONENT(DragHandler);

void DragHandler::OnBeginDrag(const PointerEvent&) {
    isDrag = true;
    pos = GetNode().Offset();
    onBeginDrag.Raise();
}

void DragHandler::OnDrag(const PointerEvent& event) {
    GetNode().SetPosition({event.position, 0});
    OnPosDrag.Raise({event.position, 0});
}

void DragHandler::OnEndDrag(const PointerEvent&) {
    // Cleared before the events, as SlotUnitRender asks IsDrag while handling them.
    isDrag = false;
    GetNode().SetOffset(pos);
    The<PointerRouter>().IsCalledOff() ? onCalledOff.Raise() : OnPosDrop.Raise(GetNode().Position());
}
