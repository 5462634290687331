#include "battle/sides/cards/TroopsBuider.h"

#include "battle/sides/cards/PowerPreview.h"
#include "battle/sides/cards/TroopsBuilderRender.h"
#include "battle/sides/people/PeopleCounter.h"
#include "battle/troops/SourceTroops.h"
#include "engine/core/Find.h"
#include "engine/scene/Scene.h"

TroopsBuider::TroopsBuider(Ref<Node> given, const TroopBuiderData& data, Ref<PeopleCounter> counter,
                           Side side, bool collectStats)
    : model(std::move(given)), counter(std::move(counter)) {
    const auto zone =
        The<Scene>().Find(side == Side::First ? data.nameSourceAreaSide1 : data.nameSourceAreaSide2);
    sourceTroops = Make<SourceTroops>(zone, data.sourceData, collectStats);
    if (side == Side::First)
        PutUpBar(side);
}

void TroopsBuider::PutUpBar(Side side) {
    render = Make<TroopsBuilderRender>(model, sourceTroops->Area());
    render->onBuild.Add(*this, [this, side](const TroopSpawnPlace& order) {
        if (Build(order, side))
            onBuildRenderCall.Raise(order.kind);
    });
    if (render->ShowsPower())
        preview = Make<PowerPreview>(sourceTroops, render);
    counter->Counter.Amount.Subscribe(*this, [this](float) { RefreshCards(); });
    Hide();
}

void TroopsBuider::RefreshCards() {
    if (render)
        render->SetResource(counter->Amount(), priceUnits);
}

void TroopsBuider::AddTroop(const std::string& kind, int cost) {
    priceUnits.push_back({kind, cost});
    if (const auto card = render ? render->AddSlot(kind, cost) : nullptr; card && preview)
        preview->Follow(*card);
    RefreshCards();
}

bool TroopsBuider::Remove(const std::string& kind) {
    const size_t removed = std::erase_if(priceUnits, [&](const auto& card) { return card.kindID == kind; });
    for (size_t i = 0; i < removed && render; ++i)
        render->RemoveSlot(kind);
    return removed > 0;
}

const PriceUnits* TroopsBuider::FindCard(std::string_view kind) const {
    return FindBy(priceUnits, &PriceUnits::kindID, kind);
}

std::vector<std::string> TroopsBuider::AllAvailableTroops() const {
    std::vector<std::string> kinds;
    for (const auto& card : priceUnits)
        kinds.push_back(card.kindID);
    return kinds;
}

bool TroopsBuider::Build(const TroopSpawnPlace& order, Side side) {
    const auto* card = FindCard(order.kind);
    if (!card)
        return false;
    const auto price = static_cast<float>(card->price);
    if (counter->Amount() < price || !sourceTroops->Spawn(order.pos, order.kind, side))
        return false;
    counter->Counter.Decrease(price);
    return true;
}

std::vector<Ref<ITroop>> TroopsBuider::Troops() const {
    return sourceTroops->GetTroops();
}

void TroopsBuider::HoldTroops() const {
    for (const auto& troop : Troops())
        troop->Deactivate();
}

void TroopsBuider::ReleaseTroops() const {
    for (const auto& troop : Troops())
        if (!troop->IsActive())
            troop->Activate();
}

Ref<TroopsBuilderRender> TroopsBuider::Render() const {
    return render;
}

void TroopsBuider::Activate() {
    Show();
    if (render)
        render->SetPlayable(true);
}

void TroopsBuider::Deactivate() {
    if (render)
        render->SetPlayable(false);
}

void TroopsBuider::Show() {
    if (render)
        render->Show();
}

void TroopsBuider::Hide() {
    if (render)
        render->Hide();
}

void TroopsBuider::ShowDemoBuild() {
    if (render)
        render->RunTutorialBuildingShip();
}

void TroopsBuider::Destroy() {
    if (counter)
        counter->Destroy();
    if (const auto bar = std::move(render))
        bar->Destroy();
    sourceTroops->Destroy();
    priceUnits.clear();
    model.reset();
}
