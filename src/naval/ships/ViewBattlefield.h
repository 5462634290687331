#pragma once

#include "battle/sides/ViewBattlefield.h"
#include "naval/ships/IShip.h"

class BattleBonus;

namespace Tessaron {

class ColonyCannon;

/// The named zones of the sea, and what is in play on it, in the order of registration.
class ViewBattlefield : public ::ViewBattlefield {
public:
    Ref<Node> CenterZone;

    ViewBattlefield();

    static std::vector<Ref<IShip>> Ships();
    static std::vector<Ref<IShip>> Ships(Side side);
    static std::vector<Ref<ColonyCannon>> ColonyCannons(Side side);
    static std::vector<Ref<BattleBonus>> Bonus();
};

} // namespace Tessaron
