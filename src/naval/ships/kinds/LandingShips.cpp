/*
 * Sets up two kinds of ship by configuration alone. Each constructor passes a ShipRender, the
 * sizes, the crew and its flags to BaseShip, then gives the ship a helm with its captain, and last
 * a capturer. The captain's type is the same for both; the helm's type and one flag differ.
 */
#include "naval/ships/kinds/LandingShips.h"

#include "naval/ships/captains/CapitanOccupation.h"
#include "naval/ships/helm/Steerings.h"
#include "naval/ships/views/ShipRender.h"

namespace Tessaron {

ShipOccupation::ShipOccupation(std::string kind, const Ref<Node>& model, const ShipOccupationData& data,
                               Side side)
    : BaseShip(std::move(kind), Make<ShipRender>(model, side), data,
               {SizeOf(data.steerData), data.crewData, data.receiveFriendlyFire}, side,
               {.aimsEngineFarAhead = true}) {
    // The base must be complete before the helm goes in. `kind` has been moved into it by now, so
    // don't read it here.
    SetHelm(Make<SteerOccupation>(model, data.steerData), Make<CapitanOccupation>(model, data.capitanData));
    AddCapturer(data.capturerData, side);
}

ShipIronclad::ShipIronclad(std::string kind, const Ref<Node>& model, const IroncladData& data, Side side)
    : BaseShip(std::move(kind), Make<ShipRender>(model, side), data,
               {SizeOf(data.steerData), data.crewData, data.receiveFriendlyFire}, side,
               {.raisesOnDie = true}) {
    SetHelm(Make<Steer>(model, data.steerData), Make<CapitanOccupation>(model, data.capitanData));
    AddCapturer(data.capturerData, side);
}

} // namespace Tessaron
