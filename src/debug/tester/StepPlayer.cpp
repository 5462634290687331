/*
 * Carries out steps that wait for a logged screen, take a screenshot and press a tagged control.
 * The log listener fills the list heard from construction on; Play searches and trims it, and
 * Press empties it.
 */
#include "debug/tester/StepPlayer.h"

#include "engine/time/Waits.h"
#include "foundation/log/Log.h"
#include "foundation/ui/elements/UIElementsPool.h"

namespace {

template <class Info> auto TaggedControl(const std::string& tag) {
    const auto info = The<UIElementsPool>().Latest<Info>(tag);
    if (!info)
        throw std::runtime_error("Element not found " + tag);
    return info->button;
}

} // namespace

StepPlayer::StepPlayer(ScreenshotFolder folder) : screenshots(std::move(folder)) {
    screenshots.Prepare();
    The<Log>().onShowScreen.Add(*this, [this](const std::string& event) { heard.push_back(event); });
}

bool StepPlayer::HasHeard(const std::string& event) const {
    // An empty name is never heard, so a step without an until has no second way to end.
    return !event.empty() && Holds(heard, event);
}

Routine StepPlayer::Play(TesterStep step) {
    if (step.event.empty())
        co_return Press(step);
    // Set once, so a repeating step has this one span for all its rounds.
    const double deadline = The<Clock>().Now(Clock::Kind::Game) + step.timeout;
    for (bool goesOn = true; goesOn;) {
        co_await Until([&] {
            return HasHeard(step.event) || HasHeard(step.until) ||
                   The<Clock>().Now(Clock::Kind::Game) > deadline;
        });
        // The event is looked for first: if both screens have come, its press is still made.
        if (!HasHeard(step.event) && HasHeard(step.until))
            co_return;
        if (!HasHeard(step.event))
            throw std::runtime_error("Timeout test " + step.event + (step.element.empty() ? "" : " ") +
                                     step.element);
        screenshots.Take(step.event);
        // What came after the screen in the same frame is left for the next step, unless a press follows.
        heard.erase(heard.begin(), std::ranges::find(heard, step.event) + 1);
        co_await NextFrame();
        // Must be read before Press, which clears the list.
        goesOn = !step.until.empty() && !HasHeard(step.until);
        Press(step);
    }
}

void StepPlayer::Press(const TesterStep& step) {
    using enum TesterStep::Kind;
    if (step.kind == MakeScrTask)
        return;
    // Cleared before the press and not after, so that screens logged during the click remain for
    // the next step.
    heard.clear();
    if (step.kind == ButtonPress)
        TaggedControl<ButtonInfo>(step.element)->onClick.Raise();
    else if (step.kind == TogglePress)
        TaggedControl<ToggleInfo>(step.element)->SetOn(true);
    else
        TaggedControl<TriggerInfo>(step.element)->OnClick({});
}
