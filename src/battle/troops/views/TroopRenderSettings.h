#pragma once

#include "battle/troops/components/ProgressLineRenderComponent.h"
#include "engine/paint/WorldLabel.h"
#include "engine/render/drawables/MeshRenderer.h"
#include "foundation/effects/EffectCompoundSettings.h"

/// Marks the body of a troop, and names what is shown of the troop as a whole.
class TroopRenderSettings : public Component {
public:
    /// The troop is removed when the life time of `destroy` is over. It and `spawn` stand beside the body,
    /// which is hidden at death.
    Ref<EffectCompoundSettings> destroy, spawn, fire, shoot;
    Ref<Node> rootTrailForScale; ///< One unit long, backwards.
    Ref<MeshRenderer> rendererTrail;
    Material matTrailBlueSide, matTrailRedSide;
    Ref<Node> progressBar;
    Ref<Node> progressBarRedSide; ///< Where the other side has a bar of its own.
    ProgressLineRenderComponent::Data crewHealthLine;
    bool healthRender = true;
    Ref<WorldLabel> power; ///< Its parent is shown and hidden.

    void Fields(FieldVisitor& v) override;
};
