/*
 * Keeps delayed calls in one queue for each kind of clock and makes those that are due in the
 * Timers phase of each frame. A queued call shares ownership of its schedule while the handle
 * given to the caller only watches it, so a timer runs on without its handle and the handle turns
 * idle once the schedule is dropped. Cancelling marks the schedule, and the mark is heeded when
 * the call comes up.
 */
#include "engine/time/Timer.h"

#include "engine/core/Globals.h"
#include "engine/core/Loop.h"

#include <algorithm>
#include <queue>

struct Timer::Schedule {
    Watch owner;
    Callback callback;
    int callsLeft;
    double interval;
    /// When the waits of all calls would be over, were they run one after another.
    double end = 0;
    bool over = false;

    bool Pending() const { return !over && !owner.Lost(); }
};

/// Makes the calls that are due.
class Timers : public Tracked {
public:
    Timers() {
        The<Loop>().On(Phase::Timers).Add(*this, [this] { Step(); });
    }

    Timer Set(Clock::Kind kind, double delay, Timer::Schedule schedule) {
        // A double, so that a large count cannot overflow in the product below.
        const double calls = schedule.callsLeft;
        // The delays grow by one interval from call to call. Three calls with a delay of 0.2 and
        // an interval of 0.1 wait 0.2, 0.3 and 0.4, which is 3 * 0.2 + 3 * 0.1 = 0.9.
        schedule.end = The<Clock>().Now(kind) + calls * delay + calls * (calls - 1) / 2 * schedule.interval;
        const auto shared = std::make_shared<Timer::Schedule>(std::move(schedule));
        Enqueue({kind, The<Clock>().Now(kind) + delay, ++lastOrder, shared});
        Timer timer;
        timer.schedule = shared;
        return timer;
    }

    int CountPending() const {
        int count = 0;
        for (const auto& queue : queues)
            for (const auto& call : queue.Calls())
                count += call.schedule->Pending();
        return count;
    }

private:
    struct Call {
        Clock::Kind kind;
        double due;
        int64_t order;
        std::shared_ptr<Timer::Schedule> schedule;

        // With std::greater this puts the earliest call on top. Equal times need no rule here,
        // since Step sorts what is due by order.
        bool operator>(const Call& other) const { return due > other.due; }
    };

    void Enqueue(Call call) {
        if (std::isnan(call.due)) // it could not be sorted, and would hold up all the others
            call.due = 0;
        queues[static_cast<size_t>(call.kind)].push(std::move(call));
    }

    void Step() {
        // Taken out first: what a callback sets waits for the next frame, however short its delay.
        std::vector<Call> due;
        for (auto& queue : queues)
            for (; !queue.empty() && The<Clock>().Reached(queue.top().kind, queue.top().due); queue.pop())
                due.push_back(queue.top());
        std::ranges::sort(due, {}, &Call::order);

        for (auto& call : due) {
            auto& schedule = *call.schedule;
            // Asked for each call in turn, because a callback earlier in this frame may have
            // cancelled this one or ended its owner.
            if (!schedule.Pending())
                continue;
            if (schedule.callsLeft-- > 0 && schedule.callback)
                TakeTurn(schedule.owner, schedule.callback);
            // Or-ed in, so that a Cancel from the callback stays in force. The negated comparison
            // also ends a schedule whose end is NaN.
            schedule.over |= schedule.callsLeft <= 0 && !(schedule.end > call.due);
            // Repeats count from the due time, not from the present, so late frames do not add up.
            // After the last call the entry is queued once more for the end, where callsLeft is
            // used up and nothing is called.
            call.due = schedule.callsLeft > 0 ? call.due + schedule.interval : schedule.end;
            if (schedule.Pending())
                Enqueue(std::move(call));
        }
    }

    struct Queue : std::priority_queue<Call, std::vector<Call>, std::greater<>> {
        const std::vector<Call>& Calls() const { return c; }
    };

    std::array<Queue, Clock::kinds> queues;
    int64_t lastOrder = 0;
};

Timer Timer::In(const Tracked& owner, double seconds, Callback callback, int iterations, double interval) {
    return The<Timers>().Set(
        Clock::Kind::Game, seconds,
        {Watch(&owner), std::move(callback), iterations, interval > 0 ? interval : seconds});
}

Timer Timer::InUnscaled(const Tracked& owner, double seconds, Callback callback) {
    return The<Timers>().Set(Clock::Kind::Unscaled, seconds, {Watch(&owner), std::move(callback), 1, 0});
}

Timer Timer::InFrames(const Tracked& owner, int frames, Callback callback) {
    return The<Timers>().Set(Clock::Kind::Frames, frames, {Watch(&owner), std::move(callback), 1, 0});
}

void Timer::Cancel() {
    if (const auto held = schedule.lock())
        held->over = true;
}

bool Timer::IsInvoking() const {
    const auto held = schedule.lock();
    return held && held->Pending();
}

int Timer::CountPending() {
    const auto* timers = TheIfAny<Timers>();
    return timers ? timers->CountPending() : 0;
}
