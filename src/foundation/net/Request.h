#pragma once

#include "engine/time/Next.h"
#include "engine/time/RoutineTask.h"

#include <string>

/// An answer that is still to come: one value or an error text. Nothing happens before `Run`.
///
///     server.LoadProfile(id).OnOk(*this, [this](const Profile& profile) { Show(profile); }).Run();
template <class T> class [[nodiscard]] Request {
public:
    using Ok = std::function<void(const T&)>;
    using Error = std::function<void(const std::string&)>;
    /// Makes the routine that does the work and then calls one of the two. Neither is ever empty.
    using Factory = std::function<Routine(Ok, Error)>;

    explicit Request(Factory getTask) : getTask(std::move(getTask)) {}

    /// One whose answer is known already; it is still delivered a frame after `Run`.
    static Request Ready(T value) {
        return Request([value = std::move(value)](Ok ok, Error) { return Deliver(std::move(ok), value); });
    }
    static Request Failed(std::string why) {
        return Request([why = std::move(why)](Ok, Error error) { return Deliver(std::move(error), why); });
    }

    Request& OnOk(const Tracked& owner, Ok callback) {
        onReturn.Add(owner, std::move(callback));
        return *this;
    }
    Request& OnError(const Tracked& owner, Error callback) {
        onError.Add(owner, std::move(callback));
        return *this;
    }
    /// Replaces all earlier error callbacks. No request repeats itself, whatever is asked here.
    Request& OnError(const Tracked& owner, Error callback, bool /*repeat*/, float /*intervalRepeatInSec*/) {
        onError.Set(owner, std::move(callback));
        return *this;
    }

    /// Does the work anew, for the callbacks that are there now. Nobody has to keep the request or the task.
    Ref<RoutineTask> Run() const {
        return Launch(getTask([event = onReturn](const T& value) { event.Raise(value); },
                              [event = onError](const std::string& why) { event.Raise(why); }));
    }

    /// Runs the request for a routine: `if (const auto profile = co_await server.LoadProfile(id).Answer())`.
    /// Yields nothing after an error, whose text goes to `why`, and where the work ends without an answer.
    Next<const T&> Answer(std::string* why = nullptr) const {
        const auto answered = std::make_shared<Event<const T&>>();
        Next next(*answered);
        Request(*this)
            .OnOk(next.Owner(), [answered](const T& value) { answered->Raise(value); })
            .OnError(next.Owner(),
                     [answered, why](const std::string& error) {
                         if (why)
                             *why = error;
                         answered->Clear();
                     })
            .Run();
        return next;
    }

private:
    template <class Callback, class Value> static Routine Deliver(Callback callback, Value value) {
        callback(value);
        co_return;
    }

    Event<const T&> onReturn;
    Event<const std::string&> onError;
    Factory getTask;
};
