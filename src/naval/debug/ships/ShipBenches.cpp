// The benches of whole ships. Each is a scene of the same name.
#include "app/store/Store.h"
#include "engine/scene/Scene.h"
#include "foundation/info/GameInfo.h"
#include "naval/combat/TessaronModeData.h"
#include "naval/debug/ships/ShipBench.h"
#include "naval/ships/arms/Battery.h"
#include "naval/ships/captains/CapitanKamikaze.h"
#include "naval/ships/captains/CapitanRemtoksmall.h"
#include "naval/ships/captains/CapitanShun.h"
#include "naval/ships/helm/Engine.h"
#include "naval/ships/helm/Steer.h"

namespace Tessaron {

/// A shun or a frig, with every spare part.
class TestShip final : public ShipBench {
public:
    // Only frig is told apart: with any other value the spare parts get the numbers of the shun,
    // while Build is still given the value as it stands.
    std::string kind = ShipKind::shun;

    void Fields(FieldVisitor& v) override;
    void Start() override {
        const auto& data = kind == ShipKind::frig ? Data().frig : Data().shun;
        AddEngine(data.engineData);
        steer = Make<Steer>(ship, data.steerData);
        // Joins the spare steering to the spare engine: each result either sends the engine to the
        // next point or stops it. The engine is looked up when a result arrives, so it has to
        // exist before the steering is activated.
        steer->onResult.Add(*this, [this](bool canMove, bool, Vec3 nextPoint) {
            canMove ? engine->Enable(nextPoint) : engine->Disable();
        });
        masterCannon = Make<MasterCannons>(GameInfo::GetUniqueID(), *ship, data.cannonData);
        AddCaptain(Make<CapitanShun>(ship, data.capitanData));
        // The order names no side, so the factory launches for Side::First even when `side` says
        // otherwise.
        Build(kind, engineButtons | helmButtons | captainButton | viewButtons | wholeShipButtons,
              {"Full Ship Shun Side1", "Start Source Ships Side1"}, {"Shun"});
    }
};
COMPONENT_AFTER(TestShip, ShipBench, kind)

/// Its spare steering drives nothing, and it has no spare towers.
class TestShipLinkor final : public ShipBench {
public:
    // With the helm group shown and masterCannon left empty, "Enable Fire" is drawn but its press
    // is dropped. Nothing listens to the steering's result, so that button leaves the engine
    // alone.
    void Start() override {
        AddEngine(Data().linkor.engineData);
        steer = Make<Steer>(ship, Data().linkor.steerData);
        AddCaptain(Make<CapitanShun>(ship, Data().linkor.capitanData));
        Build(ShipKind::linkor, engineButtons | helmButtons | captainButton | viewButtons | wholeShipButtons,
              {"Full Ship Shun Side1", "Start Source Ships Side1"}, {"Shun"});
    }
};
REGISTER_COMPONENT(TestShipLinkor);

// Shows the engine group because AddEngine has run, and leaves out the helm group because there is
// no spare steering for its button to call.
class TestKamikazeShip final : public ShipBench {
public:
    void Start() override {
        AddEngine(Data().kamikaze.engineData);
        AddCaptain(Make<CapitanKamikaze>(ship, Data().kamikaze.capitanKamikazeData));
        Build(ShipKind::kamikaze, engineButtons | captainButton | viewButtons | wholeShipButtons,
              {"Full Ship Kamikaze Side1", "Start Source Ship Kamikaze Side1"}, {ShipKind::kamikaze});
    }
};
REGISTER_COMPONENT(TestKamikazeShip);

// Tries out a captain without a spare engine, so the engine group has to stay hidden. Its factory
// order passes on `side`, so here the launched ship follows the side of the bench.
class TestRemtoksmallShip final : public ShipBench {
public:
    // The numbers of the spare captain alone. The full ship is built from Data(), so a change here
    // does not alter it.
    CapitanRemtoksmallData capitanRemtoksmalleData;

