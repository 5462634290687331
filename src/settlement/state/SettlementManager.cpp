/*
 * Keeps the living village and its save in step. It hooks into the loop on waking, founds or
 * restores the village when a player is handed over, and then writes it on a timer, on quitting
 * and after an absence. The buildings work on records inside State, so a save has to gather just
 * the people, the time and the walls afresh. Until Initialize is through, Save, Finish and the
 * crediting of an absence do nothing, though GetState can already give a preview.
 */
#include "settlement/state/SettlementManager.h"

#include "engine/core/Loop.h"
#include "engine/render/Light.h"
#include "engine/scene/Node.h"
#include "engine/sound/Sounds.h"
#include "engine/time/Waits.h"
#include "foundation/ui/elements/TextExtended.h"
#include "player/local/FakeServerAPI.h"
#include "screens/registry/GameRegister.h"
#include "settlement/base/CameraBaseSwipe.h"
#include "settlement/buildings/castle/Castle.h"
#include "settlement/buildings/houses/House.h"
#include "settlement/buildings/storages/Storage.h"
#include "settlement/buildings/storages/WoodStorage.h"
#include "settlement/buildings/workshops/CutBlock.h"
#include "settlement/buildings/workshops/Field.h"
#include "settlement/buildings/workshops/Mill.h"
#include "settlement/people/CitizenController.h"
#include "settlement/people/CitizenResourceWorker.h"
#include "settlement/people/UnitSpawner.h"
#include "settlement/walls/ColonyUpgrade.h"

namespace {

constexpr double autoSaveSeconds = 2;

std::vector<CitizenState> StatesOfWorkersOn(std::string_view layer) {
    std::vector<CitizenState> states;
    for (const auto& worker : CitizenResourceWorker::WorkingOn(layer))
        states.push_back(worker->citizenController->GetState());
    return states;
}

void SetSettlementVolume(float volume) {
    if (Sounds::Available())
        for (const auto* category : {"Settlement", "SettlementAmbient"})
            The<Sounds>().SetCategoryVolume(category, volume);
}

} // namespace

COMPONENT(SettlementManager, data, beginInitPopulation, maxPopulation, resetProgress, houses, breadStorage,
          woodStorage, cutblock, castle, mill, fieldGrain, unitSpawner, counterPopulation, light, uiCanvas,
          cameraBaseSwipe)

void SettlementManager::Player::SetGold(int gold) {
    // The gold lives in the shared profile, and the event follows the change, so listeners already
    // read the new sum.
    data->MoneyPoint = gold;
    onChangeGold.Raise();
}

void SettlementManager::Awake() {
    The<GameRegister>().Objects.Registry(*this);
    // Both handlers can run before there is a player, so each tests IsInitialized first.
    The<Loop>().onQuit.Add(*this, [this] { Finish(); });
    The<Loop>().onAbsence.Add(*this, [this](double seconds) { CreditAbsence(seconds); });
    if (light)
        light->GetNode().SetActive(false);
}

void SettlementManager::Initialize(Player next) {
    resetProgress = false;
    player = std::move(next);
    if (player->server)
        player->server->onSave.Add(*this, [this] { WriteState(); });
    // Found replaces a preview that GetState left in State, along with its advance count, so the
    // founders are not counted twice.
    if ((State = Load(*player)))
        Restore();
    else
        Found();
    autoSave = StartTask(AutoSave());
    ShowPopulation();
    IsInitialized = true;
}

std::shared_ptr<SettlementManagerState> SettlementManager::GetState(const Player& of) {
    if (IsInitialized)
        return State;
    if (auto saved = Load(of))
        return saved;
    // Kept in State so that Stock has figures to show before the first visit. A loaded preview is
    // returned without being kept.
    State = std::make_shared<SettlementManagerState>();
    // The top bar counts the founders already, although they come in only with the first showing.
    State->currentPopulation = beginInitPopulation;
    Complete(*State);
    return State;
}

void SettlementManager::Save() {
    if (!IsInitialized)
        return;
    // With a server the writing happens in the onSave handler, in step with the profile.
    player->server ? player->server->Save() : WriteState();
}

