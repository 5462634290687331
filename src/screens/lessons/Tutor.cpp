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

void Report(const TutorialStep& step) {
    if (!step.event.empty())
        The<GameEventsService>().Custom(step.event);
    if (!step.metric.empty())
        AppMetricController::ReportTutorial(step.metric);
}

} // namespace

void Tutor::Teach(std::vector<TutorialStep> next) {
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
    const auto tip = DialogueManager::Find(step.tip);
    return tip && CanBeFollowed(*tip) && step.canBeDone() && !step.isDone();
}

Routine Tutor::Look() {
    for (;; co_await GameSeconds(secondsBetweenLooks)) {
        if (IsNeeded())
            for (const auto& step : steps)
                if (!IsOpen(step))
                    told.erase(step.tip);
        if (const auto* next = Next())
            co_await Tell(*next);
    }
}

const TutorialStep* Tutor::Next() {
    while (true) {
        const auto next = std::ranges::find_if(steps, [this](const auto& step) {
            return step.tip.empty() || (!told.contains(step.tip) && IsOpen(step));
        });
        if (next == steps.end() || !next->tip.empty())
            return next == steps.end() ? nullptr : &*next;
        if (!next->canBeDone())
            return nullptr;
        const auto over = std::move(*next);
        steps.erase(next);
        Report(over);
        if (over.then)
            over.then();
    }
}

Routine Tutor::Tell(TutorialStep step) {
    co_await GameSeconds(step.delay);
    if (!IsOpen(step))
        co_return;
    const auto tip = lastTip = DialogueManager::Find(step.tip);
    if (step.words && tip->text)
        tip->text->AddValue(step.words(), true);
    const Task speaking = StartTask(Speak(page, tip));
    co_await Until([&] { return tip->IsShown() || !IsOpen(step); });
    if (!tip->IsShown())
        co_return;
    StoreTips::Hide(step.relieves);
    Report(step);
    told.insert(step.tip);

    const double end = The<Clock>().Time() + secondsOfAReminder;
    while (tip->IsShown() && IsOpen(step) && (IsNeeded() || The<Clock>().Time() < end))
        co_await GameSeconds(secondsBetweenLooks);
    const bool wasClosed = !tip->IsShown();
    if (!wasClosed)
        tip->Hide();
    if (wasClosed && step.then)
        step.then();
}
