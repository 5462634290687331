/*
 * Shows its node for a limited time in a chain of tweens, each started when the one before
 * completes. With the default times it grows for 1 second, stays for 2 and dissolves for 1, so the
 * node is gone after about 4.
 */
#include "app/spare/props/RandomMaterialHide.h"

#include "engine/core/Random.h"
#include "engine/scene/Node.h"
#include "engine/tweens/Tween.h"
#include "platform/Console.h"

namespace Orvik {

COMPONENT(RandomMaterialHide, materials, showDuration, delayBeforeHiding, hideDuration)

void RandomMaterialHide::Start() {
    const auto meshRenderer = GetNode().GetInChildren<MeshRenderer>();
    if (!meshRenderer)
        return Console::Error("MeshRenderer not found on any child objects!");
    // Must be read before the scale is set to zero, as it is the size to grow back to.
    const Vec3 originalScale = GetNode().LocalScale();
    GetNode().SetLocalScale(Math::zero);
    if (materials.empty())
        return Console::Error("Materials list is empty! Please assign materials to the list.");
    meshRenderer->material = The<Random>().Pick(materials);
    // Hiding starts from the completion, so its delay counts from the moment the node has full
    // size.
    Tween::Scale(GetNode(), originalScale, showDuration)
        .Eased(Ease::Linear)
        .OnComplete(*this, [this, meshRenderer] { Hide(meshRenderer); });
}

void RandomMaterialHide::Hide(const Ref<MeshRenderer>& meshRenderer) {
    // Raising the cutoff makes more and more of the material's surface drop out, which gives the
    // dissolve.
    Tween::Value(*this, 0.f, 0.5f, hideDuration,
                 [meshRenderer](float cutoff) { meshRenderer->material.cutoff = cutoff; })
        .Eased(Ease::Linear)
        .Delay(delayBeforeHiding)
        .OnComplete(*this, [this] { GetNode().Destroy(); });
}

} // namespace Orvik
