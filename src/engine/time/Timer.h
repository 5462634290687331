#pragma once

#include "engine/core/Tracked.h"
#include "platform/time/Clock.h"

#include <functional>
#include <memory>
#include <string_view>

/// A call for later, never inside the call that sets it. It ends with its owner; keep the handle only to
/// cancel it earlier. Timers that are due in one frame run in the order they were set, each at most once.
class Timer {
public:
    using Callback = std::function<void()>;

    Timer() = default;

    /// In game time: `iterations` calls, the first after `seconds`, then every `interval` (0: every
    /// `seconds`).
    static Timer In(const Tracked& owner, double seconds, Callback callback, int iterations = 1,
                    double interval = 0);
    static Timer InUnscaled(const Tracked& owner, double seconds, Callback callback);
    static Timer InFrames(const Tracked& owner, int frames, Callback callback);

    /// Harmless twice, on an empty handle, and from the callback itself.
    void Cancel();
    /// A timer has one callback, so the name makes no difference.
    void CancelInvoke(std::string_view /*methodName*/ = {}) { Cancel(); }
    /// Until its call has returned. One that repeats lasts as long as the delays of all its calls added up:
    /// 9 s for calls at 1, 3 and 5 s.
    bool IsInvoking() const;

    /// The timers that have a call to come.
    static int CountPending();

private:
    friend class Timers;
    struct Schedule;

    std::weak_ptr<Schedule> schedule;
};
