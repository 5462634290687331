/*
 * Puts together a ship that fights with harpoons and a boarding crew. The constructor sets the
 * helm, arms the harpoons and adds the capturer, while the crew's component waits for a separate
 * call of SetupBoarding.
 */
#include "naval/ships/kinds/ShipBoarding.h"

#include "naval/ships/boarding/BoardingCrewComponent.h"
#include "naval/ships/boarding/GroupHarpoonsComponent.h"
#include "naval/ships/captains/CapitanShun.h"
#include "naval/ships/helm/Steer.h"
#include "naval/ships/views/ShipRender.h"

namespace Tessaron {

// The crew data is used twice: its `baseData` goes to BaseShip, and the whole is kept in
// `boarders` until SetupBoarding needs it.
ShipBoarding::ShipBoarding(std::string kind, const Ref<Node>& model, const ShipBoardingData& data, Side side)
    : BaseShip(std::move(kind), Make<ShipRender>(model, side), data,
               {SizeOf(data.steerData), data.crewData.baseData, data.harpoonData.enemy.receiveFriendlyFire},
               side,
               {.sideWatchAtStart = true,
                .sideWatchAfterCapture = true,
                .gunsRunDuringSpawn = true,
                .staysRegisteredWhileSinking = true,
                .diesOnSideChange = true,
                .collectsBonuses = true}),
      boarders(data.crewData) {
    SetHelm(Make<Steer>(model, data.steerData), Make<CapitanShun>(model, data.capitanData));
    // The harpoons receive this ship's own ID.
    Arm<GroupHarpoonsComponent>(data.groupHarpoons, data.harpoonData, ID(), *model);
    AddCapturer(data.capturerData, side);
}

void ShipBoarding::SetupBoarding(Side side) {
    SetupBaseShipCompoenent(side);
    entity.Add<BoardingCrewComponent>(boarders);
}

} // namespace Tessaron
