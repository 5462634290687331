/*
 * Casts one ray ahead of the gun for each arming, and hands the first fitting hit to the harpoon.
 */
#include "naval/weapons/harpoon/HarpoonFireComponent.h"

#include "battle/UnitContracts.h"
#include "engine/physics/Physics.h"
#include "foundation/impact/PartObject.h"
#include "foundation/impact/ReceiveImpact.h"
#include "naval/weapons/harpoon/HarpoonComponent.h"

namespace Tessaron {

void HarpoonFireComponent::Update(HarpoonComponent& harpoon, const Node& trHarpoon) {
    // The shot is used up before the ray is cast, so a miss needs a new arming too.
    if (std::exchange(isMadeFire, true))
        return;
    for (const auto& hit : The<Physics>().RayAll(trHarpoon.Position(), trHarpoon.Forward(),
                                                 data.flyMaxDistance, LayerMask::All())) {
        const auto part = hit.GetNode().Get<PartObject>();
        const auto owner = part ? part->Owner.As<IIntID>() : nullptr;
        // A hit that does not fit is passed over, so the ray reaches beyond its own ship.
        if (owner && owner->ID() != harpoon.idSource && hit.GetNode().Get<ReceiveImpact>())
            return harpoon.StickIn(*part, hit.point);
    }
}

} // namespace Tessaron
