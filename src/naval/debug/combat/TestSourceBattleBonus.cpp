/*
 * Makes a source of pickups on its own node, and offers one button to spawn a pickup and one to
 * take it.
 */
#include "battle/mode/pickups/SourceBattleBonus.h"

#include "engine/overlay/DebugPanel.h"

namespace Tessaron {

/// Lets a pickup appear, and takes it.
class TestSourceBattleBonus : public DebugPanel {
public:
    std::vector<Ref<Node>> bonusModel;
    SourceBattleBonusData data;

    void Fields(FieldVisitor& v) override;
    void Start() override { source = Make<SourceBattleBonus>(GetNode(), data, bonusModel); }

    void OnOverlay(Overlay& overlay) override {
        if (overlay.Button("Create Bonus"))
            bonus = source->Spawn();
        // Before the first spawn this does nothing. Each spawn replaces the reference, so the
        // button takes the latest.
        if (overlay.Button("Take") && bonus)
            bonus->Take();
    }

private:
    Owned<SourceBattleBonus> source;
    Ref<BattleBonus> bonus;
};

COMPONENT(TestSourceBattleBonus, bonusModel, data)

} // namespace Tessaron
