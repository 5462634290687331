#pragma once

#include "battle/Side.h"
#include "battle/sides/buildings/BuildingRenderSettings.h"
#include "foundation/ui/progress/ProgressBarForm.h"

/// Shows a building on its place: whole, burning, or as a ruin under the conqueror's banner.
class BuildingRender : public Tracked {
public:
    BuildingRender(Ref<BuildingRenderSettings> settings, Side side) : BuildingRender(settings, side, true) {}

    const Ref<Node>& Transform() const { return place; }
    void Recolor(Side side);
    void ChangeSide(Side side);
    /// For no side these act on the preview.
    void Show(Side side) { SetShown(side, true); }
    void Hide(Side side) { SetShown(side, false); }
    void Hurt(float damage, float healthLeft01);
    void Destruction(Side conqueror);

protected:
    BuildingRender(Ref<BuildingRenderSettings> settings, Side side, bool recolors);

private:
    void SetShown(Side side, bool shown);
    void ClearAway() const;
    void LightFires(int burning) const;
    void Dress(const Ref<Node>& model, Side side) const;

    Ref<BuildingRenderSettings> settings;
    Ref<Node> place;
    bool recolors;
    Ref<Node> healthBarPattern;
    Owned<ProgressBarForm> healthBar;
    Owned<IEffect> destructionBuildingEffect;
};

/// One that keeps the colours of its template.
class OrvikBuildingRender : public BuildingRender {
public:
    OrvikBuildingRender(Ref<BuildingRenderSettings> settings, Side side)
        : BuildingRender(settings, side, false) {}
};
