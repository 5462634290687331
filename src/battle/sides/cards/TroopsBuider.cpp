/*
 * Joins a side's cards to the source that makes its troops: an order goes to Spawn, and the troops
 * are read back through Troops and Units. Sides other than First get no bar here, and so no
 * preview.
 */
#include "battle/sides/cards/TroopsBuider.h"

#include "battle/sides/cards/PowerPreview.h"
#include "battle/sides/cards/TroopsBuilderRender.h"
#include "battle/troops/SourceTroops.h"

TroopsBuider::TroopsBuider(Ref<Node> bar, const TroopBuiderData& data, Ref<PeopleCounter> counter, Side side,
                           bool collectStats)
    : UnitsBuilder(std::move(bar), std::move(counter)),
      sourceTroops(Make<SourceTroops>(FindZone(data, side), data.sourceData, collectStats)) {
    if (side != Side::First)
        return;
    // The parameter has been moved into the base by now, so the inherited model is used. The bar
    // must be up before Render is asked for it.
    PutUpBar(Make<TroopsBuilderRender>(model, sourceTroops->Area()), side);
    if (Render()->ShowsPower())
        preview = Make<PowerPreview>(sourceTroops, Render());
}

void TroopsBuider::AddTroop(const std::string& kind, int cost) {
    // AddCard may give no card, and there is no preview unless the bar shows power.
    if (const auto card = AddCard(kind, cost); card && preview)
        preview->Follow(*card);
}

Ref<IUnit> TroopsBuider::Spawn(const TroopSpawnPlace& order, Side side) {
    return sourceTroops->Spawn(order.pos, order.kind, side);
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

std::vector<Ref<IUnit>> TroopsBuider::Units() const {
    const auto troops = Troops();
    // Built from a range, since a vector of ITroop refs does not convert to one of IUnit refs.
    return {troops.begin(), troops.end()};
}

Ref<TroopsBuilderRender> TroopsBuider::Render() const {
    return Bar().As<TroopsBuilderRender>();
}
