/*
 * Finds the battle scene's named zones once, when a view is constructed, and answers questions
 * about units by searching the object registry afresh on every call. Those static queries need no
 * view and hold no list that could go stale. Occupancy tests the boxes of troops first, then the
 * ground kept for absent ones.
 */
#include "battle/sides/ViewBattlefield.h"

#include "battle/sides/buildings/Building.h"
#include "battle/troops/towers/RotateCannonTower.h"
#include "engine/core/Strings.h"
#include "engine/scene/Scene.h"
#include "foundation/registry/ObjectCollect.h"

namespace {

constexpr int lanes = 4;

Ref<Node> Zone(const std::string& name) {
    return The<Scene>().Find(name + "(Special)");
}

std::vector<Ref<Node>> PlacesOf(int player) {
    std::vector<Ref<Node>> places;
    // Lanes count from 1 in the node names: lane 3 of player 2 is "Place3Player2(Special)" and
    // sits at index 2. A missing place still takes its slot, as null.
    for (int lane = 1; lane <= lanes; ++lane)
        places.push_back(Zone(Strings::Format("Place{0}Player{1}", lane, player)));
    return places;
}

// Being registered as an ITroop is not enough; the tag decides which units count as troops here.
bool IsTroop(const ITroop& unit) {
    return unit.Tags().contains("troop");
}

} // namespace

ViewBattlefield::ViewBattlefield()
    : FieldSide2(Zone("FieldZone2")), FieldSide1(Zone("FieldZone1")), BeachSide1(Zone("SpawnZonePlayer1")),
      BeachSide2(Zone("SpawnZonePlayer2")), PlacesSpawnZone1(PlacesOf(1)), PlacesSpawnZone2(PlacesOf(2)) {}

std::vector<Ref<ITroop>> ViewBattlefield::Troops() {
    return ObjectCollect::Gets<ITroop>(IsTroop);
}

std::vector<Ref<ITroop>> ViewBattlefield::Troops(Side side) {
    return ObjectCollect::Gets<ITroop>(
        [side](const ITroop& troop) { return IsTroop(troop) && troop.GetSide() == side; });
}

std::vector<Ref<Building>> ViewBattlefield::Buildings(Side side) {
    return ObjectCollect::Gets<Building>(
        [side](const Building& building) { return building.Team.Side.Get() == side; });
}

std::vector<Ref<RotateCannonTower>> ViewBattlefield::Towers() {
    return ObjectCollect::Gets<RotateCannonTower>();
}

bool ViewBattlefield::IsOccupied(const Bounds& box) {
    return ObjectCollect::Get<ITroop>(
               [&](const ITroop& troop) { return troop.WalkSize().Intersects(box) && IsTroop(troop); }) ||
           IsKept(box);
}

bool ViewBattlefield::IsKept(const Bounds& box) {
    return static_cast<bool>(
        ObjectCollect::Get<KeptGround>([&](const KeptGround& kept) { return kept.box.Intersects(box); }));
}

std::vector<Vec3> ViewBattlefield::PositionsOf(const std::vector<Ref<Node>>& nodes) {
    std::vector<Vec3> positions;
    // Skipped nodes leave no gap, so an index here need not match one in the given list.
    for (const auto& node : nodes)
        if (node)
            positions.push_back(node->Position());
    return positions;
}
