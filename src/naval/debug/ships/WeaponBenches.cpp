// A ship as a target, and the benches of single weapons. Each bench is a scene of the same name.
#include "battle/troops/components/ProgressLineRenderComponent.h"
#include "battle/troops/towers/RotateCannonTower.h"
#include "debug/troops/TestTargetTroop.h"
#include "engine/core/Random.h"
#include "engine/core/Strings.h"
#include "engine/overlay/DebugPanel.h"
#include "engine/scene/Templates.h"
#include "foundation/info/GameInfo.h"
#include "naval/combat/cannons/ColonyCannon.h"
#include "naval/ships/arms/LinkorTower.h"
#include "naval/ships/factory/ShipTable.h"
#include "naval/ships/factory/SourceShips.h"
#include "naval/ships/views/ShipRender.h"

namespace Tessaron {

/// A living ship of any kind, for weapons to find.
class TestTargetShip final : public Component {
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
        if (!noRenderShipGUI)
            return;
        built->GetEntity().FindComp<ProgressLineRenderComponent>()->Destroy();
        model->Get<ShipRenderSettings>()->healthRender = false;
    }

private:
    Owned<BaseShip> built;
};
COMPONENT(TestTargetShip, kindShip, noRenderShipGUI, side, ship, spawnShip, shipData)

class TestColonyCannon final : public DebugPanel {
public:
    Required<Node> modelCannon;
    /// Without it, the weakest cannon.
    std::optional<ColonyCannonData> colonyCannonData;
    Required<TestTargetTroop> target;
    Side side = Side::First;

    void Fields(FieldVisitor& v) override;
    void Start() override {
        cannon = Make<ColonyCannon>(GameInfo::GetUniqueID(), modelCannon,
                                    colonyCannonData.value_or(ShipTable::Standard().cannon1), side, 0, false);
        target->side = Side::Second;
        cannon->Activate(side);
    }

    void OnOverlay(Overlay& overlay) override {
        if (overlay.Button("Fire"))
            cannon->Fire(target->GetNode().Position());
        if (overlay.Button("Crew Activate"))
            cannon->Activate(Side::First);
    }

private:
    Owned<ColonyCannon> cannon;
};
COMPONENT(TestColonyCannon, modelCannon, colonyCannonData, target, side)

class TestRotateTowerCannon final : public Component {
public:
    Required<Node> model;
    TowerData data;

    void Fields(FieldVisitor& v) override;
    void Start() override { Run(Man()); }

private:
    Routine Man() {
        co_await GameSeconds(1);
        tower = Make<RotateCannonTower>(1, model, data);
        tower->Activate(Side::None, static_cast<float>(The<Random>().Range(0, 360)));
    }

    Owned<RotateCannonTower> tower;
};
COMPONENT(TestRotateTowerCannon, model, data)

class TestLinkorTower final : public Component {
public:
    Required<Node> model;
    /// Without it, that of the linkor.
    std::optional<LinkorTowerData> data;

    void Fields(FieldVisitor& v) override;
    void Start() override {
        tower = Make<LinkorTower>(1, model, data.value_or(ShipTable::Standard().ships.linkor.towerData));
        tower->Activate(OpponentsOf(Side::First), Side::First);
    }

private:
    Owned<LinkorTower> tower;
};
COMPONENT(TestLinkorTower, model, data)

} // namespace Tessaron
