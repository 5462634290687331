/*
 * Answers the bot's questions about the sea by filtering the ships, towers and cannons that the
 * battlefield lists at the moment of the call; nothing is remembered between calls. One group of
 * methods finds enemies that are unopposed or sail in a crowd, another finds places on the beach
 * and lanes to launch into. Own and enemy lists follow the player's side, while the static methods
 * look at both sides or are told one. Limits are strict, so a ship exactly at a given distance is
 * outside it.
 */
#include "naval/combat/bot/Lookout.h"

#include "battle/sides/buildings/Building.h"
#include "battle/troops/towers/RotateCannonTower.h"
#include "engine/core/Random.h"
#include "engine/physics/Collider.h"
#include "foundation/info/GameInfo.h"
#include "naval/ships/bar/LaunchPlaces.h"
#include "naval/weapons/cannons/ColonyCannon.h"
#include "player/ShipKind.h"

namespace Tessaron {

namespace {

using namespace ShipKind;

// How far to the side a ship still covers its lane. The wide reach is for boarding, frig and pyro,
// the narrow one for kamikaze, ram and linkor, which must be almost straight ahead of the enemy.
constexpr float reachOfBroadside = 2.05f, reachOfBow = 0.3f;

// The zone must carry a collider, as the result is used unchecked.
Bounds BoundsOf(const Ref<Node>& zone) {
    return zone->Get<Collider>()->WorldBounds();
}

bool Counts(const Ref<IShip>& ship, Lookout::Kinds kinds) {
    return kinds.size() == 0 || Lookout::IsOneOf(ship, kinds);
}

template <class Test> int CountOf(const Lookout::ShipList& ships, Test test) {
    return static_cast<int>(std::ranges::count_if(ships, test));
}

} // namespace

Bounds Lookout::Beach() const {
    return BoundsOf(player->GetMyBeach());
}

bool Lookout::IsOnField(std::string_view ownKind) const {
    return std::ranges::any_of(Own(), [&](const auto& ship) { return ship->Kind() == ownKind; });
}

// Only x is compared, so a ship counts however far up or down the lane it is.
bool Lookout::OwnInLane(float x, float reach, Kinds kinds) const {
    return std::ranges::any_of(Own(), [&](const auto& ship) {
        return Counts(ship, kinds) && std::abs(PlaceOf(ship).x - x) < reach;
    });
}

int Lookout::OwnNear(Vec3 point, float distance, Kinds kinds) const {
    return CountOf(Own(), [&](const auto& ship) {
        return Counts(ship, kinds) && glm::distance(PlaceOf(ship), point) < distance;
    });
}

// An empty list of kinds matches nothing here, unlike in OwnInLane and OwnNear. The ship returned
// is the first in the list, not the nearest.
Ref<IShip> Lookout::EnemyIn(const Bounds& box, Kinds kinds) const {
    for (const auto& ship : Enemies())
        if (IsOneOf(ship, kinds) && box.Contains(PlaceOf(ship)))
            return ship;
    return {};
}

bool Lookout::EnemyCannonIn(const Bounds& box) const {
    return std::ranges::any_of(
        ViewBattlefield::ColonyCannons(Opponent(player->Side)),
        [&](const auto& cannon) { return box.Contains(cannon->Transform()->Position()); });
}

Lookout::ShipList Lookout::ShipDangerousMyBeach() const {
    constexpr float beyondTheZone = 1.2f;
    Bounds half = BoundsOf(player->Side == Side::First ? player->View.FieldSide1 : player->View.FieldSide2);
    // The box grows about its centre, so a half size of 5 becomes 6 and reaches one unit further
    // at both ends.
    half.extents.z *= beyondTheZone;

    auto threats = Enemies();
    std::erase_if(threats, [&](const auto& ship) {
        const Vec3 at = PlaceOf(ship);
        return !half.Contains(at) || OwnInLane(at.x, reachOfBroadside, {boarding, frig, pyro}) ||
               OwnInLane(at.x, reachOfBow, {kamikaze, ram, linkor});
    });
    return threats;
}

Lookout::ShipList Lookout::MortarDangerousMyBeach() const {
    const Bounds first = BoundsOf(player->View.FieldSide1), second = BoundsOf(player->View.FieldSide2);
    // Joins both halves into one box, which fits when they are equally long: centres at -5 and 5
    // with half sizes of 5 give a centre of 0 and a half size of 10. The width comes from the
    // first half alone.
    const Bounds field{(first.center + second.center) / 2.f,
                       first.extents + Math::forward * second.extents.z};

    auto mortars = Enemies();
    // Here an own ship of any kind within the wide reach is enough to drop the mortar from the
    // list.
    std::erase_if(mortars, [&](const auto& ship) {
        return ship->Kind() != mortar || !field.Contains(PlaceOf(ship)) ||
               OwnInLane(PlaceOf(ship).x, reachOfBroadside);
    });
    return mortars;
}

int Lookout::EnemiesAround(const Ref<IShip>& ship, float distance) const {
    return CountOf(Enemies(), [&](const auto& other) {
        return other != ship && glm::distance(PlaceOf(other), PlaceOf(ship)) < distance;
    });
}

Ref<IShip> Lookout::GetShipForBombing(const Ref<IShip>& ship) const {
    return EnemiesAround(ship, 2.7f) > 1 && !OwnInLane(PlaceOf(ship).x, 2.2f) ? ship : nullptr;
}

Ref<IShip> Lookout::GetShipForBombing() const {
    // The first crowd found decides: if an own ship faces it, the result is null and no later
    // crowd is looked at.
    for (const auto& ship : Enemies())
        if (EnemiesAround(ship, 3) > 2)
            return OwnInLane(PlaceOf(ship).x, 2) ? nullptr : ship;
    return {};
}

std::optional<Vec3> Lookout::FindFreePositionForRespawn(Vec3 wanted, Vec3 size) const {
    return LaunchPlaces::FindFreePositionForRespawn(wanted, Beach(), size);
}

std::optional<Vec3> Lookout::PositionForRespawn(const Ref<IShip>& enemy, float offsetX, Vec3 size) const {
    // Only the enemy's x is used; height and depth come from the beach, where the ship has to
    // start.
    const Vec3 beach = player->GetMyBeach()->Position();
    return FindFreePositionForRespawn({PlaceOf(enemy).x - offsetX, beach.y, beach.z}, size);
}

// Ships of both sides block the point, either by their walking space or by having their centre
// within 0.6 of it in x and 1 in the other directions.
bool Lookout::IsFreePositionForRespawn(Vec3 point) {
    const Bounds around{point, {0.6f, 1, 1}};
    return std::ranges::none_of(ViewBattlefield::Ships(), [&](const auto& ship) {
        return ship->WalkSize().Contains(point) || around.Contains(PlaceOf(ship));
    });
}

Lookout::EmptyZone Lookout::FindEmptyZoneForAttack(Vec3 start, Vec3 step, Vec3 laneExtents) const {
    constexpr float shareOfLanePerStep = 0.15f;
    const Bounds beach = Beach();
    const auto ships = ViewBattlefield::Ships();
    const auto towers = ViewBattlefield::Towers();

    Vec3 point = start;
    // The step must lead along the beach and not be zero, since leaving the beach is what ends a
    // search without success. With a lane half 1 wide and a step of length 1, it moves 0.3 at a
    // time, so neighbouring lanes overlap and narrow gaps are not jumped over.
    for (; beach.Contains(point); point += step * (2 * laneExtents.x * shareOfLanePerStep)) {
        const Bounds lane{point, laneExtents}, inner{point, laneExtents / 2.f};
        const bool guarded = EnemyCannonIn(lane);
        // On an empty sea it does not look any further, even where a cannon stands.
        if (ships.empty() && towers.empty())
            return {point, !guarded};
        const auto shipInTheWay = [&](const auto& ship) {
            return (ship->GetSide() == player->Side ? inner : lane).Contains(PlaceOf(ship));
        };
        const auto towerInTheWay = [&](const auto& tower) {
            return lane.Contains(tower->Transform()->Position());
        };
        if (!guarded && std::ranges::none_of(ships, shipInTheWay) &&
            std::ranges::none_of(towers, towerInTheWay))
            return {point, true};
    }
    // Here the point has already left the beach, so callers need to look at isEmpty before they
    // launch at it.
    return {point, false};
}

Lookout::ShipList Lookout::CountShipForRepair(float distanceZ, float distanceX, int count) const {
    const auto own = Own();
    const float beachZ = player->GetMyBeach()->Position().z;
    // The boats are counted in the full list, because the one being filtered has its elements
    // moved about while the test runs.
    auto needy = own;
    std::erase_if(needy, [&](const auto& ship) {
        const Vec3 at = PlaceOf(ship);
        const auto mendsIt = [&](const auto& boat) {
            return boat->Kind() == remtoksmall && std::abs(PlaceOf(boat).x - at.x) < distanceX;
        };
        // A count of 0 drops a ship as soon as one boat is in its lane; with 1, it takes a second
        // boat.
        return ship->Kind() == remtoksmall || std::abs(at.z - beachZ) >= distanceZ ||
               CountOf(own, mendsIt) > count;
    });
    return needy;
}

bool Lookout::IsZoneTower(Vec3 point) {
    constexpr float reach = 5.5f, aimedAt = 30, sweptSoon = 55;
    return std::ranges::any_of(ViewBattlefield::Towers(), [&](const auto& tower) {
        const Vec3 facing = tower->Transform()->Forward(), away = point - tower->Transform()->Position();
        const float angle = Math::Angle(facing, away), turn = tower->IsClockDirRotate() ? 1 : -1;
        // The three cases are aimed at, about to be swept, and on the side that the tower faces
        // while it turns back towards positive z. Clockwise at 10 degrees, a point 4 to the right
        // and 3 ahead is 5 away and 43 degrees off: too wide to be aimed at, but within the 55
        // that are swept soon.
        return glm::length(away) < reach &&
               ((angle < aimedAt && facing.z > 0) || (angle < sweptSoon && facing.x * turn > 0) ||
                (facing.x * turn < 0 && away.x * turn < 0));
    });
}

float Lookout::FindXOffsetTower(const std::vector<Bounds>& towers, const Bounds& zone,
                                const std::vector<std::string>& kinds) {
    auto& random = The<Random>();
    // This is the shared generator, so the seed of the game fixes the draw below and also what
    // other users draw afterwards.
    random.Reseed(GameInfo::SeedInt());
    const auto taken = [&](float x) {
        return std::ranges::any_of(
            towers, [&](const Bounds& box) { return box.Contains({x, zone.center.y, zone.center.z}); });
    };
    const float high = zone.Max().x - 2, low = zone.Min().x + 2;
    // In a zone from -5 to 5 this tries 3, then -3, and settles for 0 without testing it when both
    // are taken.
    float x = !taken(high) ? high : taken(low) ? zone.center.x : low;
    if (Holds(kinds, "Avio") && !towers.empty()) {
        const int width = Math::CeilToInt(towers.front().extents.x);
        x = zone.center.x - static_cast<float>(random.Range(2 - width, width - 2));
    }
    // In a zone less than 2 wide, the margins above would put x outside it.
    return std::clamp(x, zone.Min().x, zone.Max().x);
}

bool Lookout::IsBuilding(const Tracked& object, Side side) {
    // An object of another type gives null and so counts as no building; one without health left
    // does not count either.
    const auto* building = As<Building>(&object);
    return building && building->BaseSide == side && building->Health.Amount.Get() > 0;
}

bool Lookout::IsCannon(const Tracked& object, Side side) {
    const auto* cannon = As<ColonyCannon>(&object);
    return cannon && cannon->GetSide() == side && cannon->Health.Amount.Get() > 0;
}

} // namespace Tessaron
