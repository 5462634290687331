/*
 * Gives citizens their jobs and runs the loading and unloading of the carriers. StartWork finds
 * the job by its route and hangs Load on the controller's next arrival; after that Load and Unload
 * each hang the other on the arrival that follows. While one of them runs, isPaused keeps the
 * controller at its stop, so the next callback has to be set before the pause ends. ResetWorker
 * breaks this cycle, and a shared list holds the enabled workers.
 */
#include "settlement/people/CitizenResourceWorker.h"

#include "engine/core/Find.h"
#include "engine/scene/Node.h"
#include "engine/time/Waits.h"
#include "screens/registry/GameRegister.h"
#include "settlement/buildings/storages/Storage.h"
#include "settlement/buildings/storages/WoodStorage.h"
#include "settlement/buildings/workshops/Mill.h"
#include "settlement/buildings/workshops/ResourcePickup.h"
#include "settlement/people/CitizenController.h"

namespace {

struct EnabledWorkers : std::vector<Ref<CitizenResourceWorker>> {};

/// A carrier who finds too little to load asks again after this time.
constexpr float askAgainSeconds = 1;

// A missing model still uses up one of the count: with a count of 2 and the first one missing,
// only the second is shown. A count of 0 hides them all.
void ShowFirst(const std::vector<Ref<Node>>& models, int count) {
    for (const auto& model : models)
        if (const bool shown = count-- > 0; model)
            model->SetActive(shown);
}

} // namespace

// The rows fill Job by position, so the four states stand for loading, carrying, unloading and
// returning. A wall route has no row, which leaves its worker without a callback.
const CitizenResourceWorker::Job CitizenResourceWorker::jobs[] = {
    {WaypointLayer::field, ResourceType::Grain, &CitizenResourceWorker::GetMaxCarryGrain,
     WorkerState::PickingUp, WorkerState::GoingMill, WorkerState::DroppingOff, WorkerState::GoingField},
    {WaypointLayer::mill, ResourceType::Bread, &CitizenResourceWorker::GetMaxCarryBread,
     WorkerState::DroppingOff, WorkerState::GoingStorage, WorkerState::Idle, WorkerState::GoingMill},
    {WaypointLayer::cutBlock, ResourceType::Wood, &CitizenResourceWorker::GetMaxCarryWood,
     WorkerState::PickingUp, WorkerState::GoingStorage, WorkerState::Idle, WorkerState::GoingField}};

COMPONENT(CitizenResourceWorker, citizenController, maxCarryWood, maxCarryGrain, maxCarryBread,
          pickOrDropDelay, grainModels, woodModels, breadModels)

const std::vector<Ref<CitizenResourceWorker>>& CitizenResourceWorker::ActiveWorkers() {
    return The<EnabledWorkers>();
}

std::vector<Ref<CitizenResourceWorker>> CitizenResourceWorker::WorkingOn(std::string_view layer) {
    // A separate list, so a caller may enable or disable workers while going through it. The one
    // from ActiveWorkers changes under the reader.
    std::vector<Ref<CitizenResourceWorker>> working;
    for (const auto& worker : ActiveWorkers())
        if (worker->WorksOn(layer))
            working.push_back(worker);
    return working;
}

void CitizenResourceWorker::Awake() {
    if (!citizenController)
        citizenController = GetNode().Get<CitizenController>();
}

void CitizenResourceWorker::OnEnable() {
    The<EnabledWorkers>().emplace_back(this);
}

void CitizenResourceWorker::OnDisable() {
    std::erase_if(The<EnabledWorkers>(), [this](const auto& worker) { return !worker || worker == this; });
}

void CitizenResourceWorker::StartFieldWork() {
    StartWork(WaypointLayer::field);
}

void CitizenResourceWorker::StartMillWork() {
    StartWork(WaypointLayer::mill);
}

void CitizenResourceWorker::StartCutBlockWork() {
    StartWork(WaypointLayer::cutBlock);
}

void CitizenResourceWorker::StartWallWork(int numWall) {
    StartWork(WaypointLayer::Wall(numWall));
}

void CitizenResourceWorker::StartWork(std::string_view layer) {
    if (std::exchange(IsWorking, true))
        return;
    job = FindBy(jobs, &Job::layer, layer);
    // Drops what an earlier task may have left. The new callback is set before SetWaypointLayer
    // starts the walk, which leaves callbacks alone.
    citizenController->citizenArrivedCallback = {};
    if (job)
        OnArrival(&CitizenResourceWorker::Load, job->loading);
    citizenController->isPaused = false;
    citizenController->SetWaypointLayer(layer);
}

void CitizenResourceWorker::StopWork() {
    ResetWorker();
    citizenController->citizenArrivedCallback = {};
    citizenController->isPaused = false;
    citizenController->SetWaypointLayer(WaypointLayer::world);
    // The new walk does not touch the speed, so a boosted carrier would stay fast without this.
    // The job is already null here.
    SetSpeedMove(1);
}

