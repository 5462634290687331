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

    /// `passed` is the share of the time, 0…1.
    void Show(float passed) const;

private:
    Ref<MeshRenderer> targetRenderer;
};
