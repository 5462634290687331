/*
 * Supplies the troop card bar on which the base bench runs its hints. ShowBar() has to come before
 * RunTutorialBuildingShip(), which uses the bar it makes, with its single slot for TROOP1.
 */
#include "battle/sides/cards/TroopsBuilderRender.h"
#include "debug/screens/FightTipsBench.h"
#include "player/TroopKind.h"

/// The hints and side tips over the bar of troop cards.
class TestFightTutorialv2 : public FightTipsBench {
    void ShowBar(Bounds spawnArea, int cost) override {
        renderShipBuilder = Make<TroopsBuilderRender>(modelPanelShipBuilder, spawnArea);
        renderShipBuilder->AddSlot(TroopKind::TROOP1, cost);
        renderShipBuilder->Show();
    }

    void RunTutorialBuildingShip() override { renderShipBuilder->RunTutorialBuildingShip(); }

    Owned<TroopsBuilderRender> renderShipBuilder;
};

REGISTER_COMPONENT(TestFightTutorialv2);
