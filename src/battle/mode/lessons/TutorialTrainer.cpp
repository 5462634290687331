/*
 * Runs the queued steps as a chain: each one ends by having its hint closed, and the callback of
 * that closing starts the next.
 */
#include "battle/mode/lessons/TutorialTrainer.h"

Routine TutorialTrainer::Timer(double gameSeconds) {
    co_await GameSeconds(gameSeconds);
}

void TutorialTrainer::TakeNext() {
    if (tasks.empty())
        return;
    currTask = StartTask(UpdateQuest(std::move(tasks.front())));
    tasks.pop_front();
}

Routine TutorialTrainer::UpdateQuest(Tip tip) {
    // A player who has done a thing already is not told to do it.
    constexpr double secondsBeforeHint = 0.2;

    if (tip.preprocess)
        co_await std::move(*tip.preprocess);
    if (tip.validation) {
        currTaskValidation = StartTask(std::move(*tip.validation));
        co_await GameSeconds(secondsBeforeHint);
        if (currTaskValidation->Running())
            render->CreateTip(tip.key);
        co_await currTaskValidation->WaitFinished();
    }
    if (tip.onFinish)
        tip.onFinish();
    Make();
}

void TutorialTrainer::Make() {
    // The hint may finish closing after the trainer is gone, so the reference is tested before
    // use.
    render->DestroyTip([trainer = Ref(this)] {
        if (trainer)
            trainer->TakeNext();
    });
}

void TutorialTrainer::Stop() {
    // The queue is emptied first, because closing the hint calls back into `TakeNext`, which would
    // otherwise start another step.
    tasks.clear();
    Skip();
}

void TutorialTrainer::Skip() {
    currTask.reset();
    currTaskValidation.reset();
    Make();
}
