#pragma once

#include "engine/core/Tracked.h"

/// Something on its way to a magnet.
class IMagneticObject {
public:
    /// It has arrived at 1.
    float Progress = 0;
    /// The progress it makes in a second, despite the name.
    float DurationMagnetic = 0;

    virtual ~IMagneticObject() = default;
};

/// Flags on their way to the player's experience.
class FlyFlagState : public Tracked, public IMagneticObject {
public:
    /// 0 once they are paid out.
    int amount;

    explicit FlyFlagState(int amount) : amount(amount) {}
};
