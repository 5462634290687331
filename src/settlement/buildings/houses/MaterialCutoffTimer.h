#pragma once

#include "engine/scene/Component.h"

class MeshRenderer;

/// A clock's ring that closes. The `MeshRenderer` on its node shows a flat picture of a ring whose alpha
/// falls from `startCutoff` to `endCutoff` on its way round, and what is fainter than the cutoff is left out.
class MaterialCutoffTimer : public Component {
public:
    float startCutoff = 0.88f, endCutoff = 0.67f;

    void Fields(FieldVisitor& v) override;
    void Awake() override;
    void Update() override;

    /// The ring closes in that many seconds, of which some may have passed already.
    void SetTimer(float seconds, float passed = 0);

private:
    Ref<MeshRenderer> targetRenderer;
    float duration = 5, elapsed = 0;
};
