/*
 * A screen owns the copy of its template, and a null `root` marks it as destroyed. A closing
 * starts the animation once and may set the timer `closing` to finish the work; opening and
 * destroying both cancel that timer. A screen without an owner is held by a routine until its root
 * is gone, and one shared event can destroy all of those together.
 */
#include "foundation/ui/Screen.h"

#include "engine/scene/Scene.h"
#include "engine/scene/Templates.h"
#include "engine/ui/controls/Button.h"
#include "foundation/ui/forms/CanvasUtility.h"
#include "platform/Console.h"

REGISTER_COMPONENT(CloseButton);

namespace {

struct LeftScreens {
    Event<> onDestroyAll;
};

// The routine's parameter is the owner, so the screen object is freed when the routine ends.
Routine HoldUntilDestroyed(Owned<Screen> screen) {
    co_await Until([&] { return !screen->Root(); });
}

} // namespace

Screen::Screen(const Ref<Node>& pattern, std::string_view canvasName)
    : Screen(pattern, CanvasUtility::Get(canvasName)->GetNode()) {}

Screen::Screen(const Ref<Node>& pattern, const Ref<Node>& parent) {
    if (!pattern)
        throw Absent("the template of a screen is missing");
    root = Instantiate(pattern, parent);
    TakeCloseButtons();
}

Screen::Screen(OwnNode standing) : root(std::move(standing)) {
    TakeCloseButtons();
}

void Screen::TakeCloseButtons() {
    for (const auto& cross : root->GetAllInChildren<CloseButton>(Among::All))
        // In place of the screen around this one.
        cross->GetNode().Get<Button>()->onClick.Replace(*cross, [self = Ref(this)] {
            if (self)
                self->Dismiss();
        });
}

void Screen::LeaveToItself(Owned<Screen> screen) {
    // Subscribes before the move below, which takes the screen out of `screen`.
    The<LeftScreens>().onDestroyAll.Add(*screen, [left = screen.get()] { left->Destroy(); });
    Launch(HoldUntilDestroyed(std::move(screen)));
}

std::pair<Ref<Node>, Ref<Node>> Screen::FindPlace(const std::string& path, const std::string& canvasName) {
    const auto pattern = The<Templates>().Find(path);
    const auto canvas = The<Scene>().Find(canvasName);
    if (!pattern)
        Console::Error("{} prefab missing", path);
    else if (!canvas)
        Console::Error("{} not found", canvasName);
    // One null canvas stands for either failure, so `PutUp` need not test the template as well.
    return {pattern, pattern ? canvas : nullptr};
}

void Screen::DestroyLeft() {
    The<LeftScreens>().onDestroyAll.Raise();
}

void Screen::Open() {
    isClosing = false;
    closing.Cancel();
    // A "Close" that the animator has not used yet could otherwise close the screen just after it
    // opens.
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
    // Where a closing is already under way, the new callback is dropped and the earlier timer
    // stays.
    if (Close() && onFinish)
        closing = Timer::In(*this, seconds, std::move(onFinish));
}

void Screen::CloseAndDestroy(double seconds) {
    CloseThen(seconds, [this] { Destroy(); });
}

void Screen::Dismiss() {
    // Unscaled time lets the window go even while game time stands still.
    if (Close())
        closing = Timer::InUnscaled(*this, Anim().ClipLength("close"), [this] { Destroy(); });
}

void Screen::Destroy() {
    closing.Cancel();
    if (!root)
        return;
    // Emptied before the event, so listeners find a null `Root`, and a second call returns above.
    root.reset();
    onDestroyed.Raise();
}
