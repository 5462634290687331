/*
 * Works out a workshop's numbers from its slots in every frame. It starts from the base values
 * each time and not from the last result, so bonuses never pile up and a changed slot counts from
 * the next update on.
 */
#include "settlement/buildings/workshops/WorkshopUpgrader.h"

#include "engine/scene/Node.h"
#include "progression/production/WorkshopUpgrade.h"
#include "settlement/buildings/workshops/Workshop.h"

REGISTER_COMPONENT(FieldUpgrader);
REGISTER_COMPONENT(MillUpgrader);
REGISTER_COMPONENT(CutblockUpgrader);

void WorkshopUpgrader::Fields(FieldVisitor& v) {
    v.All("baseInterval, baseCapacity", baseInterval, baseCapacity);
}

void WorkshopUpgrader::Awake() {
    workshop = GetNode().Get<Workshop>();
}

void WorkshopUpgrader::Update() {
    const auto slots = workshop->Slots();
    if (!slots)
        return;
    // Has to come before interval and capacity are worked out, or a hero who has left could still
    // count in them.
    workshop->upgrade->DropAbsentHero();
    const float boost = slots->Booster.WorkerSpeedMultiplier();
    // The boost counts twice here but once in the workers' speed: a factor of 3 makes the cycle
    // nine times shorter.
    workshop->productionInterval = workshop->upgrade->EffectiveInterval(baseInterval) / (boost * boost);
    workshop->capacity = workshop->upgrade->EffectiveCapacity(baseCapacity);
    workshop->maxWorkers = slots->Tool.MaxWorkers();
    workshop->workerSpeedMultiplier = boost;
    for (int number = 0; const auto& worker : slots->Workers)
        workshop->UpdateWorkerSpeedMultiplier(number++, worker.EfficiencyMultiplier());
}
