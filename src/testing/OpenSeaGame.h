#pragma once

#include "battle/troops/components/CrewComponent.h"
#include "engine/scene/Scene.h"
#include "foundation/impact/ReceiveImpact.h"
#include "naval/debug/ships/OpenSea.h"
#include "naval/ships/factory/ShipTable.h"
#include "testing/HeadlessGame.h"

namespace Tessaron {

/// The sea between two bare shores. A test may change `data` before it launches its first ship.
struct OpenSeaGame : HeadlessGame {
    static constexpr double risen = 1.6, sunk = 2.1;

    SourceShipsData data = ShipTable::Standard().ships;

    OpenSeaGame() {
        step = 1.0 / 30;
        Spawn("ships/bench/Sea");
    }

    OpenSea& Sea() {
        if (!sea)
            sea = Make<OpenSea>(data);
        return *sea;
    }

    /// Lets go of the factories.
    void Drain() { sea.reset(); }

    Ref<BaseShip> Launch(std::string_view kind, Side side, float x = 0) {
        return Sea().Launch(kind, side, x);
    }
    Ref<BaseShip> Put(std::string_view kind, Side side, float x, float z) {
        const auto ship = Launch(kind, side, x);
        ship->Transform()->SetPosition({x, 0.2f, z});
        return ship;
    }
    /// An unarmed ship that stays where it is put: an ironclad without an engine.
    Ref<BaseShip> Hulk(Side side, float x, float z) {
        auto& source = Sea().SourceOf(side);
        source.data.ironclad.engineData.speedMove = 0;
        source.data.ironclad.capturerData.distanceView = 0;
        return Put(ShipKind::ironclad, side, x, z);
    }

    static Vec3 At(const Ref<IShip>& ship) { return ship->Transform()->Position(); }
    static float& CrewOf(const Ref<IShip>& ship) {
        return ship->GetEntity().FindComp<CrewComponent>()->state.currentAmount;
    }
    static void Hit(const Ref<ITransform>& victim, float mass, int striker = 0,
                    std::string material = "ball") {
        ImpactData hit{.idEntityDamager = striker, .mass = mass, .materialObject1 = std::move(material)};
        victim->Transform()->GetInChildren<ReceiveImpact>(Among::All)->onImpact.Raise(hit);
    }

private:
    Owned<OpenSea> sea;
};

} // namespace Tessaron
