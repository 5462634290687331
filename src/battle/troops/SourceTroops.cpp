/*
 * Turns a kind and a place into a squad ready to fight, and keeps it until it raises `onRelease`.
 * `Spawn` checks the request, has `Create` build and mobilize the troop, files it in `troops` and
 * activates it last.
 */
#include "battle/troops/SourceTroops.h"

#include "battle/troops/components/CrewComponent.h"
#include "engine/core/Strings.h"
#include "engine/scene/Templates.h"

SourceTroops::SourceTroops(const Ref<Node>& model, SourceTroopsData given, bool collectStats)
    : SourceUnits(model, given.hoowerData, "troop"), data(std::move(given)), collectStats(collectStats) {}

Ref<Troop> SourceTroops::Spawn(Vec3 pos, std::string_view kindShip, Side side) {
    const auto kind = Strings::ToLower(kindShip);
    const int index = TroopKind::IndexOf(kind);
    if (!CanSpawn() || index < 0 || !data.GetPrefab(kind))
        return {};

    const Vec3 place{pos.x, zone->Position().y, pos.z};
    // The new troop goes before the first one of a later kind, which keeps the list sorted by kind
    // and, within a kind, by age: beside indices 0, 0 and 5, another 0 lands third.
    const auto next = std::ranges::find_if(
        troops, [index](const auto& other) { return TroopKind::IndexOf(other->Kind()) > index; });
    const Ref<Troop> troop = *troops.insert(next, Create(side, place, kind));
    // The handler erases by identity, as later inserts shift the positions in the list.
    troop->onRelease.Add(*this, [this, fallen = troop.Get()] {
        std::erase_if(troops, [fallen](const auto& each) { return each.get() == fallen; });
    });
    DrawPeopleTo(troop->Transform(), side);
    if (const auto crew = troop->GetEntity().FindComp<CrewComponent>())
        crew->state.currentAmount = crew->state.maxAmount;
    troop->Activate();
    return troop;
}

Owned<Troop> SourceTroops::Create(Side side, Vec3 startPos, std::string_view kind) const {
    // The word itself is replaced, and not just the data, so that the troop also carries a known
    // kind.
    if (TroopKind::IndexOf(kind) < 0)
        kind = TroopKind::TROOP1;
    const auto model = Instantiate(data.GetPrefab(kind), startPos, Facing());
    auto troop = Make<Troop>(std::string(kind), model, data.GetData(kind), side, collectStats);
    troop->Mobilize(side);
    return troop;
}

std::vector<Ref<ITroop>> SourceTroops::GetTroops() const {
    std::vector<Ref<ITroop>> living;
    for (const auto& troop : troops)
        if (!troop->IsDie())
            living.emplace_back(troop);
    return living;
}

float SourceTroops::CalculatePower(std::string_view kind, std::string_view attackMaterial) const {
    const TroopData& fresh = *GetData(kind);
    return fresh.Power(kind, fresh.healthData.startAmount, attackMaterial);
}
