#pragma once

#include "engine/scene/Component.h"

class Workshop;

/// Turns the slots of the workshop on its node into that workshop's cycle, capacity, worker limit and
/// workers' speeds, in every frame.
class WorkshopUpgrader : public Component {
public:
    /// What tool and hero start from.
    float baseInterval;
    int baseCapacity;

    void Fields(FieldVisitor& v) override;
    void Awake() override;
    void Update() override;

protected:
    WorkshopUpgrader(float baseInterval, int baseCapacity)
        : baseInterval(baseInterval), baseCapacity(baseCapacity) {}

private:
    Ref<Workshop> workshop;
};

struct FieldUpgrader : WorkshopUpgrader {
    FieldUpgrader() : WorkshopUpgrader(5, 7) {}
};

struct MillUpgrader : WorkshopUpgrader {
    MillUpgrader() : WorkshopUpgrader(3, 10) {}
};

struct CutblockUpgrader : WorkshopUpgrader {
    CutblockUpgrader() : WorkshopUpgrader(5, 7) {}
};
