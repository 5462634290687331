#pragma once

#include "engine/core/Loop.h"
#include "engine/scene/Component.h"

/// Whether anybody can see this run. What only shows may skip its work while nobody can.
bool AnythingIsDrawn();

/// A component that time moves on in a phase of its own, from the very frame in which it is enabled.
class Stepped : public Component {
public:
    bool unscaled = false; ///< Goes on while the game is paused.

    void OnEnable() override;

protected:
    explicit Stepped(Phase phase) : phase(phase) {}
    virtual void Step(double seconds) = 0;

private:
    friend class SteppedRosters;

    Phase phase;
    bool listed = false;
};
