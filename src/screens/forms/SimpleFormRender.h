#pragma once

#include "foundation/ui/Screen.h"

/// A message with one button, which closes and destroys it.
class SimpleFormRender : public Screen {
public:
    explicit SimpleFormRender(const Ref<Node>& pattern);

    void Open(std::function<void()> onClose = {});
    /// Once for each opening: calls that opening's `onClose` now, and `onFinish` a second later.
    void Close(std::function<void()> onFinish = {});
    void Dismiss() override {
        Close([this] { Destroy(); });
    }

private:
    std::function<void()> whenClosing;
};
