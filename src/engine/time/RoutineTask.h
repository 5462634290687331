#pragma once

#include "engine/core/Event.h"
#include "engine/core/Owned.h"
#include "engine/time/Waits.h"

class RoutineTask;

/// Waits until a task has finished or is gone; not at all if it is already.
class TaskEnd final : public Wait {
public:
    explicit TaskEnd(Ref<RoutineTask> task) : task(std::move(task)) {}
    bool Ready() override;

private:
    bool Begin() override { return !Ready(); }

    Ref<RoutineTask> task;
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

    std::string Describe() const override;

private:
    friend class Routines;
    enum class State { Waiting, Running, Stopping, Finished };

    void Step();
    void Finish(bool stopped);

    Routine routine;
    Watch owner;
    State state = State::Waiting;
    bool paused = false;
    int64_t lastFrame = 0;
};

using Task = Owned<RoutineTask>;

/// A started task for the caller to keep: `refresh = StartTask(Refresh());`
inline Task StartTask(Routine routine) {
    return Make<RoutineTask>(std::move(routine));
}

/// A started task that nobody has to keep; it is gone once it has finished.
Ref<RoutineTask> Launch(Routine routine);
