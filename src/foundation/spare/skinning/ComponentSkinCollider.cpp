/*
 * Bakes the skinned mesh into the collider's mesh on each Update, then tells the collider that its
 * shape has changed.
 */
#include "foundation/spare/skinning/ComponentSkinCollider.h"

REGISTER_COMPONENT(ComponentSkinCollider);

void ComponentSkinCollider::Start() {
    skinRender = GetNode().Get<SkinnedMeshRenderer>();
    meshCollider = GetNode().Get<MeshCollider>();
    // The node must have its MeshCollider by now. It gets a mesh of its own, since Update
    // overwrites that mesh in place.
    meshCollider->mesh = std::make_shared<Mesh>();
}

void ComponentSkinCollider::Update() {
    if (!skinRender || !meshCollider)
        return;
    skinRender->BakeMesh(*meshCollider->mesh);
    meshCollider->Reshaped();
}
