/*
 * Searches the shown interface for something at window height or above that takes the pointer and
 * belongs to this very canvas.
 */
#include "screens/tips/Attention.h"

#include "engine/ui/UiWalk.h"

bool HoldsOpenWindow(const Node& canvas) {
    return std::ranges::any_of(WalkInterface(), [&](const ShownNode& shown) {
        return shown.height >= Heights::window && shown.takesPointer && &shown.page->GetNode() == &canvas;
    });
}
