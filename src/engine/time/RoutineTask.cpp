/*
 * Steps free-standing routines once a frame, in the Routines phase of the loop. Starting a task
 * stamps it with the current frame and lists it with one shared scheduler, which steps it from the
 * next frame on and sweeps its lists when something is over. The state moves from waiting to
 * running, to stopping if the task was stopped, and to finished, never back. Those who wait for
 * the end share an outcome with the task, which they can still read when the task itself is gone.
 */
#include "engine/time/RoutineTask.h"

#include "engine/core/Globals.h"
#include "engine/core/Loop.h"

/// Steps all started tasks, oldest first, and keeps those that nobody else does.
class Routines : public Tracked {
public:
    Routines() {
        The<Loop>().On(Phase::Routines).Add(*this, [this] { Step(); });
    }

    void Add(RoutineTask& task) { started.emplace_back(task); }
    Ref<RoutineTask> Keep(Task task) { return kept.emplace_back(std::move(task)); }
    int CountRunning() const { return static_cast<int>(std::ranges::count_if(started, HasMoreToDo)); }
    std::string DescribeRunning() const {
        std::string lines;
        for (const auto& task : started)
            if (HasMoreToDo(task))
                lines += task->Describe() + "\n";
        return lines;
    }

private:
    static bool HasMoreToDo(const Ref<RoutineTask>& task) {
        return task && task->Running() && !task->owner.Lost();
    }

    void Step() {
        const int64_t frame = The<Clock>().Frame();
        // By index: a step starts more tasks.
        for (size_t i = 0; i < started.size(); ++i) {
            // Start stamps the current frame, so a task that another step adds to the end of the
            // list is passed over until the next frame.
            if (auto* task = started[i].Get(); task && task->lastFrame != frame) {
                task->Step();
                FreeEnded();
                // The step may have let go of the task, so the reference is asked again before the
                // pointer is used.
                anyOver |= !started[i] || task->Finished();
            } else {
                anyOver |= !task;
            }
        }
        // Sweeping waits until the loop is done, because erasing would shift the indices it runs
        // on.
        if (std::exchange(anyOver, false)) {
            std::erase_if(kept, [](const Task& task) { return task->Finished(); });
            std::erase_if(started, [](const auto& task) { return !task || task->Finished(); });
        }
    }

    std::vector<Ref<RoutineTask>> started;
    std::vector<Task> kept;
    bool anyOver = false;
};

TaskEnd::TaskEnd(const Ref<RoutineTask>& task) : task(task) {
    if (Ready())
        return;
    if (!task->outcome)
        task->outcome = std::make_shared<Outcome>(Outcome::Open);
    outcome = task->outcome;
    owner = task->owner;
}

void TaskEnd::await_resume() const {
    // An outcome that is still open belongs to a task that went without finishing. The waiter is
    // then cut off only if the owner is lost too, and goes on otherwise.
    if (outcome && (*outcome == Outcome::CutOff || (*outcome == Outcome::Open && owner.Lost())))
        throw CutOff();
}

bool TaskEnd::Ready() {
    return !task || task->Finished();
}

// The owner is read from the member, since the parameter has been moved from by then; routine must
// stay declared before owner.
RoutineTask::RoutineTask(Routine routine, bool start)
    : routine(std::move(routine)), owner(this->routine.Owner()) {
    if (start)
        Start();
}

void RoutineTask::Start() {
    if (state != State::Waiting)
        return;
    state = State::Running;
    lastFrame = The<Clock>().Frame();
    The<Routines>().Add(*this);
}

void RoutineTask::StartNow() {
    if (state != State::Waiting)
        return;
    Start();
    Step();
}

// Only marks the task, since its routine may be running at this moment; the step that follows
// frees it.
void RoutineTask::Stop() {
    Start(); // one that never ran reports its end like any other
    if (state == State::Running)
        state = State::Stopping;
}

void RoutineTask::Step() {
    if (state == State::Finished)
        return;
    if (state == State::Stopping)
        return Finish(true);
    if (paused && !owner.Lost())
        return routine.Hold();

    bool goesOn = false;
    auto how = TaskEnd::Outcome::Finished;
    try {
        goesOn = routine.Step();
    } catch (const CutOff&) {
        how = TaskEnd::Outcome::CutOff;
    } catch (...) {
        ReportFailure(this, Ended() || owner.Lost());
    }
    // An exception leaves goesOn false and so ends the task too, but only a CutOff is passed on to
    // those who wait.
    if (!goesOn && !Ended())
        Finish(state == State::Stopping, how);
}

void RoutineTask::Finish(bool stopped, TaskEnd::Outcome how) {
    if (outcome)
        *outcome = stopped ? TaskEnd::Outcome::Finished : how;
    // Set before the listeners are called, so that a Start or Stop from one of them does nothing.
    state = State::Finished;
    routine = {};
    onFinished.Raise(stopped);
}

std::string RoutineTask::Describe() const {
    const auto whose = owner.Target() ? owner.Target()->Describe() : "a routine";
    const auto where = routine.Whereabouts();
    return where.empty() ? whose : whose + ": " + where;
}

int RoutineTask::CountRunning() {
    const auto* routines = TheIfAny<Routines>();
    return routines ? routines->CountRunning() : 0;
}

std::string RoutineTask::DescribeRunning() {
    const auto* routines = TheIfAny<Routines>();
    return routines ? routines->DescribeRunning() : "";
}

Ref<RoutineTask> Launch(Routine routine) {
    return The<Routines>().Keep(StartTask(std::move(routine)));
}
