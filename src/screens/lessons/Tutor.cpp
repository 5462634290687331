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
    const auto tip = FindTip(step.tip);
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

std::vector<TutorialStep>::const_iterator Tutor::FirstLeft() const {
    return std::ranges::find_if(steps, [this](const auto& step) {
        return step.tip.empty() || (!told.contains(step.tip) && IsOpen(step));
    });
}

bool Tutor::HasNext() const {
    const auto next = FirstLeft();
    return next != steps.end() && (!next->tip.empty() || next->canBeDone());
}

const TutorialStep* Tutor::Next() {
    while (HasNext()) {
        const auto next = FirstLeft();
        if (!next->tip.empty())
            return &*next;
        const auto over = *next;
        steps.erase(next);
        Report(over);
        if (over.then)
            over.then();
    }
    return nullptr;
}

Routine Tutor::Tell(TutorialStep step) {
    co_await GameSeconds(step.delay);
    if (!IsOpen(step))
        co_return;
    const auto tip = lastTip = FindTip(step.tip);
    if (step.words && tip->text)
        tip->text->AddValue(step.words(), true);
    const Task speaking = StartTask(Speak(page, tip));
    co_await Until([&] { return tip->IsShown() || !IsOpen(step); });
    if (!tip->IsShown())
        co_return;
    if (step.onTold)
        step.onTold();
    Report(step);
    told.insert(step.tip);

    const double start = The<Clock>().Time();
    while (tip->IsShown() && IsOpen(step) &&
           The<Clock>().Time() < start + (IsNeeded() ? step.seconds : secondsOfAReminder))
        co_await GameSeconds(secondsBetweenLooks);
    const bool wasClosed = !tip->IsShown();
    if (!wasClosed)
        tip->Hide();
    if (wasClosed && step.then)
        step.then();
}
