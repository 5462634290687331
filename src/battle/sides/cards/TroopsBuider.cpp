#include "battle/sides/cards/TroopsBuider.h"

#include "battle/sides/cards/PowerPreview.h"
#include "battle/sides/cards/TroopsBuilderRender.h"
#include "battle/troops/SourceTroops.h"
#include "foundation/registry/ObjectCollect.h"

TroopsBuider::TroopsBuider(Ref<Node> bar, const TroopBuiderData& data, Ref<PeopleCounter> counter, Side side,
                           bool collectStats)
    : UnitsBuilder(std::move(bar), std::move(counter)),
      sourceTroops(Make<SourceTroops>(FindZone(data, side), data.sourceData, collectStats)) {
    if (side != Side::First)
        return;
    PutUpBar(Make<TroopsBuilderRender>(model, sourceTroops->Area()), side);
    if (Render()->ShowsPower())
        preview = Make<PowerPreview>(sourceTroops, Render());
}

void TroopsBuider::AddTroop(const std::string& kind, int cost) {
    if (const auto card = AddCard(kind, cost); card && preview)
        preview->Follow(*card);
}

bool TroopsBuider::Spawn(const TroopSpawnPlace& order, Side side) {
    const auto troop = sourceTroops->Spawn(order.pos, order.kind, side);
    if (troop && holdsTroops)
        Hold(*troop);
    return static_cast<bool>(troop);
}

std::vector<std::string> TroopsBuider::AllAvailableTroops() const {
    std::vector<std::string> kinds;
    for (const auto& card : Prices())
        kinds.push_back(card.kindID);
    return kinds;
}

std::vector<Ref<ITroop>> TroopsBuider::Troops() const {
    return sourceTroops->GetTroops();
}

void TroopsBuider::HoldTroops() {
    holdsTroops = true;
    keptGrounds.clear();
    for (const auto& troop : Troops())
        Hold(*troop);
}

void TroopsBuider::Hold(ITroop& troop) {
    troop.Deactivate();
    ObjectCollect::Registry(*keptGrounds.emplace_back(Make<KeptGround>(troop.WalkSize())));
}

void TroopsBuider::ReleaseTroops() {
    holdsTroops = false;
    keptGrounds.clear();
    for (const auto& troop : Troops())
        if (!troop->IsActive())
            troop->Activate();
}

Ref<TroopsBuilderRender> TroopsBuider::Render() const {
    return Bar().As<TroopsBuilderRender>();
}
