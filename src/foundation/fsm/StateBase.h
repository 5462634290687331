#pragma once

#include "engine/time/RoutineTask.h"
#include "foundation/fsm/IState.h"
#include "foundation/fsm/StateBaseController.h"

/// The base of every state. It can run one child state at a time, which its `Update` drives.
/// A state outlives its visits: what is to end with a visit belongs in an `Owned` that `OnLeave` lets go of.
class StateBase : public Tracked, public IState {
public:
    /// `Leaving` stays until the state is entered again; `Leaved` marks a child that was replaced.
    enum class Status { Entered, Entering, Leaved, Leaving };
    using Callback = std::function<void()>;

    /// Runs once, when this state leaves.
    Callback ParentAction;

    Status StatusState() const { return status; }

    // A state that overrides one of these three calls the base first.
    void OnEnter() override { status = Status::Entered; }
    void Update() override;
    void OnLeave() override;

    /// Takes one frame and changes nothing.
    Routine OnLeaveAsync() override;
    void OnLeaveDown() override {}
    /// Running and testing a command throw, unless a state that takes commands overrides them.
    void RunCommand(uint8_t command) override;
    bool IsCommand(uint8_t actionCommand) const override;

    void MoveToParent();

    // These three speak to the machine that holds this state.
    void AddState(GivenState state) { controller->AddState(std::move(state)); }
    void SetState(const StateBase& like) { controller->SetState(like); }
    void ToState(GivenState state);

    /// A running child leaves first.
    void RunChildState(GivenState state, Callback onLeaveTheState = {});
    /// A running child gets the time for its `OnLeaveAsync` first; answers that task, or null without one.
    Ref<RoutineTask> RunChildStateAsync(GivenState state, Callback onStartTheState = {},
                                        Callback onLeaveTheState = {});
    void StopChildState();
    template <class T> void StopChildState() {
        if (IsChildState<T>())
            StopChildState();
    }
    /// Only runs the child's `OnLeaveAsync`; it stays the child.
    Ref<RoutineTask> StopChildStateAsync();
    template <class T> bool IsChildState() const { return childController && childController->IsState<T>(); }
    Ref<StateBase> ChildState() const { return childController ? childController->State() : nullptr; }
    void OnStopedChildState() { childController.reset(); }

private:
    friend class StateBaseController;

    Ref<StateBase> RunningChild() const;
    /// Answers whether the child is still there after it has entered.
    bool StartChild(GivenState state, Callback onLeaveTheState);

    Ref<IStateController> controller;
    Owned<StateBaseController> childController;
    Status status = Status::Entered;
};
