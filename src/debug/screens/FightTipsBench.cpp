/*
 * Builds both tip renders from the scene's settings at the start, then lets overlay buttons drive
 * them. `numStep` is the index of the next hint to show, so it also counts those already shown.
 */
#include "debug/screens/FightTipsBench.h"

void FightTipsBench::Fields(FieldVisitor& v) {
    v.All("tipObj, settingsTemplate, modelPanelShipBuilder, listSteps, numStep", tipObj, settingsTemplate,
          modelPanelShipBuilder, listSteps, numStep);
}

void FightTipsBench::Start() {
    constexpr int costOfTheCard = 100;
    render = Make<FightTipRender>(tipObj->GetNode());
    render2 = Make<FightTutorialRender>(settingsTemplate->GetNode());
    modelPanelShipBuilder->SetActive(true);
    ShowBar(Bounds{.center = {0, 0, -1}, .extents = Vec3(0.5f)}, costOfTheCard);
}

void FightTipsBench::OnOverlay(Overlay& overlay) {
    if (overlay.Button("Start"))
        ShowNextStep();
    // After the last of five hints `numStep` is 5, and "Next" acts only if `ClosesLastHint` says
    // so. The next step waits in the callback of `DestroyTip`, and past the end it creates
    // nothing.
    if (overlay.Button("Next") && (ClosesLastHint() || numStep < std::ssize(listSteps)))
        render2->DestroyTip([this] { ShowNextStep(); });
    if (overlay.Button("Test Tip1"))
        render->ShowSideTip("Test1");
    if (overlay.Button("Test Tip2"))
        render->ShowSideTip("Test2");
    if (overlay.Button("Show Building Ship"))
        RunTutorialBuildingShip();
}

void FightTipsBench::ShowNextStep() {
    if (numStep < std::ssize(listSteps))
        render2->CreateTip(listSteps.at(numStep++));
}
