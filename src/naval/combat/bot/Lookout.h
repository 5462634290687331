#pragma once

#include "naval/combat/player/BattlePlayer.h"
#include <initializer_list>

namespace Tessaron {

/// What a side sees of the sea, as far as a bot goes by it. Every answer is of this moment.
class Lookout {
public:
    using ShipList = std::vector<Ref<IShip>>;
    using Kinds = std::initializer_list<std::string_view>;

    /// Where a search along the beach has ended, and whether the coast across from there is empty.
    struct EmptyZone {
        Vec3 found;
        bool isEmpty;
    };

    explicit Lookout(Ref<BattlePlayer> player) : player(std::move(player)) {}

    static Vec3 PlaceOf(const Ref<IShip>& ship) { return ship->Transform()->Position(); }
    static bool Lives(const Ref<IShip>& ship) { return ship && !ship->IsDie(); }
    static bool IsOneOf(const Ref<IShip>& ship, Kinds kinds) { return Holds(kinds, ship->Kind()); }

    ShipList Own() const { return ViewBattlefield::Ships(player->Side); }
    ShipList Enemies() const { return ViewBattlefield::Ships(Opponent(player->Side)); }
    Bounds Beach() const;
    bool IsOnField(std::string_view ownKind) const;
    /// Whether an own ship is less than `reach` to the side of `x`; without kinds, any counts.
    bool OwnInLane(float x, float reach, Kinds kinds = {}) const;
    int OwnNear(Vec3 point, float distance, Kinds kinds = {}) const;
    Ref<IShip> EnemyIn(const Bounds& box, Kinds kinds) const;
    bool EnemyCannonIn(const Bounds& box) const;

    // Threats.
    /// The enemies in the own half that no ship meets which could stop them.
    ShipList ShipDangerousMyBeach() const;
    ShipList MortarDangerousMyBeach() const;
    /// The ship itself, if it sails in a crowd that no own ship faces.
    Ref<IShip> GetShipForBombing(const Ref<IShip>& ship) const;
    /// The first enemy in a larger crowd, if no own ship faces it.
    Ref<IShip> GetShipForBombing() const;

    // Places to launch at.
    /// The point of the beach nearest to the wanted one where a box of that size touches no ship.
    std::optional<Vec3> FindFreePositionForRespawn(Vec3 wanted, Vec3 size) const;
    /// The same for the point that lies `offsetX` to the left of the enemy.
    std::optional<Vec3> PositionForRespawn(const Ref<IShip>& enemy, float offsetX, Vec3 size) const;
    static bool IsFreePositionForRespawn(Vec3 point);
    /// Steps along the beach until a lane of those half sizes holds no cannon, tower or enemy, and no friend
    /// in its inner half.
    EmptyZone FindEmptyZoneForAttack(Vec3 start, Vec3 step, Vec3 laneExtents) const;
    /// The own ships near the beach that have no more than `count` repair boats in their lane.
    ShipList CountShipForRepair(float distanceZ, float distanceX, int count) const;
    /// Whether a tower aims at the point, or is about to sweep over it.
    static bool IsZoneTower(Vec3 point);
    /// An x in the zone that keeps clear of the towers' boxes.
    static float FindXOffsetTower(const std::vector<Bounds>& towers, const Bounds& zone,
                                  const std::vector<std::string>& kinds);

    static bool IsBuilding(const Tracked& object, Side side);
    static bool IsCannon(const Tracked& object, Side side);

private:
    int EnemiesAround(const Ref<IShip>& ship, float distance) const;

    Ref<BattlePlayer> player;
};

} // namespace Tessaron
