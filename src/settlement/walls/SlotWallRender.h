#pragma once

#include "settlement/construction/BuildCountdown.h"
#include "settlement/construction/SlotMarker.h"

class IEffect;
class Wall;
class WallRender;
class WallUpgradeSettings;
struct WallData;

/// One wall place of the base: the wall that stands on it, the preview of the next, and its running build.
class SlotWallRender : public SlotMarker {
public:
    /// The running build, also while it is not counted down because the page is hidden.
    std::optional<UpgradeState> Upgradestate;
    Owned<BuildCountdown> Build;

    /// `model` carries the models of all levels. A place without one shows no wall.
    SlotWallRender(const Ref<Node>& marker, const Ref<Node>& place, Ref<Node> model);

    bool IsUpgrading() const { return Upgradestate.has_value(); }
    Ref<::Wall> Wall() const;
    /// Replaces the wall that stands here.
    void SetWall(int idSource, const WallData& data);

    /// Shows that level see-through, in place of the wall.
    void ShowPreview(const std::string& upgradeId);
    void HidePreview();
    void SetMarkers(bool shown);

    /// The bar over the place, and the builders' dust.
    void ShowWork(float progress, float secondsLeft);
    /// Ends the work, and lets the wall pop up.
    void ShowWorkDone();
    void StopCountdown();
    /// Also stops the countdown.
    void Hide() override;

private:
    void ShowWhatStands();

    Ref<WallUpgradeSettings> currentWall;
    Ref<Node> model;
    Owned<::Wall> wall;
    Owned<WallRender> previewWall;
    Owned<IEffect> dust, cheer;
};
