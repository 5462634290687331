// The benches of single weapons. Each is a scene of the same name.
#include "battle/troops/towers/RotateCannonTower.h"
#include "engine/core/Random.h"
#include "engine/overlay/DebugPanel.h"
#include "foundation/info/GameInfo.h"
#include "naval/debug/ships/Targets.h"
#include "naval/ships/arms/LinkorTower.h"
#include "naval/ships/factory/ShipTable.h"
#include "naval/weapons/cannons/ColonyCannon.h"

namespace Tessaron {

// Puts up one cannon and fires it by hand. The position of targetModel is read at the press, so a
// model that has moved is aimed at where it then stands.
class TestColonyCannon final : public DebugPanel {
public:
    Required<Node> modelCannon;
    /// Without it, the weakest cannon.
    std::optional<ColonyCannonData> colonyCannonData;
    /// What "Fire" aims at.
    Required<Node> targetModel;
    Required<TestTargetCannon> target;
    Side side = Side::First;

    void Fields(FieldVisitor& v) override;
    void Start() override {
        // The last two arguments are the number of the place and the building mode, as in
        // Baza::Erect: here place 0, and not in building mode.
        cannon = Make<ColonyCannon>(GameInfo::GetUniqueID(), modelCannon,
                                    colonyCannonData.value_or(ShipTable::Standard().cannon1), side, 0, false);
        target->side = Side::Second;
        cannon->Activate(side);
    }

    void OnOverlay(Overlay& overlay) override {
        if (overlay.Button("Fire"))
            cannon->Fire(targetModel->Position());
        if (overlay.Button("Crew Activate"))
            cannon->Activate(Side::First);
    }

private:
    Owned<ColonyCannon> cannon;
};
COMPONENT(TestColonyCannon, modelCannon, colonyCannonData, targetModel, target, side)

class TestRotateTowerCannon final : public Component {
public:
    Required<Node> model;
    TowerData data;

    void Fields(FieldVisitor& v) override;
    void Start() override { Run(Man()); }

private:
    // Waits one game second before it makes the tower; until then `tower` is empty, and the model
    // stands as the scene has it.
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
        // The tower stands for First and is given the opponents of that same side, so both
        // arguments must change together.
        tower->Activate(OpponentsOf(Side::First), Side::First);
    }

private:
    Owned<LinkorTower> tower;
};
COMPONENT(TestLinkorTower, model, data)

} // namespace Tessaron
