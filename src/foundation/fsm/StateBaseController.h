/*
 * Declares a machine that owns a list of states and refers to the current one. States are added
 * first and then chosen by type, and the public ways to switch meet in `Switch`.
 */
#pragma once

#include "foundation/fsm/IStateController.h"

#include <vector>

/// The state machine of the game, and of every state that runs a child.
class StateBaseController : public Tracked, public IStateController {
public:
    Ref<StateBase> State() const override { return currentState; }
    template <class T> bool IsState() const { return IsState(typeid(T)); }

    void AddState(GivenState state) override;
    using IStateController::SetState;
    void SetState(const StateBase& like) override;

    void RunCommand(uint8_t command) override;
    void Update() override;

private:
    bool IsState(const std::type_info& type) const;
    Ref<StateBase> Switch(const std::type_info& type, Farewell farewell) override;

    // Null until the first switch.
    Ref<StateBase> currentState;
    // May hold several states of one type; the earliest added is found.
    std::vector<GivenState> states;
};
