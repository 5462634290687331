#pragma once

#include "engine/time/RoutineTask.h"

#include <deque>

class NewShipRender;
class Node;

/// Presents new troops and buildings one after the other, each until the player has confirmed it. While a
/// window is open no tap reaches the world.
class NewItemWindows : public Tracked {
public:
    struct Notice {
        Ref<Node> pattern; ///< Of a `NewShipRender`.
        std::string id;
        /// Whether the next one waits until this window has gone, or only for its button.
        bool waitsUntilGone = true;
        std::function<void()> onConfirmed = {};
    };

    /// A notice without a template, or whose template does not know the item, is logged and skipped.
    void Add(Notice notice);
    /// Lasts until all that was added has been confirmed.
    Routine WaitUntilDone();

private:
    Routine Present();

    std::deque<Notice> waiting;
    OwnedList<NewShipRender> windows;
    Task presenting;
};
