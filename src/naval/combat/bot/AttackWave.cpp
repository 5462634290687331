/*
 * Chooses, ship by ship, what an attack sends and where. The constructor fixes the lane, and
 * `ChooseKind` then considers gun ships, a repair boat and capture ships in that order, each
 * answer replacing the one before. `posSpawn` is the point from which coast and flanks are judged
 * and may move with each choice, while `launchX` is where the ship is to appear. `BattlePlayerAI`
 * therefore calls `ChooseKind` before it reads `LaunchX`.
 */
#include "naval/combat/bot/AttackWave.h"

#include "battle/troops/towers/RotateCannonTower.h"
#include "platform/Console.h"
#include "player/ShipKind.h"

namespace Tessaron {

namespace {

using namespace ShipKind;

constexpr float halfLane = 1.5f, heightOfLane = 5, nearLength = 15, wholeLength = 20;

} // namespace

AttackWave::AttackWave(Ref<BattlePlayer> side, const Temperament& habits, float x)
    : player(side), lookout(std::move(side)), habits(habits), beach(lookout.Beach()),
      posSpawn(x, beach.center.y, beach.center.z) {
    // Must come before the bounds are built, since they are centred on the point that it may move.
    DodgeTower();
    launchX = posSpawn.x;
    way = {posSpawn, {halfLane, heightOfLane, wholeLength}};
    nearWay = {posSpawn, {halfLane, heightOfLane, nearLength}};
    // The flanks reach from 0.8 to 2.2 on either side of the lane's middle, so they overlap its
    // outer part, which ends at 1.5.
    leftFlank = {posSpawn + Math::right * halfLane, {0.7f, heightOfLane, wholeLength}};
    rightFlank = {posSpawn - Math::right * halfLane, leftFlank.extents};
}

void AttackWave::DodgeTower() {
    const Bounds course{posSpawn, {1, heightOfLane, wholeLength}};
    const auto towers = ViewBattlefield::Towers();
    const auto* tower =
        FindIf(towers, [&](const auto& each) { return course.Contains(each->Transform()->Position()); });
    if (!tower)
        return;
    // Half the tower, half the course and a small gap: a tower reaching 2 to each side gives 2 + 1
    // + 0.1 = 3.1.
    const float clearance = (*tower)->WalkSize().extents.x + course.extents.x + 0.1f;
    for (const float shift : {clearance, -clearance})
        if (const Vec3 beside{(*tower)->Transform()->Position().x + shift, posSpawn.y, posSpawn.z};
            beach.Contains(beside)) {
            posSpawn = beside;
            return;
        }
    Console::Error("Problem with logic towerOnWay");
}

void AttackWave::StepAside(const Ref<IShip>& ship, float there, float back) {
    posSpawn.x = Lookout::PlaceOf(ship).x + there;
    if (!beach.Contains(posSpawn))
        posSpawn.x = Lookout::PlaceOf(ship).x + back;
}

std::optional<std::string> AttackWave::ChooseKind() {
    constexpr float berthOfLinkor = 3;
    chosen.reset();
    // The bounds stay put, so a linkor that was avoided can be found again at the next choice. The
    // point is then set anew from the ship's place and does not drift further each time.
    if (const auto enemy = lookout.EnemyIn(nearWay, {linkor}))
        StepAside(enemy, berthOfLinkor, -berthOfLinkor);
    if (habits.SendsGunShips())
        ChooseGunShip();
    ChooseRepairBoat();
    if (habits.SendsCaptureShips())
        ChooseCaptureShip();
    return chosen;
}

// Asks for a share of the price only: at a cost of 100 and a `waitCost` of 0.5, anything above 50
// will do. `BattlePlayerAI::WaitForPrice` waits for the rest.
bool AttackWave::IsWorthWaitingFor(const char* kind, const BaseConditionBot& condition) const {
    return player->isHaveShip(kind) && player->People->Amount() > player->CostShip(kind) * condition.waitCost;
}

// With a negative `beyond` the distance does not matter, as none is below 0.
bool AttackWave::IsFlanked(float beyond) const {
    return std::ranges::any_of(lookout.Enemies(), [&](const auto& ship) {
        const Vec3 at = Lookout::PlaceOf(ship);
        return Lookout::IsOneOf(ship, {frig, shun, pyro}) &&
               (leftFlank.Contains(at) || rightFlank.Contains(at)) && std::abs(at.z - posSpawn.z) > beyond;
    });
}

void AttackWave::ChooseGunShip() {
    const bool cannonOnWay = lookout.EnemyCannonIn(way);
    const auto fits = [&](const char* kind, const AttackShipConditionBot& condition) {
        return (cannonOnWay || condition.ignoreColonyCannonOnWay) &&
               IsWorthWaitingFor(kind, condition.baseData);
    };
    const auto enemyLinkor = lookout.EnemyIn(nearWay, {linkor}), enemyRam = lookout.EnemyIn(way, {ram});
    const auto sendOutOfHarmsWay = [&](const char* kind) {
        chosen = kind;
        // A ram goes before a linkor as the danger to avoid. The shifts are those of the frig, for
        // a mortar too.
        if (const auto danger = enemyRam ? enemyRam : enemyLinkor) {
            const Vec2 shifts = habits.frigCondition.baseData.offsetRespawn;
            StepAside(danger, shifts.y, shifts.x);
            launchX = posSpawn.x;
        }
    };

    if (fits(frig, habits.frigCondition))
        sendOutOfHarmsWay(frig);
    if (fits(linkor, habits.linkorCondition) && !IsFlanked(3))
        chosen = linkor;
    if (fits(mortar, habits.linkorCondition) && !lookout.OwnInLane(posSpawn.x, 2, {mortar}))
        sendOutOfHarmsWay(mortar);
    if (fits(ram, habits.ramCondition) && !enemyLinkor)
        chosen = ram;
}

void AttackWave::ChooseRepairBoat() {
    if (!IsWorthWaitingFor(remtoksmall, habits.repaierCondition.baseData))
        return;
    auto boats = lookout.Own();
    std::erase_if(boats, [](const auto& ship) { return ship->Kind() != remtoksmall; });
    // With no repair boat out, the first ship listed is taken. Otherwise some boat must be more
    // than 2 away from it in x, and the place must allow the spawn.
    for (const auto& ship : lookout.CountShipForRepair(3, 2.2f, habits.repaierCondition.countEnemy)) {
        const Vec3 at = Lookout::PlaceOf(ship);
        const auto elsewhere = [&](const auto& boat) {
            return std::abs(Lookout::PlaceOf(boat).x - at.x) > 2;
        };
        if (boats.empty() ||
            (std::ranges::any_of(boats, elsewhere) && player->IsCanSpawnShipThePlace(at, remtoksmall))) {
            chosen = remtoksmall;
            launchX = at.x;
            return;
        }
    }
}

Lookout::EmptyZone AttackWave::EmptyCoast(float halfWidth) const {
    const Vec3 lane{halfWidth, heightOfLane, nearLength};
    const auto left = lookout.FindEmptyZoneForAttack(posSpawn, -Math::right, lane);
    return left.isEmpty ? left : lookout.FindEmptyZoneForAttack(posSpawn, Math::right, lane);
}

void AttackWave::ChooseCaptureShip() {
    const auto consider = [&](const char* kind, const CapturerShipConditionBot& condition, float halfWidth) {
        if (!IsWorthWaitingFor(kind, condition.baseData))
            return;
        // Kind and place are set together, so a later kind also brings the place found for its own
        // width.
        if (const auto coast = EmptyCoast(halfWidth); coast.isEmpty || condition.ignoreEmptyAreaForAttack) {
            chosen = kind;
            launchX = coast.found.x;
        }
    };
    constexpr float halfNarrowLane = 1.4f;
    consider(occupier, habits.occupierCondition, halfLane);
    consider(ironclad, habits.occupierCondition, halfLane);
    consider(corvette, habits.occupierCondition, halfNarrowLane);
    consider(shun, habits.shunCondition, halfNarrowLane);
}

} // namespace Tessaron