void CitizenResourceWorker::ResetWorker() {
    // Load and Unload read the job after each wait, so they must be stopped before it becomes
    // null.
    StopRoutines();
    IsWorking = false;
    job = nullptr;
    state = WorkerState::Idle;
    carryType = ResourceType::None;
    carryAmount = 0;
    ShowLoad();
}

bool CitizenResourceWorker::WorksOn(std::string_view layer) const {
    return IsWorking && citizenController->currentWaypointLayer == layer;
}

void CitizenResourceWorker::SetSpeedMove(float newSpeed) {
    citizenController->SetSpeedFactor(job ? newSpeed : 1);
}

int CitizenResourceWorker::TryTakeNearestResource(int needed, ResourceType type) {
    const auto piles = ResourcePickup::Lying(type);
    // The minimum of an empty range is undefined, so this case has to leave first.
    if (piles.empty())
        return 0;
    const auto distance = [here = GetNode().Position()](const auto& pile) {
        return glm::distance(here, pile->GetNode().Position());
    };
    return std::ranges::min(piles, {}, distance)->TakeResource(needed, *this);
}

/// At his next stop the citizen is held until that work is done.
void CitizenResourceWorker::OnArrival(Routine (CitizenResourceWorker::*work)(), WorkerState then) {
    // The pause is set inside Arrive, before the stay begins, so the stay cannot end ahead of the
    // work. The routine runs on the worker, and the controller's LeaveStop does not stop it.
    citizenController->citizenArrivedCallback = [self = Ref(this), work, then](CitizenController& citizen) {
        citizen.isPaused = true;
        self->state = then;
        self->Run((*self.*work)());
    };
}

Routine CitizenResourceWorker::Load() {
    co_await GameSeconds(pickOrDropDelay);
    while (true) {
        // The limit falls when a booster runs out, perhaps to what he holds already.
        const int limit = (this->*job->limit)();
        if (const int taken = limit > carryAmount ? Take(limit - carryAmount) : 0; taken > 0) {
            carryType = job->good;
            carryAmount += taken;
            ShowLoad();
        }
        // The first test keeps him from leaving with empty hands if the limit is 0. With part of a
        // load he stays and asks again.
        if (carryAmount > 0 && carryAmount >= limit)
            break;
        co_await GameSeconds(askAgainSeconds);
    }
    state = job->carrying;
    // Set before the pause ends, because the controller may walk off as soon as it does.
    OnArrival(&CitizenResourceWorker::Unload, job->unloading);
    citizenController->isPaused = false;
}

Routine CitizenResourceWorker::Unload() {
    co_await GameSeconds(pickOrDropDelay);
    // Grain that found no mill stays in his hands. The next Load then takes only what is missing
    // up to the limit.
    if (Deliver()) {
        carryType = ResourceType::None;
        carryAmount = 0;
        ShowLoad();
    }
    state = job->returning;
    OnArrival(&CitizenResourceWorker::Load, job->loading);
    citizenController->isPaused = false;
}

int CitizenResourceWorker::Take(int needed) {
    // Grain and wood lie in piles, while bread is handed out by the mill, which is told the
    // citizen's ID.
    if (job->good != ResourceType::Bread)
        return TryTakeNearestResource(needed, job->good);
    const auto mill = The<GameRegister>().Objects.Get<Mill>();
    return mill ? mill->TakeBread(needed, citizenController->ID) : 0;
}

/// Answers whether the load is gone. Only grain is kept where its building is missing.
bool CitizenResourceWorker::Deliver() {
    auto& objects = The<GameRegister>().Objects;
    if (job->good == ResourceType::Grain) {
        const auto mill = objects.Get<Mill>();
        if (mill)
            mill->AddGrain(carryAmount);
        return static_cast<bool>(mill);
    }
    // Bread goes here; for wood the next step replaces the target, even with null.
    Ref<Storehouse> storage = objects.Get<Storage>();
    if (job->good == ResourceType::Wood)
        storage = objects.Get<WoodStorage>();
    if (storage)
        storage->Add(carryAmount);
    return true;
}

void CitizenResourceWorker::ShowLoad() {
    // The carrying pose shows the first piece, so a load of 3 needs two models. For the goods he
    // does not carry the count is 0, which hides what an earlier load left visible.
    ShowFirst(grainModels, carryType == ResourceType::Grain ? carryAmount - 1 : 0);
    ShowFirst(breadModels, carryType == ResourceType::Bread ? carryAmount - 1 : 0);
    ShowFirst(woodModels, carryType == ResourceType::Wood ? carryAmount - 1 : 0);
    AnimateWalk();
}

/// The pose of his next walk is that of what he carries.
void CitizenResourceWorker::AnimateWalk() {
    citizenController->VariantValue = static_cast<float>(carryType);
}
