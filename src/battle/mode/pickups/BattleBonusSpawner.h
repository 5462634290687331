#pragma once

#include "battle/mode/pickups/SourceBattleBonus.h"
#include "engine/time/RoutineTask.h"

class BattleTimer;

struct BattleBonusSpawnerData {
    /// The seconds between two pickups while more than `timeBattle` is left.
    struct IntervalData {
        float timeBattle = 0;
        float intervalMin = 0, intervalMax = 0;
        FIELDS(timeBattle, intervalMin, intervalMax)
    };

    std::vector<std::string> nameSourcePoints;
    std::vector<Ref<Node>> bonusModel;
    SourceBattleBonusData sourceData;
    std::vector<IntervalData> intervalData; ///< The first that fits counts.
    FIELDS(nameSourcePoints, bonusModel, sourceData, intervalData)
};

/// Lets pickups appear on a battlefield, at a pace that depends on the time left.
class BattleBonusSpawner : public Tracked {
public:
    BattleBonusSpawner(const Node& rigLevel, Ref<BattleTimer> timer, BattleBonusSpawnerData spawnerData);

    void Activate() { process = StartTask(Spawn()); }
    void Deactivate() { process.reset(); }

private:
    Routine Spawn();

    BattleBonusSpawnerData data;
    Ref<BattleTimer> timer;
    OwnedList<SourceBattleBonus> sources;
    Task process;
};
