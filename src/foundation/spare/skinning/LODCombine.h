#pragma once

#include "engine/render/drawables/MeshRenderer.h"

namespace Helpers {

/// At its start, merges the meshes below it that are named like "Oak_LOD1" by level and material, and makes
/// an `LODGroup` of them. Meshes that are switched off are destroyed.
class LODCombine : public Component {
public:
    using Meshes = std::vector<Ref<MeshRenderer>>;

    /// The shares of the picture's height down to which the levels show.
    float LODlevel0 = 0.8f, LODlevel1 = 0.5f, LODlevel2 = 0.1f;

    void Fields(FieldVisitor& v) override;
    void Start() override;

    /// Merges those of equal material and, with `usePref`, equal ending; one that is alone stays as it is.
    static Meshes CombineMeshes(Meshes list, bool usePref);
    /// The meshes that belong to no level.
    Meshes FindIgnoreLODMeshes() const { return FindMeshes(false); }

private:
    Meshes FindMeshes(bool ofLevels) const;
};

} // namespace Helpers
