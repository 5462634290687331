#include "foundation/ui/Screen.h"

#include "engine/scene/Templates.h"
#include "foundation/ui/forms/CanvasUtility.h"

Screen::Screen(const Ref<Node>& pattern, std::string_view canvasName)
    : Screen(pattern, CanvasUtility::Get(canvasName)->GetNode()) {}

Screen::Screen(const Ref<Node>& pattern, const Ref<Node>& parent) {
    if (!pattern)
        throw Absent("the template of a screen is missing");
    root = Instantiate(pattern, parent);
}

void Screen::Open() {
    isClosing = false;
    closing.Cancel();
    Anim().ResetTrigger("Close");
    Trigger("Open");
}

bool Screen::Close() {
    if (!root || std::exchange(isClosing, true))
        return false;
    Anim().ResetTrigger("Open");
    Trigger("Close");
    return true;
}

void Screen::CloseThen(double seconds, std::function<void()> onFinish) {
    if (Close() && onFinish)
        closing = Timer::In(*this, seconds, std::move(onFinish));
}

void Screen::CloseAndDestroy(double seconds) {
    CloseThen(seconds, [this] { Destroy(); });
}

void Screen::Destroy() {
    closing.Cancel();
    if (!root)
        return;
    root.reset();
    onDestroyed.Raise();
}
