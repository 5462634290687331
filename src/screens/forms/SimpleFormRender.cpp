/*
 * Shows a message and reports its closing once for each opening.
 */
#include "screens/forms/SimpleFormRender.h"

SimpleFormRender::SimpleFormRender(const Ref<Node>& pattern) : Screen(pattern, "Canvas") {
    SetSiblingIndex(100);
}

void SimpleFormRender::Open(std::function<void()> onClose) {
    whenClosing = std::move(onClose);
    Screen::Open();
}

void SimpleFormRender::Close(std::function<void()> onFinish) {
    CloseThen(1, std::move(onFinish));
    // Emptied before the call, so a callback that closes the form again is not called twice.
    if (const auto callback = std::exchange(whenClosing, {}))
        callback();
}
