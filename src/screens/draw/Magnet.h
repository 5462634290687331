#pragma once

#include "app/store/HoowerData.h"
#include "engine/time/RoutineTask.h"
#include "screens/draw/FlyFlagState.h"

/// Draws pieces in. While they fly they are registered in `GameData`, where their views find them.
class Magnet : public Tracked {
public:
    Event<IMagneticObject&> onMagneted;

    explicit Magnet(HoowerData speedHoower) : speedHoower(speedHoower) {}

    void Activate() { updater = StartTask(Attract()); }
    void Deactivate() { updater.reset(); }

    /// Ignores what is no `IMagneticObject`. The piece stays its maker's.
    void Add(Tracked& object);

private:
    Routine Attract();

    HoowerData speedHoower;
    std::vector<Ref<IMagneticObject>> flags;
    Task updater;
};
