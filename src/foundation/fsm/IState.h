#pragma once

#include "engine/time/Routine.h"

#include <cstdint>

/// What a state machine asks of its states.
class IState {
public:
    virtual void OnEnter() = 0;
    virtual void Update() = 0;
    virtual void OnLeave() = 0;
    virtual Routine OnLeaveAsync() = 0;
    /// Stands for `OnLeave` where the machine switches with `SetDownState`.
    virtual void OnLeaveDown() = 0;
    virtual void RunCommand(uint8_t command) = 0;
    virtual bool IsCommand(uint8_t actionCommand) const = 0;

protected:
    ~IState() = default;
};
