/*
 * Lends out citizens and warriors and makes a new one only when none is parked. A citizen is
 * parked when his node is off, a warrior when VisibleState is false. GetNewcomer takes a parked
 * citizen out of the pool, and only Admit puts him in, so whoever calls GetNewcomer directly has
 * to admit him later or he is missing from every list and count here. Returned citizens and
 * warriors stay in their pools and are reset before they are parked.
 */
#include "settlement/people/UnitSpawner.h"

#include "engine/animation/ClipPlayer.h"
#include "engine/core/Random.h"
#include "engine/navigation/NavSurface.h"
#include "engine/scene/Templates.h"
#include "engine/time/Waits.h"
#include "screens/notices/FloatingNotifyPool.h"
#include "settlement/people/CitizenController.h"
#include "settlement/people/WarriorController.h"

namespace {

struct NewestUnitSpawner : Ref<UnitSpawner> {};

/// A saved place that lies farther than this from all walkable ground is not in the village.
constexpr float placeReach = 3;

bool IsParked(const Ref<CitizenController>& citizen) {
    return !citizen->GetNode().ActiveSelf();
}

Vec3 OnWalkableGround(Vec3 position, Vec3 otherwise) {
    const auto spot = NavSurface::Nearest(position, placeReach);
    return spot ? spot->point : otherwise;
}

} // namespace

COMPONENT(UnitSpawner, citizenTemplate, warriorTemplate, gateAnim, spawnArea, dismissNotifyPool)

Ref<UnitSpawner> UnitSpawner::Instance() {
    return The<NewestUnitSpawner>();
}

void UnitSpawner::Awake() {
    The<NewestUnitSpawner>() = {this};
}

std::vector<Ref<CitizenController>> UnitSpawner::FreeCitizens() const {
    auto free = citizenPool;
    std::erase_if(free, [](const auto& one) { return IsParked(one) || !one->isFree() || one->isRecruiting; });
    return free;
}

int UnitSpawner::CountActiveCitizens() const {
    return static_cast<int>(std::ssize(citizenPool) - std::ranges::count_if(citizenPool, IsParked));
}

Ref<CitizenController> UnitSpawner::GetCitizenFromPool(std::optional<Vec3> position) {
    const auto citizen = GetNewcomer(position);
    Admit(citizen);
    return citizen;
}

Ref<CitizenController> UnitSpawner::GetNewcomer(std::optional<Vec3> position) {
    if (!position) {
        const float x = The<Random>().Range(-0.3f, 0.3f), z = The<Random>().Range(-0.5f, 0.5f);
        position = spawnArea->Position() + Vec3(x, 0, z);
    }
    Ref<CitizenController> citizen;
    if (const auto parked = std::ranges::find_if(citizenPool, IsParked); parked != citizenPool.end()) {
        citizen = *parked;
        // Taking him out keeps Admit from listing him twice, and a second call from handing out
        // the same citizen.
        citizenPool.erase(parked);
    } else {
        citizen = Instantiate(citizenTemplate, GetNode())->Get<CitizenController>();
        if (!citizen->floatingNotifyPool)
            citizen->floatingNotifyPool = dismissNotifyPool;
    }
    Node& node = citizen->GetNode();
    // A place within 3 of walkable ground is moved onto it, and one farther away is replaced by
    // the spawn area. This happens before the node is switched on, so a reused citizen does not
    // start at his old spot.
    node.SetPosition(OnWalkableGround(*position, spawnArea->Position()));
    node.SetRotation(Math::noTurn);
    node.SetActive(true);
    // Without this, a reused citizen would still carry the route and the stop number of his former
    // life.
    citizen->currentWaypointLayer = WaypointLayer::world;
    citizen->waypointNumber = 0;
    return citizen;
}

void UnitSpawner::Admit(const Ref<CitizenController>& newcomer) {
    citizenPool.push_back(newcomer);
}

Ref<CitizenController> UnitSpawner::GetActiveCitizen() {
    // Shuffles the pool itself, from the back: with three citizens, index 2 is swapped with one of
    // 0 to 2, then index 1 with 0 or 1. The order of Citizens() changes, so this must not be
    // called while looping over that list.
    for (int left = static_cast<int>(citizenPool.size()); left > 1; --left)
        std::swap(citizenPool[static_cast<size_t>(left - 1)],
                  citizenPool[static_cast<size_t>(The<Random>().Range(0, left))]);
    if (const auto free = FreeCitizens(); !free.empty())
        return free.front();
    // With nobody free, one who has a job will do, except those being recruited and those working
    // on a wall.
    for (const auto& citizen : citizenPool)
        if (!IsParked(citizen) && !citizen->isRecruiting &&
            !WaypointLayer::IsWall(citizen->currentWaypointLayer))
            return citizen;
    return {};
}

void UnitSpawner::ReturnCitizen(CitizenController& citizen) {
    citizen.ResetCitizen();
    citizen.GetNode().SetActive(false);
}

Ref<Settlement::WarriorController> UnitSpawner::SpawnWarrior(Vec3 position) {
    const auto parked = std::ranges::find_if(warriorPool, [](const auto& one) { return !one->VisibleState; });
    const auto warrior =
        parked != warriorPool.end()
            ? *parked
            : warriorPool.emplace_back(
                  Instantiate(warriorTemplate, GetNode())->Get<Settlement::WarriorController>());
    warrior->VisibleState = true;
    // Unlike a citizen, a warrior with no walkable ground nearby is put exactly where he was asked
    // for.
    warrior->GetNode().SetPosition(OnWalkableGround(position, position));
    warrior->GetNode().SetActive(true);
    return warrior;
}

void UnitSpawner::ReturnWarrior(Settlement::WarriorController& warrior) {
    warrior.ResetWarrior();
    warrior.GetNode().SetActive(false);
    // From here on SpawnWarrior may hand him out again, so the reset has to be done by now.
    warrior.VisibleState = false;
}

void UnitSpawner::OpenGate(float timeDuration) {
    openGate = StartTask(HoldGateOpen(timeDuration));
}

Routine UnitSpawner::HoldGateOpen(float seconds) {
    // The opening clip starts after this short delay, and the closing clip `seconds` later: for 5
    // seconds, at 0.1 and 5.1.
    co_await GameSeconds(0.1);
    if (gateAnim)
        gateAnim->Play("gateOpen");
    co_await GameSeconds(seconds);
    if (gateAnim)
        gateAnim->Play("gateClose");
}
