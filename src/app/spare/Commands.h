#pragma once

#include "engine/core/Event.h"
#include "engine/core/Math.h"

namespace InputSystem {

/// What a shortcut hands to its receiver.
class ICommand {
public:
    virtual ~ICommand() = default;
};

class IReceiver {
public:
    virtual void SetCommand(const ICommand& command) = 0;

protected:
    ~IReceiver() = default;
};

class IInputScheme {
public:
    /// Its owner calls this once a frame.
    virtual void Poll() = 0;

protected:
    ~IInputScheme() = default;
};

/// Two axes that turn something.
class IRotationAxisInputData {
public:
    virtual Vec2 SensitivityMultiplier() const = 0;
    virtual void SetSensitivityMultiplier(Vec2 multiplier) = 0;
    virtual Vec2 Delta() const = 0;

protected:
    ~IRotationAxisInputData() = default;
};

/// What is to happen for a command's code.
struct CommandEvent {
    uint8_t command;
    Event<> callback;

    CommandEvent(uint8_t command, const Tracked& owner, std::function<void()> first) : command(command) {
        callback.Add(owner, std::move(first));
    }
    bool Equal(uint8_t commandCode) const { return commandCode == command; }
    void OnCommand() const { callback.Raise(); }
};

} // namespace InputSystem
