#pragma once

#include "engine/physics/MeshCollider.h"
#include "engine/skinning/SkinnedMeshRenderer.h"

/// Keeps the `MeshCollider` of its node in the pose of its `SkinnedMeshRenderer`.
class ComponentSkinCollider : public Component {
public:
    void Start() override;
    void Update() override;

private:
    Ref<SkinnedMeshRenderer> skinRender;
    Ref<MeshCollider> meshCollider;
};
