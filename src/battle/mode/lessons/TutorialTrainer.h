#pragma once

#include "battle/mode/lessons/ITutorialRender.h"
#include "engine/time/RoutineTask.h"

#include <deque>
#include <optional>

/// Runs the steps of a scripted tutorial, strictly one after another.
class TutorialTrainer final : public Tracked {
public:
    struct Tip {
        std::string key;
        /// Runs first, without a hint.
        std::optional<Routine> preprocess;
        /// Ends when the player has done what the step asks; the hint shows while it runs.
        std::optional<Routine> validation;
        std::function<void()> onFinish;
    };

    /// Filled before `Start`.
    std::deque<Tip> tasks;

    explicit TutorialTrainer(Owned<ITutorialRender> render) : render(std::move(render)) {}

    /// A pause between two steps, or a hint that shows for a fixed time.
    static Routine Timer(double gameSeconds);

    void Start() { TakeNext(); }
    /// Closes the hint that is shown, and then takes the next step.
    void Make();
    void Next() { Make(); }
    /// Gives up the present step without its `onFinish`, and takes the next.
    void Skip();
    /// Ends the script where it is, and closes the hint that is shown.
    void Stop();

private:
    void TakeNext();
    Routine UpdateQuest(Tip tip);

    Owned<ITutorialRender> render;
    Task currTask, currTaskValidation;
};
