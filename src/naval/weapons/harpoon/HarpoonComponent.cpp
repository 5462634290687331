/*
 * Keeps the hook as a node below the part that was hit, so that it moves along with the ship, and
 * drops it when the hold has to end.
 */
#include "naval/weapons/harpoon/HarpoonComponent.h"

#include "foundation/impact/PartObject.h"
#include "naval/ships/IShip.h"

namespace Tessaron {

void HarpoonComponent::StickIn(PartObject& part, Vec3 point) {
    fixedPoint = Node::Create("HarpoonPointHit", part.GetNode());
    fixedPoint->SetPosition(point);
    const auto ship = part.Owner.As<IShip>();
    connectEntity = ship ? &ship->GetEntity() : nullptr;
}

void HarpoonComponent::Update(Side ownerSide, bool lostConnect) {
    if (!fixedPoint && !connectEntity)
        return;
    // The ship is looked up again through the hook's parent; if the hook is gone, this gives null
    // and leads to `Release`.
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
