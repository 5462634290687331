/*
 * Launches ships and puts up shore cannons for both sides of a bench. A ship comes from the
 * factory of its side, but a carrier is taken from a pool held here and then set going by that
 * factory.
 */
#include "naval/debug/ships/OpenSea.h"

#include "engine/scene/Templates.h"
#include "foundation/info/GameInfo.h"
#include "naval/debug/ships/BareShore.h"
#include "naval/ships/ViewBattlefield.h"
#include "naval/ships/factory/ShipTable.h"

namespace Tessaron {

COMPONENT(BareShore, side)

OpenSea::OpenSea(const SourceShipsData& data)
    : first(Make<SourceShips>(ViewBattlefield().BeachSide1, data)),
      second(Make<SourceShips>(ViewBattlefield().BeachSide2, data)) {
    // The pools' callbacks come back to this object for the factory of their side. The factories
    // are declared before the islands, so they are destroyed after the pools that call them.
    for (const Side side : {Side::First, Side::Second})
        IslandOf(side).carriers = Make<CacherObjects<BaseShip>>(
            [this, side] { return SourceOf(side).Create(side, Math::zero, ShipKind::aerocarrier); });
}

Ref<BaseShip> OpenSea::Launch(std::string_view kind, Side side, float x) {
    if (kind != ShipKind::aerocarrier)
        return SourceOf(side).Spawn({x, 0, 0}, kind, side);
    const auto carrier = IslandOf(side).carriers->GetObject();
    if (carrier)
        SourceOf(side).Launch(*carrier, x, side);
    return carrier;
}

Ref<ColonyCannon> OpenSea::Fortify(Side side, float x) {
    constexpr float ground = 0.3f, fromMiddle = 7;
    const Vec3 seawards = MarchDirection(side);
    auto& island = IslandOf(side);
    // With a seawards of (0, 0, 1) and x = 2 the model stands at (2, 0.3, -7): 7 inland, facing
    // the water.
    island.cannonModel =
        Instantiate(The<Templates>().Get("naval/IslandCannon"), Vec3(x, ground, 0) - seawards * fromMiddle,
                    Math::LookRotation(seawards));
    island.cannon = Make<ColonyCannon>(GameInfo::GetUniqueID(), island.cannonModel,
                                       ShipTable::Standard().cannon1, side, 0, false);
    island.cannon->Activate(side);
    return island.cannon;
}

// A side without a cannon is skipped, so before the first Fortify no id matches.
bool OpenSea::IsCannon(int id) const {
    return (near.cannon && near.cannon->ID() == id) || (far.cannon && far.cannon->ID() == id);
}

} // namespace Tessaron