void SettlementManager::WriteState() {
    // Restore measures the absence from this moment.
    State->lastSaveUtc = UnixNow();
    State->field->recruitedWorkers = StatesOfWorkersOn(WaypointLayer::field);
    State->mill->recruitedWorkers = StatesOfWorkersOn(WaypointLayer::mill);
    State->cutblock->recruitedWorkers = StatesOfWorkersOn(WaypointLayer::cutBlock);
    State->wallsUpgradeState = WallsUpgradeState();
    for (int place = 1; place <= WaypointLayer::wallPlaces; ++place)
        State->wallsUpgradeState->wallsWorkers.push_back(
            {place, StatesOfWorkersOn(WaypointLayer::Wall(place))});
    State->freeCitizens.clear();
    for (const auto& citizen : unitSpawner->FreeCitizens())
        State->freeCitizens.push_back(citizen->GetState());
    // The sum goes into a copy, because those entering are still to be counted in the live state
    // as they come in. With 28 inside, 5 entering and a limit of 30, the save says 30.
    auto saved = *State;
    saved.currentPopulation = std::min(saved.currentPopulation + saved.entering, maxPopulation);
    loader->SaveSettlement(saved, saveLevel, saveVersion, player->IDUser());
}

void SettlementManager::Finish() {
    if (!IsInitialized)
        return;
    // Recruits must become warriors before the save, and the flush has to follow the Save it
    // completes.
    castle->AdmitRecruits();
    Save();
    if (player->server)
        player->server->FlushSave();
}

Routine SettlementManager::AutoSave() {
    while (true) {
        co_await GameSeconds(autoSaveSeconds);
        Save();
    }
}

std::optional<SettlementStock> SettlementManager::Stock() const {
    if (!State)
        return {};
    return SettlementStock{State->woodStorage->currentWood, State->breadStorage->currentBread,
                           State->currentPopulation, IsFull()};
}

int64_t SettlementManager::GetTime(std::string_view text) {
    const DateTime now = The<Clock>().UtcNow();
    return DateTime::ParseIso(text, The<Clock>().utcOffset).value_or(now).ticks;
}

void SettlementManager::Show() {
    if (light)
        light->GetNode().SetActive(true);
    SetSettlementVolume(1);
    ShowPopulation();
}

void SettlementManager::Hide() {
    if (light)
        light->GetNode().SetActive(false);
    SetSettlementVolume(0);
}

void SettlementManager::MakeWayForPanel() const {
    if (wallsUpgrade)
        wallsUpgrade->MakeWay();
}

void SettlementManager::AddSettler(std::optional<Vec3> position) {
    if (!IsFull())
        EnterSettler(unitSpawner->GetNewcomer(position));
}

// State must exist here, since IsFull is also false without one. At 29 of 30 one more is let in,
// and the next is refused.
bool SettlementManager::EnterSettler(const Ref<CitizenController>& citizen) {
    if (IsFull())
        return false;
    ++State->currentPopulation;
    ShowPopulation();
    unitSpawner->Admit(citizen);
    citizen->SetWaypointLayer(WaypointLayer::world);
    return true;
}

void SettlementManager::RemoveSettler() {
    --State->currentPopulation;
    ShowPopulation();
}

void SettlementManager::RecruitWarrior() {
    if (State->currentPopulation < 0)
        return;
    // Both are references into the player's profile, so the counts change there; the castle's
    // warriorCount follows with SetWarriors.
    ++player->ArmySize();
    ++player->ArmySettlementHex();
    onRecruited.Raise();
}

void SettlementManager::SetWarriors() {
    // The player's count overrules the saved one: a record with 3 warriors shows 5 if the profile
    // says 5.
    State->castle->warriorCount = player->ArmySettlementHex();
    castle->SetState(State->castle);
}

bool SettlementManager::Pay(int gold) {
    // CanPay is also false without a player, which guards the lines below. A price equal to the
    // gold passes and leaves 0.
    if (!CanPay(gold))
        return false;
    player->SetGold(player->Gold() - gold);
    return true;
}

void SettlementManager::ShowPopulation() {
    if (counterPopulation && State)
        counterPopulation->AddValue(State->currentPopulation, maxPopulation, false);
}
