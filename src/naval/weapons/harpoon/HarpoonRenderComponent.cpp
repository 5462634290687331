/*
 * Stretches the rope from the gun to the hook with the arrow at its end, provided that the data
 * has both.
 */
#include "naval/weapons/harpoon/HarpoonRenderComponent.h"

namespace Tessaron {

COMPONENT(HarpoonRenderSettings, harpoon)

void HarpoonRenderComponent::Update(const Ref<Node>& from, const Ref<Node>& to) const {
    if (!data.rope || !data.arrow)
        return;
    data.rope->GetNode().SetActive(from && to);
    data.arrow->SetActive(static_cast<bool>(from));
    if (!from)
        return;
    if (to) {
        data.rope->points = {from->Position(), to->Position()};
        data.arrow->SetPosition(to->Position());
    } else if (data.arrow->LocalPosition() != Math::zero) {
        // Back to the origin of its parent, after it was placed at a hook.
        data.arrow->SetLocalPosition(Math::zero);
    }
}

} // namespace Tessaron
