/*
 * Drives nested routines from the outside in: `Advance` asks the innermost wait and resumes a
 * routine only when what it awaits is over. A routine whose object has ended is not resumed again;
 * whoever awaits it gets `CutOff` instead.
 */
#include "engine/time/Routine.h"

#include "engine/core/Globals.h"
#include "engine/core/Ref.h"
#include "engine/core/Strings.h"
#include "platform/time/Clock.h"

#include <fmt/format.h>

namespace {

/// "Gate.cpp:48 in WaitForKey", of "Routine (anonymous namespace)::Gate::WaitForKey(Ref<Key>)".
std::string PlaceInCode(const std::source_location& place) {
    const std::string_view path = place.file_name();
    // The bracket of "(anonymous namespace)" would otherwise end the name too early.
    const auto function = Strings::Replace(place.function_name(), "(anonymous namespace)", "");
    const auto name = std::string_view(function).substr(0, function.find('('));
    return fmt::format("{}:{} in {}", path.substr(path.rfind('/') + 1), place.line(),
                       name.substr(name.find_last_of(" :") + 1));
}

} // namespace

void Routine::Promise::StandAt(std::source_location where) {
    place = where;
    since = The<Clock>().Now(Clock::Kind::Real);
}

std::string Routine::Whereabouts() const {
    if (!handle || handle.promise().place.line() == 0)
        return "";
    const auto* at = &handle.promise();
    // Walks inwards and puts each deeper place in front; the time is that of the innermost wait.
    auto places = PlaceInCode(at->place);
    for (; at->inner; places = PlaceInCode(at->place) + ", from " + places)
        at = &at->inner->handle.promise();
    return fmt::format("{}, for {:.0f} s", places, The<Clock>().Now(Clock::Kind::Real) - at->since);
}

bool Routine::Advance() {
    if (!handle || handle.done())
        return false;
    auto& promise = handle.promise();
    if (promise.owner.Lost())
        return false;
    if (promise.inner ? promise.inner->Advance() : promise.wait && !promise.wait->Ready())
        return true;
    // Asked again, since the inner routine or the wait may just have ended this one's object.
    if (promise.owner.Lost())
        return false;

    // Cleared before resuming, because the next `co_await` sets them anew.
    promise.inner = nullptr;
    promise.wait = nullptr;
    handle.resume();
    return !handle.done();
}

bool Routine::Step() {
    if (Advance())
        return true;
    // Nothing more to do can also mean a failure or a lost object, and this throws for both.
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

bool Routine::await_suspend(Handle outer, std::source_location place) {
    // False lets the caller go on at once. If its own object was lost meanwhile, it must stay
    // suspended.
    if (!Advance() && !outer.promise().owner.Lost())
        return false;
    outer.promise().inner = this;
    outer.promise().StandAt(place);
    return true;
}

void Routine::await_resume() const {
    if (handle && handle.promise().failure)
        std::rethrow_exception(std::exchange(handle.promise().failure, nullptr));
    // It stopped short of its end, so its object is gone.
    if (handle && !handle.done())
        throw CutOff();
}

Routine Attempt(Routine routine) {
    try {
        co_await routine;
    } catch (const CutOff&) {
    }
}
