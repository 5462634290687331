/*
 * Queues notices and shows their windows one at a time. `Add` starts the `Present` routine only
 * when none is running, since a running one also picks up what is appended meanwhile. A notice
 * leaves `waiting` only after its turn, and its `onConfirmed` runs between the button and the
 * closing of the window.
 */
#include "lobby/unlocks/NewItemWindows.h"

#include "engine/ui/Height.h"
#include "platform/Console.h"
#include "screens/blockers/ClickBlockers.h"
#include "screens/forms/NewShipRender.h"

void NewItemWindows::Add(Notice notice) {
    if (!notice.pattern)
        return Console::Error("There is no screen to present \"{}\" on.", notice.id);
    waiting.push_back(std::move(notice));
    if (!presenting || !presenting->Running())
        presenting = StartTask(Present());
}

Routine NewItemWindows::WaitUntilDone() {
    co_await TaskEnd(presenting);
}

Routine NewItemWindows::Present() {
    for (; !waiting.empty(); waiting.pop_front()) {
        const Notice notice = waiting.front();
        // Windows without a root are dropped here, at the next notice, and not in the closing
        // callback.
        std::erase_if(windows, [](const auto& earlier) { return !earlier->Root(); });
        const Ref<NewShipRender> window = windows.emplace_back(Make<NewShipRender>(notice.pattern));
        // The loading of a lobby waits for these windows, so they must not lie under its screen.
        Height::Set(window->Root(), Heights::overLoading);
        if (!window->Open(notice.id)) {
            window->Destroy();
            continue;
        }
        ClickBlockers::EnableBlockClick3D("unknown");
        co_await Next(window->Ok());
        ClickBlockers::DisableBlockClick3D("unknown");
        if (notice.onConfirmed)
            notice.onConfirmed();
        window->Close([window] { window->Destroy(); });
        if (notice.waitsUntilGone)
            co_await Next(window->onDestroyed);
    }
}
