#pragma once

#include "battle/troops/damage/DamageData.h"
#include "engine/time/RoutineTask.h"

/// The burning of a unit. It only beats the time: it goes on while it is fed and ends by itself.
class Fire : public Tracked {
public:
    using Callback = std::function<void()>;

    explicit Fire(const FireData& data) : data(data) {}

    bool IsActive() const { return isActive; }

    void Activate(Callback onDamage, Callback onFinish);
    /// With the callbacks of the last time.
    void Activate();
    /// It lasts its whole duration again from now.
    void AddFire();
    /// Without `onFinish`.
    void Deactivate();

private:
    Routine Burn();

    FireData data;
    Callback onDamage, onFinish;
    bool isActive = false;
    double endsAt = 0;
    Task burning;
};
