/*
 * Keeps a unit's identity, place, side and health. The side lives in the entity's `SideComponent`,
 * which is looked up on first need. This class neither creates `health` nor moves `state` on:
 * derived classes must do so, and `health` must be set before it is read, forced or increased.
 */
#include "battle/BaseUnit.h"

#include "battle/troops/capture/CapturerColony.h"
#include "battle/troops/components/SideComponent.h"
#include "engine/core/EnumNames.h"
#include "foundation/impact/PartObject.h"
#include "foundation/info/GameInfo.h"

BaseUnit::BaseUnit(std::string kind, std::string tag, Side side, const Node& model, Ref<Node> given,
                   Vec3 walkExtents)
    : body(std::move(given)), id(GameInfo::GetUniqueID()), kind(std::move(kind)),
      tags{std::move(tag), EnumName(side)}, parts(ClaimParts(model, *this)),
      walkSize{body->Position(), walkExtents} {}

Bounds BaseUnit::WalkSize() const {
    // Only the centre follows the body; the extents stay as constructed.
    walkSize.center = body->Position();
    return walkSize;
}

SideComponent* BaseUnit::FindSide() const {
    // A failed search is not remembered, so a component added later is still found.
    if (!sideComp)
        sideComp = entity.FindComp<SideComponent>();
    return sideComp.Get();
}

Side BaseUnit::GetSide() const {
    const auto* component = FindSide();
    return component ? component->state.side : Side::None;
}

void BaseUnit::SetSide(Side side) {
    if (auto* component = FindSide())
        component->state.side = side;
}

void BaseUnit::Die() {
    // `IsDie` is also true in `None`, so a unit that has not spawned keeps its health untouched.
    if (!IsDie())
        health->Amount.Force(0);
}

void BaseUnit::Repair(float amount) {
    if (state != State::Die)
        health->Increase(amount);
}

bool BaseUnit::IsCapturing() const {
    const auto capturer = CaptureColony();
    return capturer && capturer->IsCapturing();
}
