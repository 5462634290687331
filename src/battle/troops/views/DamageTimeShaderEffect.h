#pragma once

#include "engine/render/drawables/MeshRenderer.h"

/// Flashes a wall or a building when it is hit.
class DamageTimeShaderEffect : public Component {
public:
    float fadeDuration = 0.5f;
    Color color;
    /// Without any: those on the active nodes here and below whose names contain "model".
    std::vector<Ref<MeshRenderer>> materials;

    void Fields(FieldVisitor& v) override;
    void Start() override;
    void TakeDamage();
};
