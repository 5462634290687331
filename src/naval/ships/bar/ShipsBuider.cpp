#include "naval/ships/bar/ShipsBuider.h"

#include "naval/ships/bar/ShipsBuilderRender.h"

namespace Tessaron {

ShipsBuider::ShipsBuider(Ref<Node> bar, const ShipsBuiderData& data, Ref<PeopleCounter> counter, Side side,
                         bool collectStats)
    : UnitsBuider(std::move(bar), std::move(counter)),
      sourceShips(Make<SourceShips>(FindZone(data, side), data.sourceData, collectStats)) {
    if (side == Side::First)
        PutUpBar(Make<ShipsBuilderRender>(model, sourceShips->Area()), side);
}

Vec3 ShipsBuider::WalkAreaShip(std::string_view kind) {
    constexpr std::pair<std::string_view, Vec3> areas[] = {
        {ShipKind::corvette, {1, 2.2f, 2.3f}},   {ShipKind::mortar, {0.7f, 0.8f, 1}},
        {ShipKind::ram, {1, 2.2f, 2.2f}},        {ShipKind::ironclad, {1, 2.2f, 2}},
        {ShipKind::frig, {1.2f, 2.2f, 2.1f}},    {ShipKind::remtoksmall, {0.8f, 0.8f, 0.8f}},
        {ShipKind::linkor, {1.2f, 2.2f, 2.6f}},  {ShipKind::kamikaze, {0.3f, 0.4f, 1}},
        {ShipKind::boarding, {1.2f, 2.2f, 2.2f}}};
    for (const auto& [name, size] : areas)
        if (name == kind)
            return size;
    return {1, 1.8f, 2.3f};
}

bool ShipsBuider::Spawn(const ShipBuid& order, Side side) {
    return static_cast<bool>(sourceShips->Spawn(order.pos, order.kind, side));
}

} // namespace Tessaron
