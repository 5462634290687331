#pragma once

/// Tells how long a battle has been going on.
class ITimerBattle {
public:
    /// Seconds of game time.
    virtual float TotalDurationTime() const = 0;

protected:
    ~ITimerBattle() = default;
};
