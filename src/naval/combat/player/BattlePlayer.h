#pragma once

#include "battle/sides/BattleSide.h"
#include "naval/combat/player/BattlePlayerData.h"
#include "naval/ships/ViewBattlefield.h"
#include "naval/ships/bar/ShipsBuider.h"

namespace Tessaron {

using CollectorPeople = OrvikCollectorPeople;

/// One side of a naval battle. The cards of all its kinds of ship lie open.
class BattlePlayer : public BattleSide {
public:
    ViewBattlefield View;
    Owned<ShipsBuider> ShipBuilder;

    /// Takes over `root`, which carries the `BattlePlayerRenderSettings`. A kind without a price is logged
    /// and left out.
    BattlePlayer(Ref<Node> root, BattlePlayerData data, Ref<ITimerBattle> timer, int rank, bool collectStats);

    const BattlePlayerData& Data() const { return data; }
    const std::vector<std::string>& GetKindShips() const override { return data.kindShips; }
    const Ref<Node>& GetMyBeach() const { return Side == ::Side::First ? View.BeachSide1 : View.BeachSide2; }
    const Ref<Node>& GetEnemyBeach() const {
        return Side == ::Side::First ? View.BeachSide2 : View.BeachSide1;
    }

    bool isHaveShip(std::string_view kind) const { return Holds(data.kindShips, kind); }
    /// Endless for a kind without a price.
    float CostShip(std::string_view kind) const;
    /// Rounds the people up, so `BuyShip` may still find them short.
    bool CanBuyShip(std::string_view kind) const { return CanPay(CostShip(kind)); }
    /// The size of the room that a purchase needs.
    static Vec3 WalkShip(std::string_view kind) { return ShipsBuider::WalkAreaShip(kind) * elbowRoom; }
    /// `Second` may launch anywhere; `First` where no ship touches that room on its beach.
    bool IsCanSpawnShipThePlace(Vec3 point, std::string_view kind) const;

    /// Answers whether the ship was built. Only then it is paid and counted; either way the collector rests
    /// for a moment, as a finger would.
    bool BuyShip(const std::string& kind, Vec3 position);
    /// Only logs: ships are made by `BuyShip` and by the bar.
    static void CreateShip(Vec3 respawn, Vec3 direction, const Ref<Node>& enemyBeach, float cost);
    void ShowDemoBuildShip() { ShipBuilder->ShowDemoBuild(); }

private:
    void ActivateCards() override { ShipBuilder->Activate(); }
    void DeactivateCards() override { ShipBuilder->Deactivate(); }
    void LayOutCards();

    BattlePlayerData data;
};

} // namespace Tessaron
