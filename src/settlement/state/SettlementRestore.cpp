/*
 * Brings a village back from its save or founds a new one, and credits what an absence was worth.
 * Both ways pass through Complete, which leaves no building without a record, and HandOutRecords,
 * after which the buildings and State share the same records. The order in Restore matters,
 * because each step reads lists and counts that the one before has settled. A return from a pause
 * takes the shorter way of CreditAbsence.
 */
#include "settlement/state/SettlementManager.h"

#include "engine/scene/Node.h"
#include "settlement/buildings/castle/Castle.h"
#include "settlement/buildings/houses/House.h"
#include "settlement/buildings/storages/Storage.h"
#include "settlement/buildings/storages/WoodStorage.h"
#include "settlement/buildings/workshops/CutBlock.h"
#include "settlement/buildings/workshops/Field.h"
#include "settlement/buildings/workshops/Mill.h"
#include "settlement/people/CitizenController.h"
#include "settlement/people/UnitSpawner.h"
#include "settlement/state/OfflineGains.h"
#include "settlement/walls/ColonyUpgrade.h"

namespace {

/// From this many won battles on, a village that comes back has workers and settlers.
constexpr int winsForHelp = 3;
constexpr int leastFarmers = 2, leastBakers = 1;
constexpr float gateSecondsForSettlers = 5;

// Shares the pointer and copies nothing, so a state that lacked a record holds the building's own,
// and clamping it changes the building's too.
template <class Record> void FillIn(std::shared_ptr<Record>& saved, const std::shared_ptr<Record>& starting) {
    if (!saved)
        saved = starting;
}

void ClampLevel(int& level, int highest) {
    // The lower bound is applied last, so the result is at least 1 even where highest is smaller.
    // With 20 as the highest, 99 becomes 20 and -3 becomes 1.
    level = std::max(1, std::min(level, highest));
}

void ClampSlotLevels(StateSlots* slots) {
    if (!slots)
        return;
    ClampLevel(slots->Tool.Level, slots->Tool.MaxLevel);
    for (auto& worker : slots->Workers)
        ClampLevel(worker.Level, worker.MaxLevel);
}

int CountOf(const std::vector<CitizenState>& workers) {
    return static_cast<int>(workers.size());
}

} // namespace

std::shared_ptr<SettlementManagerState> SettlementManager::Load(const Player& of) {
    auto state = loader->LoadSettlement(saveLevel, saveVersion, of.IDUser());
    if (state)
        Complete(*state);
    return state;
}

/// Gives a state the starting records for those it lacks, and brings its numbers into their ranges. The
/// records of houses that the village does not have stay as they are.
void SettlementManager::Complete(SettlementManagerState& state) const {
    FillIn(state.field, fieldGrain->state);
    FillIn(state.mill, mill->state);
    FillIn(state.cutblock, cutblock->state);
    FillIn(state.breadStorage, breadStorage->state);
    FillIn(state.woodStorage, woodStorage->state);
    FillIn(state.castle, castle->state);
    // Grows the list but never shortens it. In a village of five houses, two saved records become
    // five, the new ones null until FillIn, and a sixth saved record stays.
    state.houses.resize(std::max(state.houses.size(), houses.size()));
    for (size_t i = 0; i < houses.size(); ++i) {
        FillIn(state.houses[i], houses[i]->state);
        ClampLevel(state.houses[i]->currentLevel, data.maxHouseLevel);
    }

    ClampLevel(state.breadStorage->currentLevel, data.maxStorageLevel);
    ClampLevel(state.woodStorage->currentLevel, data.maxStorageLevel);
    ClampSlotLevels(state.field->slots.get());
    ClampSlotLevels(state.mill->slots.get());
    ClampSlotLevels(state.cutblock->slots.get());
    for (int* stock :
         {&state.field->currentGrain, &state.mill->currentGrain, &state.mill->currentBread,
          &state.cutblock->currentWood, &state.breadStorage->currentBread, &state.woodStorage->currentWood})
        *stock = std::max(0, *stock);
    state.currentPopulation = std::clamp(state.currentPopulation, 0, maxPopulation);
    // Recruits are still counted as people, so the population just clamped bounds them, and
    // AdmitRecruits cannot take it below 0.
    state.castle->recruiting = std::clamp(state.castle->recruiting, 0, state.currentPopulation);
}

void SettlementManager::HandOutRecords() {
    for (size_t i = 0; i < houses.size(); ++i)
        houses[i]->SetState(State->houses[i]);
    fieldGrain->SetState(State->field);
    mill->SetState(State->mill);
    cutblock->SetState(State->cutblock);
    breadStorage->SetState(State->breadStorage);
    woodStorage->SetState(State->woodStorage);
    SetWarriors();
}

