/*
 * Each constructor hands the base its look, size and behaviour flags, and then fits out the ship
 * in the same order: helm and captain, weapons, capturer. The classes differ in the steering, the
 * kind of battery and the flags, and hold no state of their own. What happens while they sail is
 * left to the base and to these components.
 */
#include "naval/ships/kinds/Gunships.h"

#include "naval/ships/arms/Battery.h"
#include "naval/ships/captains/CapitanShun.h"
#include "naval/ships/helm/SteerCorvette.h"
#include "naval/ships/helm/Steerings.h"
#include "naval/ships/views/ShipRender.h"

namespace Tessaron {

// `kind` is taken by reference and copied, not moved, because the flags and the body still compare
// it after the base has received it.
Ship::Ship(const std::string& kind, const Ref<Node>& model, const ShipData& data, Side side)
    : BaseShip(kind, Make<ShipRender>(model, side), data,
               {SizeOf(data.steerData, 2), data.crewData, data.cannonData.enemy.receiveFriendlyFire}, side,
               {.sideWatchAtStart = true,
                .sideWatchAfterCapture = true,
                .sailsOnWhileCapturing = kind == ShipKind::frig,
                .raisesOnDie = true,
                .collectsBonuses = true}) {
    // Declared as the base type, since the two branches make different captains for the same helm.
    Owned<Captain> captain;
    if (kind == ShipKind::frig)
        captain = Make<CapitanFrig>(model, data.capitanData);
    else
        captain = Make<CapitanShun>(model, data.capitanData);
    SetHelm(Make<Steer>(model, data.steerData), std::move(captain));
    Arm<MasterCannons>(ID(), *model, data.cannonData);
    AddCapturer(data.capturerData, side);
}

// Leaves both side watches off, unlike the shun, and steers by the rules that let friends come
// closer than enemies.
ShipCorvette::ShipCorvette(std::string kind, const Ref<Node>& model, const CorvetteData& data, Side side)
    : BaseShip(std::move(kind), Make<ShipRender>(model, side), data,
               {SizeOf(data.steerData), data.crewData, data.cannonData.enemy.receiveFriendlyFire}, side,
               {.raisesOnDie = true}) {
    SetHelm(Make<SteerCorvette>(model, data.steerData), Make<CapitanShun>(model, data.capitanData));
    Arm<MasterCannons>(ID(), *model, data.cannonData);
    AddCapturer(data.capturerData, side);
}

ShipPyro::ShipPyro(const std::string& kind, const Ref<Node>& model, const ShipPyroData& data, Side side)
    : BaseShip(kind, Make<ShipRender>(model, side), data,
               {SizeOf(data.steerData), data.crewData, data.cannonData.enemy.receiveFriendlyFire}, side,
               {.sideWatchAtStart = kind != ShipKind::pyro,
                .sideWatchAfterCapture = true,
                .collectsBonuses = true}) {
    SetHelm(Make<Steer>(model, data.steerData), Make<CapitanShun>(model, data.capitanData));
    Arm<MasterFireguns>(ID(), *model, data.cannonData);
    AddCapturer(data.capturerData, side);
}

ShipMortar::ShipMortar(std::string kind, const Ref<Node>& model, const MortarData& data, Side side)
    : BaseShip(std::move(kind), Make<ShipRender>(model, side), data,
               {SizeOf(data.steerData), data.crewData, data.cannonData.enemy.receiveFriendlyFire}, side,
               {.raisesOnDie = true}) {
    // Its steering keeps course towards kamikaze boats, but avoids other ships of either side.
    SetHelm(Make<SteerMortar>(model, data.steerData), Make<CapitanShun>(model, data.capitanData));
    // The towers hang on a node of the model, which is looked up by the name in the record.
    Arm<MasterTowers>(ID(), data.cannonData, model->FindBelow(data.cannonData.nameTowerObject));
    AddCapturer(data.capturerData, side);
}

// Gets no `Arm` call, and its friendly-fire flag comes straight from the record, where the armed
// ships take it from their cannon data.
ShipAerocarrier::ShipAerocarrier(std::string kind, const Ref<Node>& model, const AerocarrierData& data,
                                 Side side)
    : BaseShip(std::move(kind), Make<ShipRender>(model, side), data,
               {SizeOf(data.steerData), data.crewData, data.receiveFriendlyFire}, side,
               {.sideWatchAtStart = true,
                .sideWatchAfterCapture = true,
                .colouredAfterSpawn = true,
                .raisesOnDie = true,
                .healthOutsideEntity = true}) {
    SetHelm(Make<Steer>(model, data.steerData), Make<CapitanShun>(model, data.capitanData));
    AddCapturer(data.capturerData, side);
}

} // namespace Tessaron
