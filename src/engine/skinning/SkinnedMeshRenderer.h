#pragma once

#include "engine/models/Models.h"
#include "engine/render/Drawable.h"
#include "engine/skinning/SkinMaterial.h"
#include "engine/skinning/SkinnedMesh.h"

/// Shows a mesh bent by its bones. That is worked out anew for every picture, so it is for a few things only:
/// the figures of a crowd are rigid parts.
class SkinnedMeshRenderer : public Drawable {
public:
    /// Without a `sharedMesh`, this is tied to the bones as they stand when the renderer wakes.
    ModelName model;
    std::vector<Ref<Node>> bones;
    Ref<Node> rootBone; ///< Stands in for a bone that is gone.
    /// One for each sub-mesh; one that has none is not drawn.
    std::vector<SkinMaterial> materials;
    std::shared_ptr<SkinnedMesh> sharedMesh;

    void Fields(FieldVisitor& v) override;
    void Awake() override { Skin(); }
    void Submit(DrawList& list) override;

    /// The `sharedMesh`, which is made now if there is none yet.
    SkinnedMesh& Skin();
    /// Writes the present pose into a mesh, in the node's space.
    void BakeMesh(Mesh& into);

private:
    std::vector<Mat4> BonePlaces() const;

    std::vector<Mesh> drawn;
};
