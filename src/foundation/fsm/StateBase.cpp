#include "foundation/fsm/StateBase.h"

#include "foundation/basics/NotImplemented.h"

void StateBase::Update() {
    if (childController)
        childController->Update();
}

void StateBase::OnLeave() {
    if (std::exchange(status, Status::Leaving) != Status::Leaving)
        MoveToParent();
}

Routine StateBase::OnLeaveAsync() {
    co_await NextFrame();
}

void StateBase::RunCommand(uint8_t) {
    throw NotImplemented(Describe() + "::RunCommand");
}

bool StateBase::IsCommand(uint8_t) const {
    throw NotImplemented(Describe() + "::IsCommand");
}

void StateBase::MoveToParent() {
    if (const auto action = std::exchange(ParentAction, {}))
        action();
}

void StateBase::ToState(GivenState state) {
    const auto next = state.state;
    AddState(std::move(state));
    SetState(*next);
}

Ref<StateBase> StateBase::RunningChild() const {
    const auto child = ChildState();
    return child && child->status != Status::Leaving ? child : nullptr;
}

void StateBase::RunChildState(GivenState state, Callback onLeaveTheState) {
    if (auto* replaced = RunningChild().Get()) {
        replaced->OnLeave();
        replaced->status = Status::Leaved;
    }
    StartChild(std::move(state), std::move(onLeaveTheState));
}

Ref<RoutineTask> StateBase::RunChildStateAsync(GivenState state, Callback onStartTheState,
                                               Callback onLeaveTheState) {
    const auto start = [=, this, next = std::make_shared<GivenState>(std::move(state))] {
        if (StartChild(std::move(*next), onLeaveTheState) && onStartTheState)
            onStartTheState();
    };
    const auto replaced = RunningChild();
    if (!replaced) {
        start();
        return {};
    }
    const auto leaving = Launch(replaced->OnLeaveAsync());
    leaving->onFinished.Add(*this, [replaced, start](bool) {
        if (replaced)
            replaced->status = Status::Leaved;
        start();
    });
    return leaving;
}

bool StateBase::StartChild(GivenState state, Callback onLeaveTheState) {
    // A pointer will do: even a child that ends while it enters is not freed before this call is over.
    StateBase* child = &*state.state;
    childController = Make<StateBaseController>();
    childController->AddState(std::move(state));
    childController->SetState(*child);

    child->ParentAction = [self = Ref(this), onLeaveTheState = std::move(onLeaveTheState)] {
        if (!self)
            return;
        self->OnStopedChildState();
        if (onLeaveTheState)
            onLeaveTheState();
    };
    if (child->status != Status::Leaving)
        return true;
    child->MoveToParent();
    return false;
}

void StateBase::StopChildState() {
    const auto child = ChildState();
    if (RunningChild())
        child->OnLeave();
    if (ChildState() == child)
        OnStopedChildState();
}

Ref<RoutineTask> StateBase::StopChildStateAsync() {
    if (const auto child = RunningChild())
        return Launch(child->OnLeaveAsync());
    OnStopedChildState();
    return {};
}
