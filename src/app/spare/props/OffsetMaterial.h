#pragma once

#include "engine/render/drawables/MeshRenderer.h"

/// Scrolls the texture of a mesh.
class OffsetMaterial : public Component {
public:
    Ref<MeshRenderer> mat; ///< The renderer that has the material.
    Vec2 speed{0};         ///< In textures a second.

    void Fields(FieldVisitor& v) override;
    void Update() override;
};
