/*
 * Compares the windows and tips in view with those of the previous look, and names a newcomer that
 * shows up beside something already there. An input event or a closed window counts as a cause and
 * silences newcomers for a while, so `Look` has to be called often enough to notice windows
 * closing.
 */
#include "debug/monkey/Interruptions.h"

#include "engine/core/Find.h"
#include "engine/input/Input.h"
#include "platform/time/Clock.h"
#include "screens/turns/Reading.h"

namespace {

/// What a touch has asked for may take that long to come, and so may what follows on another window.
constexpr double secondsToAnswer = 2;

double Now() {
    return The<Clock>().Now(Clock::Kind::Unscaled);
}

bool BelongTogether(const Node& one, const Node& other) {
    return one.IsWithin(other) || other.IsWithin(one);
}

} // namespace

Interruptions::Interruptions() {
    The<Input>().onEvent.Add(*this, [this](const InputEvent&) { lastCause = Now(); });
}

std::vector<std::string> Interruptions::Look() {
    auto inView = WindowsInView();
    // Has to run before `windows` is overwritten. Tips are added only afterwards, so a tip that
    // goes away is no cause.
    if (!std::ranges::all_of(windows, [&](const auto& window) { return Holds(inView, window); }))
        lastCause = Now();
    windows = inView;
    const auto tips = TipsInView();
    inView.insert(inView.end(), tips.begin(), tips.end());

    std::vector<std::string> lines;
    for (const auto& fresh : inView) {
        if (Holds(known, fresh) || Now() - lastCause < secondsToAnswer)
            continue;
        for (const auto& read : inView)
            if (Holds(known, read) && !BelongTogether(*fresh, *read))
                lines.push_back(
                    fmt::format("{} came by itself while {} was being read", fresh->Path(), read->Path()));
    }
    // A newcomer excused by a recent cause becomes known as well, and is not named in a later
    // look.
    known = std::move(inView);
    return lines;
}
