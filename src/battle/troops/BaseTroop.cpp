#include "battle/troops/BaseTroop.h"

#include "battle/troops/components/SideComponent.h"
#include "battle/troops/views/TroopRenderSettings.h"
#include "engine/core/EnumNames.h"
#include "foundation/impact/PartObject.h"
#include "foundation/info/GameInfo.h"

BaseTroop::BaseTroop(std::string kind, const Node& model, SharedTroopData given, Side side)
    : data(std::move(given)), body(model.GetInChildren<TroopRenderSettings>()->GetNode()),
      health(entity.Add<Health>(data->healthData)), id(GameInfo::GetUniqueID()), kind(std::move(kind)),
      tags{"troop", EnumName(side)}, parts(ClaimParts(model, *this)),
      walkSize{body->Position(), {data->steerData.sizeXBody / 2, 1, data->steerData.sizeZBody / 2}} {}

Bounds BaseTroop::WalkSize() const {
    if (body)
        walkSize.center = body->Position();
    return walkSize;
}

SideComponent* BaseTroop::FindSide() const {
    if (!sideComp)
        sideComp = entity.FindComp<SideComponent>();
    return sideComp.Get();
}

Side BaseTroop::GetSide() const {
    const auto* component = FindSide();
    return component ? component->state.side : Side::None;
}

void BaseTroop::SetSide(Side side) {
    if (auto* component = FindSide())
        component->state.side = side;
}

void BaseTroop::Die() {
    if (!IsDie())
        health->Amount.Force(0);
}

void BaseTroop::Repair(float amount) {
    if (health && state != State::Die)
        health->Increase(amount);
}

float BaseTroop::GetPower(std::string_view enemyKind, const TroopData& enemy) const {
    return data->Power(kind, HealthAmount(), enemy.AttackMaterial(enemyKind));
}

void BaseTroop::Disband() {
    entity.Destroy();
    for (const auto& part : std::exchange(parts, {}))
        if (part)
            part->Owner = {};
    if (!IsDie())
        state = State::None;
}
