/*
 * Keeps a list of callbacks by kind of event and calls the matching ones, in the order of the
 * list, when the pointer events of its node come in.
 */
#include "engine/input/EventTrigger.h"

#include <algorithm>

REGISTER_COMPONENT(EventTrigger);

void EventTrigger::Add(Kind kind, const Tracked& owner, std::function<void(const PointerEvent&)> listener) {
    entries.push_back({kind});
    entries.back().callback.Add(owner, std::move(listener));
}

void EventTrigger::Raise(Kind kind, const PointerEvent& event) const {
    // Goes over a copy, since a callback that changes `entries` would invalidate the iteration.
    for (const auto& entry : std::vector(entries))
        if (entry.kind == kind)
            entry.callback.Raise(event);
}

bool EventTrigger::TakesDrag(const PointerEvent&) const {
    // Relies on the order of Kind: the three drag kinds come last, and a kind added behind them
    // would count as one.
    return std::ranges::any_of(entries, [](const Entry& entry) { return entry.kind >= Kind::BeginDrag; });
}
