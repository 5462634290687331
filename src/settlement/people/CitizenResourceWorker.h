#pragma once

#include "engine/scene/Component.h"
#include "settlement/people/ResourceType.h"

class CitizenController;

enum class WorkerState { Idle, GoingField, PickingUp, GoingMill, DroppingOff, GoingStorage };

/// A citizen's job. A carrier loads goods at the first stop of his route and unloads them at the second; a
/// builder only walks the route of his wall.
class CitizenResourceWorker : public Component {
public:
    Ref<CitizenController> citizenController;
    int maxCarryWood = 1, maxCarryGrain = 1, maxCarryBread = 1;
    float pickOrDropDelay = 1.5f;
    /// The pieces of a load from the second on. The first belongs to the carrying pose.
    std::vector<Ref<Node>> grainModels, woodModels, breadModels;

    ResourceType carryType = ResourceType::None;
    int carryAmount = 0;
    WorkerState state = WorkerState::Idle;
    bool IsWorking = false;
    /// Multiplies the load.
    int BoostCarry = 1;

    /// The enabled workers, with or without a job, in the order in which they were enabled.
    static const std::vector<Ref<CitizenResourceWorker>>& ActiveWorkers();
    /// The citizens who work on that route.
    static std::vector<Ref<CitizenResourceWorker>> WorkingOn(std::string_view layer);

    void Fields(FieldVisitor& v) override;
    void Awake() override;
    void OnEnable() override;
    void OnDisable() override;

    // Somebody who has a job already keeps it.
    void StartFieldWork();
    void StartMillWork();
    void StartCutBlockWork();
    void StartWallWork(int numWall);
    /// Whichever of these jobs belongs to the route.
    void StartWork(std::string_view layer);
    /// He walks on as a free citizen.
    void StopWork();
    /// Ends the job and drops the load, without sending the citizen anywhere.
    void ResetWorker();

    bool WorksOn(std::string_view layer) const;
    /// A carrier walks that many times as fast as usual; anybody else at his usual speed.
    void SetSpeedMove(float newSpeed);
    int GetMaxCarryGrain() const { return maxCarryGrain * BoostCarry; }
    int GetMaxCarryBread() const { return maxCarryBread * BoostCarry; }
    int GetMaxCarryWood() const { return maxCarryWood * BoostCarry; }
    /// Takes from the nearest pile of that good, and answers how much he got.
    int TryTakeNearestResource(int needed, ResourceType type);

private:
    /// What sets the three carriers apart.
    struct Job {
        std::string_view layer;
        ResourceType good;
        int (CitizenResourceWorker::*limit)() const;
        WorkerState loading, carrying, unloading, returning;
    };
    static const Job jobs[3];

    void OnArrival(Routine (CitizenResourceWorker::*work)(), WorkerState then);
    Routine Load();
    Routine Unload();
    int Take(int needed);
    bool Deliver();
    void ShowLoad();
    void AnimateWalk();

    const Job* job = nullptr; ///< Null for a builder.
};
