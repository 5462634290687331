/*
 * Logs the name of the blocking node when a pointer is released.
 */
#include "app/scene/ClickBlocker.h"

#include "platform/Console.h"

REGISTER_COMPONENT(ClickBlocker);

void ClickBlocker::OnPointerUp(const PointerEvent&) {
    Console::Info("Click blocked by: {}", GetNode().name);
}