void SettlementManager::Found() {
    State = std::make_shared<SettlementManagerState>();
    State->stageTutorialComplete = 1;
    Complete(*State);
    HandOutRecords();
    unitSpawner->OpenGate(gateSecondsForSettlers);
    for (int i = 0; i < beginInitPopulation; ++i)
        AddSettler();
}

void SettlementManager::Restore() {
    // Read before a later WriteState puts the present time there.
    const double secondsAway = UnixNow() - State->lastSaveUtc;
    // Both steps must precede HandOutRecords: the buildings take over the topped-up lists, and
    // SetWarriors reads the army that the recruits have joined.
    TopUpWorkers();
    AdmitRecruits();
    HandOutRecords();
    if (wallsUpgrade && State->wallsUpgradeState)
        wallsUpgrade->SetState(*State->wallsUpgradeState);
    CountPeople();
    CreditGoods(secondsAway);
    CreditSettlers(secondsAway);
    const auto isMissing = [this] { return unitSpawner->CountActiveCitizens() < State->currentPopulation; };
    // The test before each one keeps the village to its count: with 3 at work, 29 listed as free
    // and a count of 30, the last 2 stay out.
    for (const auto& saved : State->freeCitizens)
        if (isMissing())
            unitSpawner->GetCitizenFromPool(saved.position)->GoToNextWaypoint();

    // The builders of a wall that was finished meanwhile are counted but in no list.
    while (isMissing()) {
        unitSpawner->GetCitizenFromPool()->GoToNextWaypoint();
        unitSpawner->OpenGate(gateSecondsForSettlers);
    }
}

/// They were on their way when the game was cut off.
void SettlementManager::AdmitRecruits() {
    // The reference empties the record itself, so the next start does not admit the same recruits
    // again. With 10 people and 3 recruits, 7 people remain and the army gains 3.
    for (int& left = State->castle->recruiting; left > 0; --left) {
        RecruitWarrior();
        --State->currentPopulation;
    }
}

void SettlementManager::TopUpWorkers() {
    if (player->FightComplete() < winsForHelp)
        return;
    const auto topUp = [&](std::vector<CitizenState>& workers, int least, std::string_view layer) {
        // Adds just the missing ones: a single saved farmer gets one companion. Bakers start at
        // the field's first spawn point too, and the layer tells them apart.
        while (CountOf(workers) < least)
            workers.push_back({fieldGrain->spawnPoints.at(0)->Position(), std::string(layer)});
    };
    topUp(State->field->recruitedWorkers, leastFarmers, WaypointLayer::field);
    topUp(State->mill->recruitedWorkers, leastBakers, WaypointLayer::mill);
}

/// Everybody in the lists is counted, up to the limit: the helpers too, and those whom older saves left out.
void SettlementManager::CountPeople() {
    // Must run after the workers are placed and before the free citizens are, or the latter would
    // count twice. A saved 6 with 5 at work and 4 free becomes 9.
    const int people = unitSpawner->CountActiveCitizens() + CountOf(State->freeCitizens);
    State->currentPopulation = std::min(std::max(State->currentPopulation, people), maxPopulation);
}

/// The game stood still, and the village is all there.
void SettlementManager::CreditAbsence(double seconds) {
    if (!IsInitialized)
        return;
    WriteState(); // which lists who works where
    // The houses go first, because CreditSettlers asks them whether a settler is still on the way.
    for (const auto& house : houses)
        house->TakeUpProduction();
    CreditGoods(seconds);
    CreditSettlers(seconds);
    // WriteState above has already moved lastSaveUtc to the present, so without this Save a sudden
    // end could lose the goods just credited.
    Save();
}

void SettlementManager::CreditGoods(double secondsAway) {
    // The workers are counted from the saved lists, not from the people walking about, so the
    // lists must be up to date before the call.
    breadStorage->AddBread(OfflineGains::Bread(secondsAway, CountOf(State->field->recruitedWorkers),
                                               CountOf(State->mill->recruitedWorkers),
                                               State->field->slots->Hero.GetFieldGrowSpeedMultiplier(),
                                               State->mill->slots->Hero.GetMillBakeSpeedMultiplier()));
    woodStorage->AddWood(OfflineGains::Wood(secondsAway, CountOf(State->cutblock->recruitedWorkers),
                                            State->cutblock->slots->Hero.GetCutblockCutSpeedMultiplier()));
}

void SettlementManager::CreditSettlers(double secondsAway) {
    if (player->FightComplete() < winsForHelp ||
        std::ranges::any_of(houses, [](const auto& house) { return house->IsProduction(); }))
        return;
    // The number is fixed from the people present before the first one enters, and the loop stops
    // early when the village is full.
    const int settlers = OfflineGains::Settlers(secondsAway, unitSpawner->CountActiveCitizens());
    for (int i = 0; i < settlers && !IsFull(); ++i) {
        AddSettler();
        unitSpawner->OpenGate(gateSecondsForSettlers);
    }
}
