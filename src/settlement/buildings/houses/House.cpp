/*
 * Keeps a house's saved level and the time its settler was called, and turns them into intervals,
 * prices and a resumed countdown. `SetState` brings in the record, and the `HouseRenderer` then
 * runs the clock and reports start and finish back, which sets or clears the start time.
 */
#include "settlement/buildings/houses/House.h"

#include "engine/scene/Node.h"
#include "screens/registry/GameRegister.h"
#include "settlement/buildings/houses/HouseRenderer.h"
#include "settlement/state/SettlementManager.h"

COMPONENT(House, baseSpawnInterval, baseSpawnEnergy, manager, pointSpawnNewSettlement, state)

void House::SetState(std::shared_ptr<HouseState> newState) {
    // The state is replaced first, because both the resumed production and the listeners of
    // `onLoadedState` read it.
    state = std::move(newState);
    TakeUpProduction();
    onLoadedState.Raise();
}

void House::TakeUpProduction() {
    if (state->productionStartTime > 0) {
        // A clock that was set back gives a negative time, which counts as 0. The renderer takes 0
        // for a new call, so the start time is then written anew.
        const double elapsed = std::max(0.0, UnixNow() - state->productionStartTime);
        const float interval = GetSpawnInterval();
        Render().StartProducingCitizen(elapsed < interval ? static_cast<float>(elapsed) : interval - 1);
    } else {
        Render().ShowAttentionMarker();
    }
}

float House::GetSpawnInterval(int level) const {
    constexpr float limit = 15;
    // Rounded down to whole seconds. With a base of 40, level 1 gives 15 + 25 * 0.905 = 37.6, so
    // 37, and level 20 gives 18.
    return std::floor(limit + (baseSpawnInterval - limit) * std::exp(-0.1f * static_cast<float>(level)));
}

bool House::HasNextLevel() const {
    return manager && state->currentLevel < manager->data.maxHouseLevel;
}

bool House::CanUpgrade() const {
    return HasNextLevel() && manager->CanPay(CostUpgrade());
}

bool House::UpgradeHouse() {
    // The level is tested before `Pay`, so a house at its highest level takes no gold.
    if (!HasNextLevel() || !manager->Pay(CostUpgrade()))
        return false;
    ++state->currentLevel;
    return true;
}

HouseRenderer& House::Render() const {
    return *GetNode().Get<HouseRenderer>();
}

bool House::IsProduction() const {
    return Render().IsProducing();
}

void House::OnProductionStarted() {
    state->productionStartTime = UnixNow();
    The<GameRegister>().Post(TutorialActions::AddSettlements);
}
