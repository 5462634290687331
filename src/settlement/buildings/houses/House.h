#pragma once

#include "engine/scene/Component.h"
#include "settlement/state/SettlementManagerState.h"

class HouseRenderer;
class SettlementManager;

/// Where settlers come from. Gold raises its level, and the level sets how long a settler takes. The
/// `HouseRenderer` on the same node takes the taps and runs the clock.
class House : public Component {
public:
    /// The seconds for a settler at level 0; with each level they come nearer to 15.
    float baseSpawnInterval = 5;
    /// The least seconds between two points of energy.
    float baseSpawnEnergy = 10;
    Ref<SettlementManager> manager;
    Ref<Node> pointSpawnNewSettlement;
    std::shared_ptr<HouseState> state = std::make_shared<HouseState>();

    Event<> onLoadedState;

    void Fields(FieldVisitor& v) override;

    /// A settler who was on his way goes on from where he was, or comes in a second if his time is up.
    void SetState(std::shared_ptr<HouseState> newState);

    /// After an absence, too.
    void TakeUpProduction();

    float GetSpawnInterval() const { return GetSpawnInterval(state->currentLevel); }
    float GetSpawnInterval(int level) const;
    int CostUpgrade() const { return state->currentLevel * 40; }
    bool HasNextLevel() const;
    bool CanUpgrade() const;
    bool UpgradeHouse();

    HouseRenderer& Render() const;
    bool IsProduction() const;
    void OnProductionStarted();
    void OnProductionFinished() { state->productionStartTime = 0; }
};
