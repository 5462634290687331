#pragma once

#include "foundation/net/Request.h"

/// Who gets the answer of an operation that starts at once: `{*this, [this](int place) { ... }}`, or `{}` for
/// nobody. An owner that has ended hears nothing.
template <class T> class Reply {
public:
    Reply() = default;
    Reply(const Tracked& owner, std::function<void(const T&)> callback)
        : owner(&owner), callback(std::move(callback)) {}

    /// Runs the request and takes its answer.
    Ref<RoutineTask> From(Request<T> request) const {
        if (owner.Target())
            request.OnOk(*owner.Target(), callback);
        return request.Run();
    }

    /// Takes the error of the request instead.
    template <class Answer> Request<Answer> FromErrorOf(Request<Answer> request) const {
        if (owner.Target())
            request.OnError(*owner.Target(), callback);
        return request;
    }

private:
    Watch owner;
    std::function<void(const T&)> callback;
};
