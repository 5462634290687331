/*
 * Casts one ray on behalf of the captains and judges the owner of the part that it meets.
 */
#include "naval/ships/captains/Captain.h"

#include "battle/troops/sight/ViewRayArea.h"

namespace Tessaron {

bool Captain::MeetsEnemyOf(Side side, Vec3 pos, Vec3 dir, float distance, LayerMask ignoreLayer) {
    const auto part = ViewRayArea::GetLook<PartObject>(pos, dir, distance, ~ignoreLayer);
    if (!part || !part->Owner)
        return false;
    const auto sided = part->Owner.As<ISide>();
    // An owner without a side counts as an enemy; a part without an owner does not.
    return !sided || sided->GetSide() != side;
}

} // namespace Tessaron
