/*
 * Runs one side's hand of cards and the purchase of troops with them. The constructor filters the
 * given kinds into a deck and deals up to three from it. A troop comes either through the
 * builder's own event or through `BuyTroop`; both end in `OnTroopBuilt`, which counts it and, with
 * a deck of more than three kinds, swaps the used card for one drawn at random.
 */
#include "battle/sides/OrvikBattlePlayer.h"

#include "battle/sides/BattlePlayerRenderSettings.h"
#include "battle/sides/RandomElements.h"
#include "engine/core/Strings.h"
#include "foundation/ui/forms/Form.h"
#include "platform/Console.h"

namespace {

constexpr size_t cardsInHand = 3;

} // namespace

// The base is initialised first and reads `given` through references, so `given` may be moved into
// `data` only afterwards.
OrvikBattlePlayer::OrvikBattlePlayer(Ref<Node> model, OrvikBattlePlayerData given, Ref<ITimerBattle> timer,
                                     int rank, bool collectStats)
    : BattleSide(std::move(model),
                 {given.side, given.counterPeopleData, given.collectPeople, given.builderData.canvasName},
                 std::move(timer), rank),
      data(std::move(given)) {
    Builder = Make<TroopsBuider>(Form::Create(Templates().builderModel, data.builderData.canvasName),
                                 data.builderData, People, Side, collectStats);
    Builder->onBuildRenderCall.Add(*this, [this](const std::string& kind) { OnTroopBuilt(kind); });
    DealCards();
}

void OrvikBattlePlayer::DealCards() {
    for (const auto& unit : data.kindUnits) {
        const std::string kind = Strings::ToLower(unit);
        if (!FindBy(data.priceUnits, &PriceUnits::kindID, kind))
            Console::Error("There is no price for the troop \"{}\"", kind);
        else if (!Holds(deck, kind))
            deck.push_back(kind);
    }
    // Three kinds or fewer are dealt whole and in their given order.
    for (const auto& kind : deck.size() > cardsInHand ? GetRandomElements(deck, cardsInHand) : deck)
        AddCard(kind);
}

void OrvikBattlePlayer::AddCard(const std::string& kind) {
    Builder->AddTroop(kind, FindBy(data.priceUnits, &PriceUnits::kindID, kind)->price);
}

// The draw needs a kind outside the hand: with four kinds and three cards just one is left. The
// early return keeps smaller decks away from it, where `GetRandomElements` would throw.
void OrvikBattlePlayer::OnTroopBuilt(const std::string& kind) {
    ++StatisticsFight.troopsCreate;
    if (deck.size() <= cardsInHand)
        return;
    // Drawn while the used card is still in the hand, so that it cannot come straight back.
    const std::string next = GetRandomElements(deck, 1, Builder->AllAvailableTroops()).front();
    if (!Builder->Remove(kind))
        return;
    AddCard(next);
    if (IsActivate())
        Builder->Show();
}

bool OrvikBattlePlayer::isHaveTroop(std::string_view kind) const {
    return Builder->FindCard(kind) != nullptr;
}

float OrvikBattlePlayer::CostTroop(std::string_view kind) const {
    return CostOf(kind, data.priceUnits);
}

// With a price of 30, 29.2 people round up to 30 and pass here, though `Build` can still refuse.
bool OrvikBattlePlayer::CanBuyTroop(std::string_view kind) const {
    return CanPay(CostTroop(kind));
}

Vec3 OrvikBattlePlayer::WalkTroop(std::string_view kind) {
    return TroopsBuider::WalkAreaTroop(kind) * elbowRoom;
}

Bounds OrvikBattlePlayer::PlacementBox(Vec3 point, std::string_view kind) const {
    // Without a beach the point keeps its own height.
    if (const auto& beach = GetMyBeach())
        point.y = beach->Position().y;
    return {point, WalkTroop(kind) / 2.f};
}

bool OrvikBattlePlayer::IsCanSpawnTroopThePlace(Vec3 point, std::string_view kind) const {
    return Side == ::Side::Second || !ViewBattlefield::IsOccupied(PlacementBox(point, kind));
}

bool OrvikBattlePlayer::BuyTroop(std::string kind, Vec3 position) {
    if (!CanBuyTroop(kind) || !IsCanSpawnTroopThePlace(position, kind) ||
        !Builder->Build({position, kind, Side}, Side))
        return false;
    OnTroopBuilt(kind);
    onBuyShip.Raise(kind);
    return true;
}
