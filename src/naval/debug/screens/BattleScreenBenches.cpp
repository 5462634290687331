/*
 * Tries two parts of the battle screen by hand: a display of scores whose totals are counted here,
 * and the tutorial over a bar of ships that the overrides supply to the base class.
 */
#include "battle/mode/hud/BattleHud.h"
#include "debug/screens/FightTipsBench.h"
#include "naval/ships/bar/ShipsBuilderRender.h"
#include "player/ShipKind.h"

namespace Tessaron {

/// Gives either side a point on the battle's display of the scores.
class TestBattleHUD : public DebugPanel {
public:
    /// The template of the display.
    Required<Node> hud;
    // The scene can set these, so a count may start above zero.
    int scoreRed = 0, scoreYellow = 0;

    void Fields(FieldVisitor& v) override;
    void Start() override { render = Make<BattleHud>(hud); }
    void OnOverlay(Overlay& overlay) override {
        if (overlay.Button("Up Red"))
            ShowPoint(Side::First, ++scoreRed);
        if (overlay.Button("Up Yellow"))
            ShowPoint(Side::Second, ++scoreYellow);
    }

private:
    // The score is the new total and the 1 is the gain, so a third press of "Up Red" from zero
    // shows 3 and +1.
    void ShowPoint(Side loser, int score) {
        render->ShowScore(loser, score);
        render->ShowUpScore(1, loser);
    }

    Owned<BattleHud> render;
};
COMPONENT(TestBattleHUD, hud, scoreRed, scoreYellow)

/// The hints and side tips over the bar of ships.
class TestFightTutorial : public FightTipsBench {
public:
    void Fields(FieldVisitor& v) override {
        // Names and members pair up by order, so "settingsPrefab" fills settingsTemplate.
        v.All("tipObj, settingsPrefab, modelPanelShipBuilder, listSteps, numStep", tipObj, settingsTemplate,
              modelPanelShipBuilder, listSteps, numStep);
    }

private:
    void ShowBar(Bounds spawnArea, int cost) override {
        renderShipBuilder = Make<ShipsBuilderRender>(modelPanelShipBuilder, spawnArea);
        renderShipBuilder->AddSlot(std::string(ShipKind::shun), cost);
        renderShipBuilder->Show();
    }
    bool ClosesLastHint() const override { return true; }
    // Uses the bar that ShowBar makes, so ShowBar must have run before.
    void RunTutorialBuildingShip() override { renderShipBuilder->RunTutorialBuildingShip(); }

    Owned<ShipsBuilderRender> renderShipBuilder;
};
REGISTER_COMPONENT(TestFightTutorial);

} // namespace Tessaron
