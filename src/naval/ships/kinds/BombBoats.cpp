/*
 * Both boats are put together from a steering, a captain and a charge whose filter decides what
 * the blast may hurt. The ram also gets a striking weapon and a fuse: the fuse is lit when its
 * engine stops, and put out when the ship sinks by whatever cause.
 */
#include "naval/ships/kinds/BombBoats.h"

#include "naval/ships/arms/RamComponent.h"
#include "naval/ships/captains/CapitanKamikaze.h"
#include "naval/ships/captains/CapitanOccupation.h"
#include "naval/ships/helm/Steerings.h"
#include "naval/ships/views/ShipRender.h"
#include "naval/weapons/cannons/ColonyCannon.h"

namespace Tessaron {

ShipKamikaze::ShipKamikaze(std::string kind, const Ref<Node>& model, const ShipKamikazeData& data, Side side)
    : BaseShip(std::move(kind), Make<ShipKamikazeRender>(model, side), data,
               {{data.boundsSize.x, 1, data.boundsSize.z}, data.crewData, data.receiveFriendlyFire}, side,
               {.aimsEngineFarAhead = true, .diesOnSideChange = true}) {
    auto captain = Make<CapitanKamikaze>(model, data.capitanKamikazeData);
    // Has to be subscribed before `SetHelm`, which takes the captain over. The view is known to be
    // a `ShipKamikazeRender`, as the base was given one above.
    captain->onDetectEnemy.Add(
        *render, [view = render.As<ShipKamikazeRender>()](float nearness) { view->DetectEnemy(nearness); });
    SetHelm(Make<SteerKamikaze>(model, data.steerData), std::move(captain));
    AddCharge(data.bombData, [](const Tracked& object) { return As<IParts>(&object) != nullptr; });
}

ShipRam::ShipRam(std::string kind, const Ref<Node>& model, const ShipRamData& data, Side side)
    : BaseShip(std::move(kind), Make<ShipKamikazeRender>(model, side), data,
               {{data.boundsSize.x, 1, data.boundsSize.z}, data.crewData, data.receiveFriendlyFire}, side,
               {.aimsEngineFarAhead = true}),
      dalyKillAfterLanding(data.dalyKillAfterLanding) {
    SetHelm(Make<SteerRam>(model, data.steerData), Make<CapitanOccupation>(model, data.capitanRamData));
    std::vector<Ref<Node>> points;
    // The model may carry several rams; each gives its own `RootWeapon` node as a point to strike
    // from.
    for (const auto& ram : NodesNamed(*model, data.ramData.nameObject))
        points.push_back(ram->Find("RootWeapon"));
    Arm<RamComponent>(data.ramData, ID(), std::move(points));
    AddCharge(data.bombData, [](const Tracked& object) { return As<ColonyCannon>(&object) != nullptr; });
}

void ShipRam::OnStopEngine() {
    BaseShip::OnStopEngine();
    // A second stop while the fuse burns does not start it anew.
    if (!autoKilling.IsInvoking())
        autoKilling = Timer::In(*this, dalyKillAfterLanding, [this] { Die(); });
}

void ShipRam::Sink() {
    // The ship object is used again after it has sunk; a fuse left burning would kill it in its
    // next life.
    autoKilling.Cancel();
    BaseShip::Sink();
}

} // namespace Tessaron
