/*
 * Answers what is in play by asking `ObjectCollect` anew on each call. The lists are snapshots: a
 * ship that registers or changes sides later does not alter one already handed out.
 */
#include "naval/ships/ViewBattlefield.h"

#include "battle/mode/pickups/BattleBonus.h"
#include "engine/scene/Scene.h"
#include "foundation/registry/ObjectCollect.h"
#include "naval/weapons/cannons/ColonyCannon.h"

namespace Tessaron {

// The zone is looked up once, by its exact node name, so the scene must hold it before this is
// built.
ViewBattlefield::ViewBattlefield() : CenterZone(The<Scene>().Find("CenterZone(Special)")) {}

std::vector<Ref<IShip>> ViewBattlefield::Ships() {
    return ObjectCollect::Gets<IShip>();
}

std::vector<Ref<IShip>> ViewBattlefield::Ships(Side side) {
    return ObjectCollect::Gets<IShip>([side](const IShip& ship) { return ship.GetSide() == side; });
}

std::vector<Ref<ColonyCannon>> ViewBattlefield::ColonyCannons(Side side) {
    return ObjectCollect::Gets<ColonyCannon>(
        [side](const ColonyCannon& gun) { return gun.GetSide() == side; });
}

std::vector<Ref<BattleBonus>> ViewBattlefield::Bonus() {
    return ObjectCollect::Gets<BattleBonus>();
}

} // namespace Tessaron
