/*
 * These are the rules by which the steerings judge a part that their probe has hit, from its tag
 * and the side and kind of its owner. The two lookups at the top go through the owner's interfaces
 * and are shared with the corvette's steering.
 */
#include "naval/ships/helm/Steerings.h"

#include "engine/core/Strings.h"
#include "foundation/impact/PartObject.h"
#include "naval/ships/IShip.h"
#include "naval/ships/PartTag.h"

namespace Tessaron {

namespace {

// `Side::None` has `Side::First` for its enemy.
Side EnemyOf(Side side) {
    return side == Side::First ? Side::Second : Side::First;
}

} // namespace

std::optional<Side> SideOfOwner(const PartObject& part) {
    const auto sided = part.Owner.As<ISide>();
    return sided ? std::optional(sided->GetSide()) : std::nullopt;
}

bool IsPartOfKind(const PartObject& part, std::string_view kind) {
    const auto ship = part.Owner.As<IShip>();
    return ship && ship->Kind() == kind;
}

bool SteerKamikaze::IsObstacle(const PartObject* part, const Hit&) const {
    // A part without an owner fails the comparison too, so it stays an obstacle.
    if (!part || part->tag == PartTag::wall || SideOfOwner(*part) != EnemyOf(side))
        return true;
    return !Strings::Contains(part->tag, ignoredTag) && !Strings::Contains(part->tag, PartTag::bodyship);
}

bool SteerRam::IsObstacle(const PartObject* part, const Hit&) const {
    if (!part || part->tag == PartTag::wall)
        return true;
    // Folds "no owner" and "owner without a side" into one value, and both are run at.
    const Side owner = SideOfOwner(*part).value_or(Side::None);
    return !Strings::Contains(part->tag, ignoredTag) && owner != Side::None && owner != EnemyOf(side);
}

bool SteerMortar::IsObstacle(const PartObject* part, const Hit&) const {
    return !part || part->tag == PartTag::wall ||
           (SideOfOwner(*part) && !IsPartOfKind(*part, ShipKind::kamikaze));
}

bool SteerOccupation::IsObstacle(const PartObject* part, const Hit&) const {
    // Without a tag to look for, everything is an obstacle.
    return !part || ignoredTag.empty() || !Strings::Contains(part->tag, ignoredTag);
}

} // namespace Tessaron
