// What the weapons of the benches are tried on: dummies, and living ships.
#include "naval/debug/ships/Targets.h"

#include "engine/core/Strings.h"
#include "engine/scene/Templates.h"
#include "naval/ships/factory/ShipTable.h"
#include "naval/ships/factory/SourceShips.h"

namespace Tessaron {

REGISTER_COMPONENT(TestTargetCannon);

/// A dummy for capture strikes, which its `ReceiveDisaster` takes.
class TestTargetCapture final : public TestTargetTroop {};

REGISTER_COMPONENT(TestTargetCapture);

/// A living ship of any kind, for weapons to find.
class TestTargetShip : public Component {
public:
    std::string kindShip = "Shun";
    bool noRenderShipGUI = false; ///< It shows no bars.
    Side side = Side::Second;
    /// With `spawnShip` a template, of which a copy is put at this node; else the model itself.
    Required<Node> ship;
    bool spawnShip = true;
    /// Without it, the usual numbers.
    std::shared_ptr<const SourceShipsData> shipData;

    void Fields(FieldVisitor& v) override;
    void Start() override {
        const Ref<Node> model =
            spawnShip ? Instantiate(ship, GetNode().Position(), GetNode().Rotation()) : ship;
        built = SourceShips::CreateOn(model, Strings::ToLower(kindShip),
                                      shipData ? *shipData : ShipTable::Standard().ships, side);
        if (!built)
            return;
        built->Activate();
        if (noRenderShipGUI)
            built->HideBars();
    }

private:
    Owned<BaseShip> built;
};
COMPONENT(TestTargetShip, kindShip, noRenderShipGUI, side, ship, spawnShip, shipData)

struct TestTargetRam final : TestTargetShip {
    TestTargetRam() { kindShip = ShipKind::ram; }
};
REGISTER_COMPONENT(TestTargetRam);

struct TestTargetKamikaze final : TestTargetShip {
    TestTargetKamikaze() { kindShip = ShipKind::kamikaze; }
};
REGISTER_COMPONENT(TestTargetKamikaze);

struct TestTargetLinkor final : TestTargetShip {
    TestTargetLinkor() { kindShip = ShipKind::linkor; }
};
REGISTER_COMPONENT(TestTargetLinkor);

struct TestTargetPyro final : TestTargetShip {
    TestTargetPyro() { kindShip = ShipKind::pyro; }
};
REGISTER_COMPONENT(TestTargetPyro);

} // namespace Tessaron