    void Fields(FieldVisitor& v) override;
    void Start() override {
        AddCaptain(Make<CapitanRemtoksmall>(ship, capitanRemtoksmalleData));
        Build(ShipKind::remtoksmall, captainButton | viewButtons | wholeShipButtons,
              {"Full Ship Remtoksmall Side1", "Start Source Ship Remtoksmall Side1"}, {"Remtoksmall", side});
    }
};
COMPONENT_AFTER(TestRemtoksmallShip, ShipBench, capitanRemtoksmalleData)

/// Its factory launches kamikaze boats.
class TestOccupationShip final : public ShipBench {
public:
    void Start() override {
        // The view group needs no preparation, since Build makes the spare view itself once the
        // ship exists.
        Build(ShipKind::occupier, viewButtons | wholeShipButtons,
              {"Full Ship Occupation", "Start Source Ship Occupation"}, {ShipKind::kamikaze});
    }
};
REGISTER_COMPONENT(TestOccupationShip);

// Has no spare parts, so it shows just the group whose buttons work on the ship and the factory
// that Build makes.
class TestShipPyro final : public ShipBench {
public:
    void Start() override {
        Build(ShipKind::pyro, wholeShipButtons, {"Full Ship Shun Side1", "Start Source Ships Side1"},
              {"Shun"});
    }
};
REGISTER_COMPONENT(TestShipPyro);

/// A ship that sets out at once.
class OneShipBench : public ShipBench {
protected:
    // Build comes first because it fills shipLogic, which stays empty if no ship could be made.
    // Groups of 0 mean no buttons and no spare view, so the empty captions and order are not used.
    void Launch(const std::string& kind) {
        Build(kind, 0, {}, {});
        if (shipLogic)
            shipLogic->Activate();
    }
};

// Start does all the work: the corvette is built and activated at once, and there is no button to
// launch it again.
class TestShipCorvette final : public OneShipBench {
public:
    void Start() override { Launch(ShipKind::corvette); }
};
REGISTER_COMPONENT(TestShipCorvette);

// Like the corvette's bench, it sails by itself as soon as the scene starts and shows no buttons.
class TestShipRam final : public OneShipBench {
public:
    void Start() override { Launch(ShipKind::ram); }
};
REGISTER_COMPONENT(TestShipRam);

class TestShipBoarding final : public OneShipBench {
public:
    void Start() override {
        // Has to come before the listener is added, since it creates the ship that the listener
        // hangs on.
        Launch(ShipKind::boarding);
        // Somebody has to want it back, or it would not outlast its sinking.
        shipLogic->onRelease.Add(*this, [] {});
    }
    // Replaces the panel of ShipBench altogether. "Spawn" activates the same ship object that
    // "Die" has sunk, so the two can be pressed in turn.
    void OnOverlay(Overlay& overlay) override {
        if (overlay.Button("Spawn"))
            shipLogic->Activate();
        if (overlay.Button("Die"))
            shipLogic->Die();
    }
};
REGISTER_COMPONENT(TestShipBoarding);

/// A linkor or a frig with the numbers of the scene's store; for any other kind it builds nothing.
class TestAnyShip final : public OneShipBench {
public:
    std::string kinkShip;

    void Fields(FieldVisitor& v) override;
    void Start() override {
        // Has to happen before Launch, because Build reads the numbers through Data(). It takes a
        // copy of the store's ships, replacing whatever the scene had set, and needs a node named
        // "Store" that carries a Store.
        sourceShipData =
            std::make_shared<SourceShipsData>(The<Scene>().Find("Store")->Get<Store>()->ModeData().ships);
        // For other kinds shipLogic stays empty and shownGroups stays 0, so the scene runs on
        // without a ship or a button.
        if (kinkShip == ShipKind::linkor || kinkShip == ShipKind::frig)
            Launch(kinkShip);
    }
};
COMPONENT_AFTER(TestAnyShip, ShipBench, kinkShip)

} // namespace Tessaron
