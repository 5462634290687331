#pragma once

#include "progression/production/StateSlots.h"
#include "settlement/people/CitizenState.h"

#include <memory>
#include <optional>
#include <vector>

// The records of the settlement's save. Times are Unix times in whole seconds. A building works on the very
// record that is saved, which is why those are shared.

struct HouseState {
    int currentLevel = 1;
    double productionStartTime = 0;       ///< 0 while no settler is coming.
    double lastTimeEnergyProducation = 0; ///< 0 before the first energy.

    FIELDS(currentLevel, productionStartTime, lastTimeEnergyProducation)
};

struct FieldState {
    std::vector<CitizenState> recruitedWorkers; ///< As of the last save, as in the other records.
    int currentGrain = 0;
    std::shared_ptr<StateSlotsField> slots;

    FIELDS(recruitedWorkers, currentGrain, slots)
};

struct MillState {
    std::vector<CitizenState> recruitedWorkers;
    int currentGrain = 0;
    int currentBread = 0;
    std::shared_ptr<StateSlotsMill> slots;

    FIELDS(recruitedWorkers, currentGrain, currentBread, slots)
};

struct CutBlockState {
    std::vector<CitizenState> recruitedWorkers;
    int currentWood = 0;
    std::shared_ptr<StateSlotsCutblock> slots;

    FIELDS(recruitedWorkers, currentWood, slots)
};

struct StorageState {
    int currentLevel = 1;
    int currentBread = 0;

    FIELDS(currentLevel, currentBread)
};

struct WoodStorageState {
    int currentLevel = 1;
    int currentWood = 0;

    FIELDS(currentLevel, currentWood)
};

/// The builders at the wall places.
struct WallsUpgradeState {
    struct WallPlace {
        int numPlace = 0;
        std::vector<CitizenState> recruitedWorkers;

        FIELDS(numPlace, recruitedWorkers)
    };

    std::vector<WallPlace> wallsWorkers;

    FIELDS(wallsWorkers)
};

struct CastleState {
    int warriorCount = 0;
    int recruiting = 0; ///< Paid for, and still counted among the people.

    FIELDS(warriorCount, recruiting)
};

/// The whole settlement. In a state that the manager hands out, only `wallsUpgradeState` may be missing.
struct SettlementManagerState {
    int currentPopulation = 0;
    std::vector<CitizenState> freeCitizens;
    double lastSaveUtc = 0;
    std::vector<std::shared_ptr<HouseState>> houses;
    std::shared_ptr<FieldState> field;
    std::shared_ptr<MillState> mill;
    std::shared_ptr<StorageState> breadStorage;
    std::shared_ptr<WoodStorageState> woodStorage;
    std::shared_ptr<CutBlockState> cutblock;
    std::optional<WallsUpgradeState> wallsUpgradeState;
    std::shared_ptr<CastleState> castle;
    /// The stage of the tutorial that runs next, 1 to 3, or 4 after the last.
    int stageTutorialComplete = 0;
    int stepTutorialComplete = 0;
    /// The gate stands open for them. They join the population one by one, and a save counts them as inside.
    int entering = 0;

    /// The levels that have been gained and the stages of the tutorial that are done. Playing never lowers
    /// it.
    int Growth() const;

    FIELDS(currentPopulation, freeCitizens, lastSaveUtc, houses, field, mill, breadStorage, woodStorage,
           cutblock, wallsUpgradeState, castle, stageTutorialComplete, stepTutorialComplete)
};

/// The present moment, as the save counts time.
double UnixNow();
