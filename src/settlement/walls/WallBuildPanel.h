#pragma once

#include "foundation/ui/Screen.h"
#include "settlement/walls/WallSettings.h"
#include "settlement/walls/WallShortage.h"

/// The panel that all wall places share: it offers the next level, or the boost of a running build.
class WallBuildPanel : public ScreenOf<WallUpgradeInfoSettngs> {
public:
    Event<> onBuild, onBoost, onClose;
    /// The build button was pressed while something is short.
    Event<> onRefused;

    /// Hidden at first.
    explicit WallBuildPanel(const Ref<Node>& pattern);

    void ShowOffer(const WallUpgradeInfoData& level, WallShortage shortage);
    /// The boost button comes a moment later, so that a double tap on "Build" spends no gold.
    void ShowRunning(const WallUpgradeInfoData& level);
    void ShowBoostPrice(int price, int gold);
    void ShowNoResource() { Trigger("Noresource"); }
    void Dismiss() override { onClose.Raise(); }
    bool IsShown() const { return root->ActiveSelf(); }

private:
    void ShowLevel(const WallUpgradeInfoData& level);
    void RenderParametersUpgrade(const WallUpgradeInfoData& level);
    void VisibleButtonBoost(bool visible);
    void VisiblePreBuildPanel(bool visible);
    void UnactiveButtonBuild(bool interactable);

    /// Brings the boost button or the experience lock.
    Timer delayedPart;
};
