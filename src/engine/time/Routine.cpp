#include "engine/time/Routine.h"

#include "engine/core/Ref.h"

bool Routine::Advance() {
    if (!handle || handle.done())
        return false;
    auto& promise = handle.promise();
    if (promise.owner.Lost())
        return false;
    if (promise.inner ? promise.inner->Advance() : promise.wait && !promise.wait->Ready())
        return true;
    if (promise.owner.Lost())
        return false;

    promise.inner = nullptr;
    promise.wait = nullptr;
    handle.resume();
    return !handle.done();
}

bool Routine::Step() {
    if (Advance())
        return true;
    await_resume();
    return false;
}

void Routine::Hold() {
    if (!handle)
        return;
    if (auto& promise = handle.promise(); promise.inner)
        promise.inner->Hold();
    else if (promise.wait)
        promise.wait->Hold();
}

bool Routine::await_suspend(Handle outer) {
    if (!Advance() && !outer.promise().owner.Lost())
        return false;
    outer.promise().inner = this;
    return true;
}

void Routine::await_resume() const {
    if (handle && handle.promise().failure)
        std::rethrow_exception(std::exchange(handle.promise().failure, nullptr));
    if (handle && !handle.done())
        throw CutOff();
}

Routine Attempt(Routine routine) {
    try {
        co_await routine;
    } catch (const CutOff&) {
    }
}
