/*
 * Keeps the cards of a side with their prices, and turns orders into units that are paid from the
 * counter of people. An order from the bar runs through the handler of `PutUpBar` into `Build`,
 * and only a success is raised further. When the amount changes or a card is added, `RefreshCards`
 * hands amount and prices to the bar. A hold is remembered in `heldBut`, so that `Build` can apply
 * it to newcomers.
 */
#include "battle/sides/cards/UnitsBuilder.h"

#include "battle/sides/ViewBattlefield.h"
#include "battle/sides/cards/UnitsBuilderRender.h"
#include "battle/sides/people/PeopleCounter.h"
#include "engine/core/Find.h"
#include "engine/scene/Scene.h"
#include "foundation/registry/ObjectCollect.h"

UnitsBuilder::UnitsBuilder(Ref<Node> model, Ref<PeopleCounter> counter)
    : model(std::move(model)), counter(std::move(counter)) {}

UnitsBuilder::~UnitsBuilder() = default;

Ref<Node> UnitsBuilder::FindZone(const UnitsBuilderData& data, Side side) {
    return The<Scene>().Find(side == Side::First ? data.nameSourceAreaSide1 : data.nameSourceAreaSide2);
}

void UnitsBuilder::PutUpBar(Owned<UnitsBuilderRender> bar, Side side) {
    render = std::move(bar);
    render->onBuild.Add(*this, [this, side](const TroopSpawnPlace& order) {
        if (Build(order, side))
            onBuildRenderCall.Raise(order.kind);
    });
    counter->Counter.Amount.Subscribe(*this, [this](float) { RefreshCards(); });
    Hide();
}

void UnitsBuilder::RefreshCards() {
    if (render)
        render->SetResource(counter->Amount(), priceUnits);
}

Ref<SlotUnitRender> UnitsBuilder::AddCard(const std::string& kind, int cost) {
    priceUnits.push_back({kind, cost});
    auto card = render ? render->AddSlot(kind, cost) : nullptr;
    RefreshCards();
    return card;
}

// The price list may hold a kind twice, and `RemoveSlot` takes away one slot per call, so it runs
// once for each price erased.
bool UnitsBuilder::Remove(const std::string& kind) {
    const size_t removed = std::erase_if(priceUnits, [&](const auto& card) { return card.kindID == kind; });
    for (size_t i = 0; i < removed && render; ++i)
        render->RemoveSlot(kind);
    return removed > 0;
}

const PriceUnits* UnitsBuilder::FindCard(std::string_view kind) const {
    return FindBy(priceUnits, &PriceUnits::kindID, kind);
}

bool UnitsBuilder::Build(const TroopSpawnPlace& order, Side side) {
    const auto* card = FindCard(order.kind);
    if (!card)
        return false;
    const auto price = static_cast<float>(card->price);
    if (counter->Amount() < price)
        return false;
    // The people are charged only after `Spawn` has given a unit, so a refused place costs
    // nothing. With 30 people and a price of 30 the order passes the check above and leaves 0.
    const auto unit = Spawn(order, side);
    if (!unit)
        return false;
    HoldIfAsked(*unit);
    counter->Counter.Decrease(price);
    return true;
}

void UnitsBuilder::HoldUnits(const std::string& butKind) {
    heldBut = butKind;
    // The grounds of an earlier hold go first, or a unit that is held again would keep two.
    keptGrounds.clear();
    for (const auto& unit : Units())
        HoldIfAsked(*unit);
}

void UnitsBuilder::HoldIfAsked(IUnit& unit) {
    if (heldBut && unit.Kind() != *heldBut && !unit.IsDie())
        Hold(unit);
}

void UnitsBuilder::Hold(IUnit& unit) {
    unit.Deactivate();
    ObjectCollect::Registry(*keptGrounds.emplace_back(Make<KeptGround>(unit.WalkSize())));
}

// Wakes whatever stands still and lives, so a unit stopped by `Hold` alone is released here as
// well.
void UnitsBuilder::ReleaseUnits() {
    heldBut.reset();
    keptGrounds.clear();
    for (const auto& unit : Units())
        if (!unit->IsActive() && !unit->IsDie())
            unit->Activate();
}

Ref<UnitsBuilderRender> UnitsBuilder::Bar() const {
    return render;
}

void UnitsBuilder::Activate() {
    Show();
    if (render)
        render->SetPlayable(true);
}

void UnitsBuilder::Deactivate() {
    if (render)
        render->SetPlayable(false);
}

void UnitsBuilder::Show() {
    if (render)
        render->Show();
}

void UnitsBuilder::Hide() {
    if (render)
        render->Hide();
}

void UnitsBuilder::ShowDemoBuild() {
    if (render)
        render->RunTutorialBuildingShip();
}
