/*
 * Casts a ray from the gun, hangs a point on the part that it hits and remembers the ship that
 * owns the part; `Update` then tests whether the hold still stands.
 */
#include "naval/combat/harpoon/HarpoonComponent.h"

#include "engine/physics/Physics.h"
#include "foundation/impact/PartObject.h"
#include "foundation/impact/ReceiveImpact.h"
#include "naval/ships/IShip.h"

namespace Tessaron {

void HarpoonComponent::Shoot(const Node& gun, float flyMaxDistance) {
    for (const auto& hit :
         The<Physics>().RayAll(gun.Position(), gun.Forward(), flyMaxDistance, LayerMask::All())) {
        const auto part = hit.GetNode().Get<PartObject>();
        const auto owner = part ? part->Owner.As<IIntID>() : nullptr;
        if (!owner || owner->ID() == idSource || !hit.GetNode().Get<ReceiveImpact>())
            continue;
        // As a child of the struck node, the point moves along with it, and `Update` finds the
        // part again through its parent.
        fixedPoint = Node::Create("HarpoonPointHit", hit.GetNode());
        fixedPoint->SetPosition(hit.point);
        const auto ship = part->Owner.As<IShip>();
        connectEntity = ship ? &ship->GetEntity() : nullptr;
        return;
    }
}

void HarpoonComponent::Update(Side ownerSide, bool lostConnect) {
    if (!fixedPoint && !connectEntity)
        return;
    // If the point is gone but the entity is still held, `part` and `ship` stay null, and the hook
    // lets go.
    const auto part = fixedPoint ? fixedPoint->Parent()->Get<PartObject>() : nullptr;
    const auto ship = part ? part->Owner.As<IShip>() : nullptr;
    if (lostConnect || !ship || ship->IsDie() || ship->GetSide() == ownerSide)
        Release();
}

void HarpoonComponent::Release() {
    connectEntity = {};
    fixedPoint.reset();
}

} // namespace Tessaron
