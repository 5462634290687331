/*
 * Finds battle objects by id, hands a model's parts to their owner, and builds the filters that
 * tell friend from foe among such owners.
 */
#include "battle/UnitContracts.h"

#include "foundation/impact/PartObject.h"
#include "foundation/registry/ObjectCollect.h"

namespace {

bool Opposes(const Tracked& object, Side side) {
    const auto* sided = As<ISide>(&object);
    // An object without a side is nobody's opponent, while one whose side is `None` opposes both
    // `First` and `Second`.
    return sided && sided->GetSide() != side;
}

} // namespace

PartList ClaimParts(const Node& model, Tracked& owner) {
    auto parts = model.GetAllInChildren<PartObject>();
    for (const auto& part : parts)
        part->Owner = owner;
    return parts;
}

Ref<IIntID> FindUnit(int id) {
    return ObjectCollect::Get<IIntID>([id](const IIntID& unit) { return unit.ID() == id; });
}

OwnerFilter OpponentsOf(Side side) {
    return [side](const Tracked& object) { return Opposes(object, side); };
}

OwnerFilter LivingEnemiesOf(Side side) {
    return [side](const Tracked& object) {
        const auto* mortal = As<IDie>(&object);
        return mortal && !mortal->IsDie() && Opposes(object, side);
    };
}
