#pragma once

#include "engine/render/drawables/MeshRenderer.h"

namespace Orvik {

/// Grows in with one of its materials, stays a while, dissolves and destroys its node.
class RandomMaterialHide : public Component {
public:
    std::vector<Material> materials;
    float showDuration = 1;
    float delayBeforeHiding = 2;
    float hideDuration = 1;

    void Fields(FieldVisitor& v) override;
    void Start() override;

private:
    void Hide(const Ref<MeshRenderer>& meshRenderer);
};

} // namespace Orvik
