#include "battle/troops/SourceTroops.h"

#include "battle/troops/components/CrewComponent.h"
#include "engine/core/Strings.h"
#include "engine/scene/Templates.h"

SourceTroops::SourceTroops(const Ref<Node>& model, SourceTroopsData given, bool collectStats)
    : SourceUnits(model, given.hoowerData, "troop"), data(std::move(given)), collectStats(collectStats),
      troops(TroopKind::All().size()) {}

Ref<Troop> SourceTroops::Spawn(Vec3 pos, std::string_view kindShip, Side side) {
    const auto kind = Strings::ToLower(kindShip);
    const int index = TroopKind::IndexOf(kind);
    if (!CanSpawn() || index < 0 || !data.GetPrefab(kind))
        return {};

    const Vec3 place{pos.x, zone->Position().y, pos.z};
    const Ref<Troop> troop = troops[static_cast<size_t>(index)].emplace_back(Create(side, place, kind));
    DrawPeopleTo(troop->Transform(), side);
    if (const auto crew = troop->GetEntity().FindComp<CrewComponent>())
        crew->state.currentAmount = crew->state.maxAmount;
    troop->Activate();
    return troop;
}

Owned<Troop> SourceTroops::Create(Side side, Vec3 startPos, std::string_view kind) const {
    if (TroopKind::IndexOf(kind) < 0)
        kind = TroopKind::TROOP1;
    const auto model = Instantiate(data.GetPrefab(kind), startPos, Facing());
    auto troop = Make<Troop>(std::string(kind), model, data.GetData(kind), side, collectStats);
    troop->Mobilize(side);
    return troop;
}

std::vector<Ref<ITroop>> SourceTroops::GetTroops() const {
    std::vector<Ref<ITroop>> living;
    for (const auto& ofKind : troops)
        for (const auto& troop : ofKind)
            if (!troop->IsDie() && troop->Transform())
                living.emplace_back(troop);
    return living;
}

float SourceTroops::CalculatePower(std::string_view kind, std::string_view attackMaterial) const {
    const TroopData& fresh = *GetData(kind);
    return fresh.Power(kind, fresh.healthData.startAmount, attackMaterial);
}

void SourceTroops::Destroy() {
    SourceUnits::Destroy();
    for (auto& ofKind : troops)
        for (const auto& troop : std::exchange(ofKind, {}))
            troop->Destroy();
}
