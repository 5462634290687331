/*
 * Hangs the component callbacks on the phases of the main loop. `Join` only queues a component;
 * `StartNewcomers` puts it into the rosters and calls its `Start`, before each pass of updates.
 * `Leave` leaves a gap in a roster, so a component may go in the middle of a pass.
 */
#include "engine/scene/Updates.h"

#include "engine/core/Loop.h"

#include <ranges>

void Updates::Roster::Add(Component& component) {
    if (component.*slot >= 0)
        return;
    component.*slot = static_cast<int>(members.size());
    members.push_back(&component);
}

void Updates::Roster::Remove(Component& component) {
    if (component.*slot < 0)
        return;
    // Erasing here would shift the members under a running pass.
    members[static_cast<size_t>(std::exchange(component.*slot, -1))] = nullptr;
    hasGaps = true;
}

template <void (Component::*callback)()> void Updates::Roster::CallAll() {
    // The flag is reset before the calls, so gaps they make are closed next time. From [A, gap,
    // C], C moves from slot 2 to 1.
    if (std::exchange(hasGaps, false)) {
        std::erase(members, nullptr);
        for (int i = 0; auto* member : members)
            member->*slot = i++;
    }
    CallFrom<callback>(0);
}

template <void (Component::*callback)()> void Updates::Roster::CallFrom(size_t first) {
    for (auto* member : members | std::views::drop(first))
        if (member)
            TakeTurn(*member, [member] { (member->*callback)(); });
}

Updates::Updates() {
    The<Loop>().On(Phase::Update).Add(*this, [this] {
        StartNewcomers();
        updating.CallAll<&Component::Update>();
    });
    The<Loop>().On(Phase::LateUpdate).Add(*this, [this] {
        // What was enabled in this frame is in its place before it is first drawn.
        StartNewcomers();
        late.CallAll<&Component::LateUpdate>();
        // Whatever the pass itself enabled still gets its `LateUpdate` in this frame, without
        // calling the others twice.
        const size_t firstOfTheLatest = late.members.size();
        StartNewcomers();
        late.CallFrom<&Component::LateUpdate>(firstOfTheLatest);
    });
}

void Updates::Join(Component& component) {
    const auto& type = component.Type();
    if (type.updates || type.lateUpdates || (type.starts && !component.started))
        newcomers.emplace_back(component);
}

void Updates::Leave(Component& component) {
    updating.Remove(component);
    late.Remove(component);
}

void Updates::StartNewcomers() {
    // By index: a start enables more.
    for (size_t i = 0; i < newcomers.size(); ++i) {
        auto* component = newcomers[i].Get();
        // `Leave` does not clear the queue, so some may be gone or disabled by now. One queued
        // twice does no harm: `Add` and `started` both ignore the second time.
        if (!component || !component->live)
            continue;
        // Enters the rosters before `Start`, so that a `Start` which disables its component takes
        // it out again.
        if (component->Type().updates)
            updating.Add(*component);
        if (component->Type().lateUpdates)
            late.Add(*component);
        if (!std::exchange(component->started, true))
            TakeTurn(*component, [component] { component->Start(); });
    }
    newcomers.clear();
}
