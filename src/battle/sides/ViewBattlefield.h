#pragma once

#include "battle/troops/ITroop.h"
#include "engine/scene/Node.h"

class Building;
class RotateCannonTower;

/// Where a squad or a ship stands that is switched off for a while: registered, it keeps others from landing
/// there.
struct KeptGround : Tracked {
    Bounds box;
    explicit KeptGround(const Bounds& box) : box(box) {}
};

/// The named zones of the battle's scene, and what stands on the field. A zone or place that the scene lacks
/// is null.
class ViewBattlefield {
public:
    Ref<Node> FieldSide2, FieldSide1;
    /// The spawn zones.
    Ref<Node> BeachSide1, BeachSide2;
    /// Where troops appear, one place in each of the four lanes.
    std::vector<Ref<Node>> PlacesSpawnZone1, PlacesSpawnZone2;

    ViewBattlefield();

    static std::vector<Ref<ITroop>> Troops();
    static std::vector<Ref<ITroop>> Troops(Side side);
    /// The buildings that the side holds now.
    static std::vector<Ref<Building>> Buildings(Side side);
    static std::vector<Ref<RotateCannonTower>> Towers();
    /// Whether a troop of any side, or the ground kept for one, so much as touches the box.
    static bool IsOccupied(const Bounds& box);
    /// Only the ground that is kept for a unit.
    static bool IsKept(const Bounds& box);
    /// Where those nodes are; the ones that are gone are left out.
    static std::vector<Vec3> PositionsOf(const std::vector<Ref<Node>>& nodes);
};
