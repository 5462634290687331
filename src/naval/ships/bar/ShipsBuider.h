#pragma once

#include "battle/sides/cards/UnitsBuilder.h"
#include "naval/ships/bar/ShipOrders.h"
#include "naval/ships/factory/SourceShips.h"

namespace Tessaron {

struct ShipsBuiderData : UnitsBuilderData {
    SourceShipsData sourceData;

    FIELDS_AFTER(UnitsBuilderData, sourceData)
};

/// A side's shop of ships, with the factory that launches them.
class ShipsBuider final : public UnitsBuilder {
public:
    /// Takes over the model of the bar, a copy of "ships/cards/Bar"; any side but `First` needs none.
    ShipsBuider(Ref<Node> model, const ShipsBuiderData& data, Ref<PeopleCounter> counter, Side side,
                bool collectStats = false);

    /// The size of the box that a new ship of that kind needs.
    static Vec3 WalkAreaShip(std::string_view kind);

    /// Its card stays hidden until the next `Activate`.
    void AddShip(const std::string& kind, int cost) { AddCard(kind, cost); }
    /// The ships that are out, sinking and boarded ones included.
    std::vector<Ref<IShip>> Ships() const { return sourceShips->GetShips(); }
    SourceShips& Source() const { return *sourceShips; }

private:
    Ref<IUnit> Spawn(const ShipBuid& order, Side side) override;
    std::vector<Ref<IUnit>> Units() const override;

    Owned<SourceShips> sourceShips;
};

} // namespace Tessaron
