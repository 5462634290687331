/*
 * Draws the buttons of a ship bench and passes each press to the full ship, to a spare part or to
 * the factory. A bench adds its spare parts itself and calls Build, which makes the ship and sets
 * which groups are shown; until then no button appears. The buttons check for the ship but mostly
 * not for their own spare part, so a bench may show a group only if it has built what that group
 * uses.
 */
#include "naval/debug/ships/ShipBench.h"

#include "engine/core/Random.h"
#include "foundation/registry/ObjectCollect.h"
#include "naval/ships/arms/IArmament.h"
#include "naval/ships/captains/Captain.h"
#include "naval/ships/factory/ShipTable.h"
#include "naval/ships/helm/Engine.h"
#include "naval/ships/helm/Steer.h"
#include "naval/ships/kinds/Gunships.h"
#include "naval/ships/views/ShipRender.h"
#include "platform/Console.h"

namespace Tessaron {

// Both stand here, where the types of the owned parts are complete; the header only declares them
// forward.
ShipBench::ShipBench() = default;
ShipBench::~ShipBench() = default;

void ShipBench::Fields(FieldVisitor& v) {
    v.All("side, ship, target, sourceShip, sourceShipData", side, ship, target, sourceShip, sourceShipData);
}

const SourceShipsData& ShipBench::Data() const {
    return sourceShipData ? *sourceShipData : ShipTable::Standard().ships;
}

void ShipBench::Build(const std::string& kind, int groups, Captions givenCaptions, Order givenOrder) {
    shownGroups = groups;
    captions = std::move(givenCaptions);
    order = std::move(givenOrder);
    shipLogic = SourceShips::CreateOn(ship, kind, Data(), side);
    // CreateOn may give no ship. Then there is no spare view either, and the buttons that need the
    // ship do nothing.
    if (shipLogic && (groups & viewButtons))
        shipRender = Make<ShipRender>(ship, side);
    if (sourceShip)
        sourceShips = Make<SourceShips>(sourceShip, Data());
}

void ShipBench::AddEngine(const EngineData& data) {
    engineRender = Make<EngineSteamRender>(ship);
    engine = Make<Engine>(ship, data);
}

void ShipBench::AddCaptain(Owned<Captain> captain) {
    capitan = std::move(captain);
    capitan->onStartEngine.Add(*this, [] { Console::Info("Start"); });
    capitan->onStopEngine.Add(*this, [] { Console::Info("Stop"); });
}

void ShipBench::LaunchFromSource() const {
    // The random x between 0 and 3 spreads the ships of repeated presses.
    sourceShips->Spawn({The<Random>().Range(0.f, 3.f), 0, 0}, order.kind, order.side);
    if (target)
        sourceShips->SpawnResource(target->Position());
}

void ShipBench::OnOverlay(Overlay& overlay) {
    const auto button = [&](Buttons group, const std::string& caption, bool hasItsPart, const auto& action) {
        // The order matters: a group that is not shown draws nothing, while a shown button without
        // its part is drawn and ignores the press. With groups 8 + 16 = 24, 24 & 8 is 8 and the
        // view buttons appear; 24 & 1 is 0 and the engine buttons do not.
        if ((shownGroups & group) && overlay.Button(caption) && hasItsPart)
            action();
    };
    const bool afloat = ship && shipLogic;

    button(engineButtons, "Engine Start", afloat, [&] { engineRender->Enable(); });
    button(engineButtons, "Engine Stop", afloat, [&] { engineRender->Disable(); });
    button(engineButtons, "Start Move", afloat && target, [&] { engine->Enable(target->Position()); });
    button(engineButtons, "Stop Move", afloat, [&] { engine->Disable(); });
    button(helmButtons, "Steer (Side.First)", afloat, [&] { steer->Activate(MarchDirection(Side::First)); });
    button(helmButtons, "Enable Fire (Side.First)", afloat && masterCannon,
           [&] { masterCannon->Activate(side); });
    button(captainButton, "Enable Capitan Shun (Side.First)", afloat,
           [&] { capitan->Activate(Side::First, true); });
    for (const float health : {1.f, 0.5f, 0.1f})
        button(viewButtons, fmt::format("Health {}", health), afloat, [&] { shipRender->Health(health); });
    button(viewButtons, "Spawn", afloat, [&] { shipRender->Spawn([] { Console::Info("Finish spawn"); }); });
    button(viewButtons, "Dead", afloat, [&] { shipRender->Dead(); });
    button(viewButtons, "Recolor Side2", afloat, [&] { shipRender->SetSide(Side::Second); });
    button(wholeShipButtons, captions.fullShip, afloat, [&] { shipLogic->Activate(); });
    button(wholeShipButtons, captions.source, static_cast<bool>(sourceShips), [&] { LaunchFromSource(); });
    // Needs no ship of the bench. It reaches what is registered as Ship: the shuns go down, while
    // an occupier and a kamikaze stay afloat.
    button(wholeShipButtons, "Dead All spawn ships", true, [] {
        for (const auto& cannonShip : ObjectCollect::Gets<Ship>())
            cannonShip->Die();
    });
    // There is no garbage to collect.
    for (const char* caption : {"Run GC", "Stop GC"})
        button(helmButtons, caption, false, [] {});
}

} // namespace Tessaron
