/*
 * Runs a page's lessons as one endless routine. Each look finds the first step that is open and
 * untold; steps without a tip are reported at once, while one with a tip is spoken, watched and
 * taken down before the next look. Steps are known by their index in `steps`, and `told` holds the
 * indexes that are passed over.
 */
#include "screens/lessons/Tutor.h"

#include "app/analytics/AppMetricController.h"
#include "app/analytics/GameEventsService.h"
#include "engine/core/Find.h"
#include "engine/time/Waits.h"
#include "screens/tips/Dialogue.h"
#include "screens/tips/Tip.h"
#include "screens/turns/Speak.h"

namespace {

constexpr double secondsBetweenLooks = 0.2;
/// A tip that only reminds goes by itself.
constexpr double secondsOfAReminder = 10;

Ref<TipBase> FindTip(const std::string& tag) {
    const auto dialogue = DialogueManager::Find(tag);
    return dialogue ? Ref<TipBase>(dialogue) : StoreTips::Find(tag);
}

void Report(const TutorialStep& step) {
    if (!step.event.empty())
        The<GameEventsService>().Custom(step.event);
    if (!step.metric.empty())
        AppMetricController::ReportTutorial(step.metric);
}

} // namespace

void Tutor::Teach(std::vector<TutorialStep> next) {
    // Must come before the list is replaced: a running `Tell` holds a reference into `steps`, and
    // `told` holds indexes of the old list.
    Stop();
    steps = std::move(next);
    Run(Look());
}

void Tutor::Stop() {
    StopRoutines();
    if (lastTip && lastTip->IsShown())
        lastTip->Hide();
    told.clear();
}

bool Tutor::IsOpen(const TutorialStep& step) const {
    const auto canBeFollowed = [this](const Ref<TipBase>& tip) { return tip && CanBeFollowed(*tip); };
    return (step.tip.empty() || canBeFollowed(FindTip(step.tip))) && step.canBeDone() && !step.isDone();
}

std::optional<size_t> Tutor::Next() const {
    for (size_t i = 0; i < steps.size(); ++i)
        if (!told.contains(i) && IsOpen(steps[i]))
            return i;
    return {};
}

Routine Tutor::Look() {
    // What has ended the last lessons may still open a page.
    co_await NextFrame();
    for (;; co_await GameSeconds(secondsBetweenLooks)) {
        // A told step that is no longer open is forgotten, so that it is told again if it reopens.
        if (IsNeeded())
            std::erase_if(told, [this](size_t number) { return !IsOpen(steps[number]); });
        auto next = Next();
        // Each reported number goes into `told`, which makes `Next` move on; without that the loop
        // would not end.
        for (; next && steps[*next].tip.empty(); next = Next()) {
            Report(steps[*next]);
            told.insert(*next);
        }
        if (next)
            co_await Tell(*next);
    }
}

Routine Tutor::Tell(size_t number) {
    const TutorialStep& step = steps[number];
    co_await GameSeconds(step.delay);
    // The player may have done the step during the delay.
    if (!IsOpen(step))
        co_return;
    const auto tip = lastTip = FindTip(step.tip);
    if (step.words && tip->text)
        tip->text->AddValue(step.words(), true);
    const Task speaking = StartTask(Speak(page, tip));
    // If the step closes before its tip appears, it is left untold and unreported, and a later
    // look may choose it again.
    co_await Until([&] { return tip->IsShown() || !IsOpen(step); });
    if (!tip->IsShown())
        co_return;
    if (step.onTold)
        step.onTold();
    Report(step);
    told.insert(number);

    // `IsNeeded` is asked on each turn, so the limit can change while the tip is up: a step of 30
    // seconds is cut to 10 once the player can do without.
    const double start = The<Clock>().Time();
    while (tip->IsShown() && IsOpen(step) &&
           The<Clock>().Time() < start + (IsNeeded() ? step.seconds : secondsOfAReminder))
        co_await GameSeconds(secondsBetweenLooks);
    // It may be open again before the next look.
    if (IsNeeded() && !IsOpen(step))
        told.erase(number);
    // Read before `Hide`, for afterwards a tip that ran out of time would look like one that was
    // closed, and `then` would run for it too.
    const bool wasClosed = !tip->IsShown();
    if (!wasClosed)
        tip->Hide();
    if (wasClosed && step.then)
        step.then();
}
