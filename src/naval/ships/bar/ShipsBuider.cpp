/*
 * Ties the shop to the factory of ships: orders are launched by `sourceShips`, which is made for
 * the zone of this side, and the ships that are out are read back from it.
 */
#include "naval/ships/bar/ShipsBuider.h"

#include "naval/ships/bar/ShipsBuilderRender.h"

namespace Tessaron {

ShipsBuider::ShipsBuider(Ref<Node> bar, const ShipsBuiderData& data, Ref<PeopleCounter> counter, Side side,
                         bool collectStats)
    : UnitsBuilder(std::move(bar), std::move(counter)),
      sourceShips(Make<SourceShips>(FindZone(data, side), data.sourceData, collectStats)) {
    // `bar` has been moved into the base by now, so the render is made from `model`.
    if (side == Side::First)
        PutUpBar(Make<ShipsBuilderRender>(model, sourceShips->Area()), side);
}

Vec3 ShipsBuider::WalkAreaShip(std::string_view kind) {
    return ShipKind::Of(kind).room;
}

Ref<IUnit> ShipsBuider::Spawn(const ShipBuid& order, Side side) {
    return sourceShips->Spawn(order.pos, order.kind, side);
}

std::vector<Ref<IUnit>> ShipsBuider::Units() const {
    // Held in a local, so that both iterators come from the same list.
    const auto ships = Ships();
    return {ships.begin(), ships.end()};
}

} // namespace Tessaron
