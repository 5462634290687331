#pragma once

#include "engine/render/drawables/MeshRenderer.h"

/// Enables the renderers of one level of detail, by how large the main camera sees them all.
class LODGroup : public Component {
public:
    struct Level {
        /// It shows down to this share of the picture's height; below that of the last, nothing does.
        float height = 0;
        std::vector<Ref<MeshRenderer>> renderers;
        FIELDS(height, renderers)
    };

    std::vector<Level> levels; ///< The finest first.

    void Fields(FieldVisitor& v) override;
    void Start() override { RecalculateBounds(); }
    void LateUpdate() override;

    /// For after the levels have changed.
    void RecalculateBounds();

private:
    Bounds bounds; ///< In the node's space.
};
