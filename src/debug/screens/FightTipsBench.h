#pragma once

#include "debug/screens/FightTipRender.h"
#include "engine/overlay/DebugPanel.h"

/// Steps through the hints of a lesson, shows side tips, and lets a bar of cards show how to play one. Which
/// bar that is, a derived bench says.
class FightTipsBench : public DebugPanel {
public:
    Required<TutorialTipSettings> tipObj;
    Required<FightTutorialRenderSettings> settingsTemplate;
    Required<Node> modelPanelShipBuilder;
    /// The keys of the hints, in their order.
    std::vector<std::string> listSteps;
    int numStep = 0;

    void Fields(FieldVisitor& v) override;
    void Start() override;
    void OnOverlay(Overlay& overlay) override;

protected:
    /// Makes the bar on `modelPanelShipBuilder`, with one card, and shows it.
    virtual void ShowBar(Bounds spawnArea, int cost) = 0;
    virtual void RunTutorialBuildingShip() = 0;
    /// Whether "Next" takes the last hint away, or leaves it standing.
    virtual bool ClosesLastHint() const { return false; }

private:
    void ShowNextStep();

    Owned<FightTipRender> render;
    Owned<FightTutorialRender> render2;
};
