/*
 * Holds the added states and runs one of them as the current one. A switch looks its target up by
 * exact type, takes leave of the old state in the chosen way and then enters the new one. Updates
 * and commands go to the current state.
 */
#include "foundation/fsm/StateBaseController.h"

#include "foundation/fsm/StateBase.h"

namespace {

bool IsExactly(const StateBase* state, const std::type_info& type) {
    return state && typeid(*state) == type;
}

} // namespace

void StateBaseController::AddState(GivenState state) {
    state.state->controller = this;
    states.push_back(std::move(state));
}

void StateBaseController::SetState(const StateBase& like) {
    Switch(typeid(like), Farewell::Leave);
}

bool StateBaseController::IsState(const std::type_info& type) const {
    return IsExactly(currentState.Get(), type);
}

Ref<StateBase> StateBaseController::Switch(const std::type_info& type, Farewell farewell) {
    // Asking for the current type again neither leaves nor enters it.
    if (IsState(type))
        return currentState;
    const auto found =
        std::ranges::find_if(states, [&](const auto& held) { return IsExactly(held.state.Get(), type); });
    if (found == states.end())
        throw std::logic_error("the state " + TypeName(type) + " was never added");

    // Keeps its own reference, since a farewell that adds a state can grow the vector and
    // invalidate `found`.
    const auto next = found->state;
    if (currentState && farewell == Farewell::Leave)
        currentState->OnLeave();
    if (currentState && farewell == Farewell::LeaveDown)
        currentState->OnLeaveDown();
    // Set before `OnEnter`, so that a switch made while entering starts from the new state.
    currentState = next;
    next->OnEnter();
    return next;
}

void StateBaseController::RunCommand(uint8_t command) {
    currentState->RunCommand(command);
}

void StateBaseController::Update() {
    if (currentState)
        currentState->Update();
}
