#pragma once

#include "engine/core/Event.h"
#include "engine/core/Owned.h"
#include "engine/time/Waits.h"

class RoutineTask;

/// Waits until a task has finished, was stopped or was let go; not at all if it is already. Where the task's
/// routine is cut off, so is the one that waits.
class TaskEnd final : public Wait {
public:
    explicit TaskEnd(const Ref<RoutineTask>& task);
    bool Ready() override;
    void await_resume() const;

private:
    friend class RoutineTask;
    enum class Outcome { Open, Finished, CutOff };

    bool Begin() override { return !Ready(); }

    Ref<RoutineTask> task;
    Watch owner;
    std::shared_ptr<Outcome> outcome; ///< Outlasts the task.
};

/// Runs a routine that belongs to no node, one step a frame from the next frame on. Letting go of the task
/// ends the routine without a word.
class RoutineTask final : public Tracked {
public:
    /// Raised once: when the routine is over (false), or on the step after `Stop` (true).
    Event<bool> onFinished;

    explicit RoutineTask(Routine routine, bool start = true);

    void Start();
    /// Starts with the first step inside this call.
    void StartNow();
    /// For good. From inside the routine, that runs on to its next wait.
    void Stop();
    /// Freezes the rest of the present wait too.
    void Pause() { paused = true; }
    void Unpause() { paused = false; }

    bool Running() const { return state == State::Running; }
    bool Paused() const { return paused; }
    bool Finished() const { return state == State::Finished; }

    TaskEnd WaitFinished() { return TaskEnd(this); }

    /// "Gate: Gate.cpp:48 in WaitForKey, for 41 s"
    std::string Describe() const override;

    /// The started tasks that have more to do.
    static int CountRunning();
    /// A line for each of them.
    static std::string DescribeRunning();

private:
    friend class Routines;
    friend class TaskEnd;
    enum class State { Waiting, Running, Stopping, Finished };

    void Step();
    void Finish(bool stopped, TaskEnd::Outcome how = TaskEnd::Outcome::Finished);

    Routine routine;
    Watch owner;
    std::shared_ptr<TaskEnd::Outcome> outcome; ///< Made for the first who waits.
    State state = State::Waiting;
    bool paused = false;
    int64_t lastFrame = 0;
};

using Task = Owned<RoutineTask>;

/// A started task for the caller to keep: `refresh = StartTask(Refresh());`
[[nodiscard]] inline Task StartTask(Routine routine) {
    return Make<RoutineTask>(std::move(routine));
}

/// A started task that nobody has to keep; it is gone once it has finished.
Ref<RoutineTask> Launch(Routine routine);
