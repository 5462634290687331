/*
 * Lays out two stretches of the island chain and plays the fights between the player's island and
 * the next one. The constructor numbers the points; then the player, the enemies and the camera
 * must be created in that order, before any fight. Attack, Win and Fail only give orders to the
 * islands and the camera, whose processes carry them out over the following frames. The player's
 * point is `currentNumber`, and the target is always one higher.
 */
#include "naval/meta/map/GlobalMap.h"

#include "engine/core/Find.h"
#include "engine/physics/Physics.h"
#include "foundation/sound/SoundPlayer.h"

namespace Tessaron {
namespace {

constexpr float fieldOfViewInFight = 45, fieldOfViewAtRest = 80;
// Short of the default lunge of 0.7: with the target 100 away, the marker stands at 60 and the
// island stops at 70.
constexpr float markerShareOfWay = 0.6f;
constexpr Vec3 mapGravity{0, -9.81f, 0};

} // namespace

GlobalMap::GlobalMap(GlobalMapData given, int currentPlayerPointNumber)
    : data(std::move(given)), currentNumber(currentPlayerPointNumber), world(Instantiate(data.sea)),
      oldGravity(std::exchange(The<Physics>().gravity, mapGravity)) {
    const Location* first = &*data.locations;
    int lastNumber = 0;
    // For point 6 and stretches of 4 points, the first is skipped and the second holds 5 to 8.
    // Point 4 still belongs to the first, hence the strict comparison. Each count must be above
    // zero, or the last stretch, which follows itself, would keep the loop going forever.
    while (lastNumber + first->countPoint < currentNumber) {
        lastNumber += first->countPoint;
        first = &first->Following();
    }
    const Vec3 origin = first->GetNode().LocalPosition();
    LayOut(*first, origin, lastNumber);
    LayOut(first->Following(), origin + Math::forward * first->zone->LocalScale().z, lastNumber);

    renderAttack = Instantiate(data.attackPrefab, world)->Get<MapAttackSettings>();
    renderAttack->GetNode().SetActive(false);
}

GlobalMap::~GlobalMap() {
    The<Physics>().gravity = oldGravity;
}

// Numbers run on through `lastNumber` from one call to the next, in the order in which the points
// are found in the copy.
void GlobalMap::LayOut(const Location& location, Vec3 position, int& lastNumber) {
    const auto copy = Instantiate(location.GetNode(), position, Math::noTurn, world);
    for (const auto& point : copy->GetAllInChildren<PointData>()) {
        point->number = ++lastNumber;
        points.push_back(point);
    }
}

void GlobalMap::CreatePlayerIsland(int currentMyIsland) {
    player = Make<PlayerIsland>(data, GetPoint(currentMyIsland), world);
}

void GlobalMap::CreateIslandsEnemy(int currentMyIsland) {
    for (const auto& point : points)
        if (point->number > currentMyIsland)
            enemyOfPoint[point->number] = enemies.emplace_back(Make<EnemyIsland>(data, *point, world));
}

// Needs the player's island for its place, and the enemies for something to look at.
void GlobalMap::CreateCamera(int currentMyIsland) {
    camera = Make<CameraRig>(data.camera, player->Position(), data.moveisland, world);
    LookAtIsland(currentMyIsland + 1);
}

Vec3 GlobalMap::GetPoint(int number) const {
    if (const auto* point = FindIf(points, [&](const auto& each) { return each->number == number; }))
        return (*point)->GetNode().Position();
    throw Absent("the island map has no point " + std::to_string(number));
}

Ref<EnemyIsland> GlobalMap::Get(int number) const {
    const auto found = enemyOfPoint.find(number);
    return found == enemyOfPoint.end() ? nullptr : found->second;
}

void GlobalMap::Attack() {
    const auto target = Get(currentNumber + 1);
    if (!target)
        return;
    camera->ZoomTo(fieldOfViewInFight);
    player->LungeAt(target->Root());
    Node& marker = renderAttack->GetNode();
    marker.SetActive(true);
    marker.SetPosition(Math::Lerp(player->Position(), target->Position(), markerShareOfWay));
    marker.LookAt(target->Position());
}

void GlobalMap::Win() {
    const auto beaten = Get(currentNumber + 1);
    if (!beaten)
        return;
    // `beaten` is fetched before this step, since afterwards the same lookup would give the island
    // behind it.
    ++currentNumber;
    EndFightAt(GetPoint(currentNumber));
    camera->GlideTo(GetPoint(currentNumber));
    beaten->Defeat();
    LookAtIsland(currentNumber + 1);
    SoundPlayer::PlaySound("battle_win_globalmap");
}

void GlobalMap::Fail() {
    EndFightAt(GetPoint(currentNumber));
}

void GlobalMap::LookAtIsland(int number) {
    const auto island = Get(number);
    // Past the last island there is nothing to look at, and null makes the camera let go.
    camera->Follow(island ? island->Root() : nullptr);
}

void GlobalMap::EndFightAt(Vec3 point) {
    camera->ZoomTo(fieldOfViewAtRest);
    player->SailTo(point);
    renderAttack->GetNode().SetActive(false);
}

} // namespace Tessaron
