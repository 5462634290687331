#include "settlement/buildings/workshops/WorkshopUpgrader.h"

#include "engine/scene/Node.h"
#include "engine/time/Waits.h"
#include "progression/production/WorkshopUpgrade.h"
#include "settlement/buildings/workshops/Workshop.h"

COMPONENT(WorkshopUpgrader, baseInterval, baseCapacity, upgradeMarker, checkInterval)

void WorkshopUpgrader::Awake() {
    workshop = GetNode().Get<Workshop>();
}

void WorkshopUpgrader::OnEnable() {
    if (upgradeMarker)
        Run(KeepMarkerCurrent());
}

void WorkshopUpgrader::Update() {
    const auto slots = workshop->Slots();
    if (!slots)
        return;
    const float boost = slots->Booster.WorkerSpeedMultiplier();
    workshop->productionInterval = workshop->upgrade->EffectiveInterval(baseInterval) / (boost * boost);
    workshop->capacity = workshop->upgrade->EffectiveCapacity(baseCapacity);
    workshop->maxWorkers = slots->Tool.MaxWorkers();
    workshop->workerSpeedMultiplier = boost;
    workshop->workerSpeedMultiplierLevel.clear();
    for (const auto& worker : slots->Workers)
        workshop->workerSpeedMultiplierLevel.push_back(worker.EfficiencyMultiplier());
}

Routine WorkshopUpgrader::KeepMarkerCurrent() {
    co_await NextFrame();
    while (true) {
        upgradeMarker->SetActive(workshop->upgrade->CanLevelUpTool());
        co_await GameSeconds(checkInterval);
    }
}
