#include "battle/sides/OrvikBattlePlayer.h"

#include "battle/sides/BattlePlayerRenderSettings.h"
#include "battle/sides/RandomElements.h"
#include "engine/core/Strings.h"
#include "foundation/ui/forms/Form.h"
#include "platform/Console.h"

namespace {

constexpr size_t cardsInHand = 3;
constexpr float elbowRoom = 1.3f;

} // namespace

OrvikBattlePlayer::OrvikBattlePlayer(Ref<Node> model, OrvikBattlePlayerData given, Ref<ITimerBattle> timer,
                                     int rank, bool collectStats)
    : Rank(rank), Side(given.side), battlePlayer(std::move(timer)), data(std::move(given)),
      root(std::move(model)) {
    const auto settings = root->Get<BattlePlayerRenderSettings>();
    const std::string& canvas = data.builderData.canvasName;

    People =
        Make<PeopleCounter>(Form::Create(settings->peopleCounterModel, canvas), data.counterPeopleData, Side);
    People->Counter.onIncrease.Add(*this,
                                   [this](float amount) { StatisticsFight.resourceCollect += amount; });
    Builder = Make<TroopsBuider>(Form::Create(settings->builderModel, canvas), data.builderData, People, Side,
                                 collectStats);
    Builder->onBuildRenderCall.Add(*this, [this](const std::string& kind) { OnTroopBuilt(kind); });
    CollectorPeople = Make<OrvikCollectorPeople>(data.collectPeople, Side, People);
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
    for (const auto& kind : deck.size() > cardsInHand ? GetRandomElements(deck, cardsInHand) : deck)
        AddCard(kind);
}

void OrvikBattlePlayer::AddCard(const std::string& kind) {
    Builder->AddTroop(kind, FindBy(data.priceUnits, &PriceUnits::kindID, kind)->price);
}

void OrvikBattlePlayer::OnTroopBuilt(const std::string& kind) {
    ++StatisticsFight.troopsCreate;
    if (deck.size() <= cardsInHand)
        return;
    // Drawn while the used card is still in the hand, so that it cannot come straight back.
    const std::string next = GetRandomElements(deck, 1, Builder->AllAvailableTroops()).front();
    if (!Builder->Remove(kind))
        return;
    AddCard(next);
    if (isActivate)
        Builder->Show();
}

void OrvikBattlePlayer::Activate() {
    if (std::exchange(isActivate, true))
        return;
    People->Activate();
    Builder->Activate();
}

void OrvikBattlePlayer::Deactivate() {
    if (!std::exchange(isActivate, false))
        return;
    CollectorPeople->Deactivate();
    People->Deactivate();
    Builder->Deactivate();
}

void OrvikBattlePlayer::Destroy() {
    CollectorPeople->Destroy();
    People->Destroy();
    Builder->Destroy();
    root.reset();
}

bool OrvikBattlePlayer::isHaveTroop(std::string_view kind) const {
    return Builder->FindCard(kind) != nullptr;
}

float OrvikBattlePlayer::CostTroop(std::string_view kind) const {
    const auto* entry = FindBy(data.priceUnits, &PriceUnits::kindID, kind);
    return entry ? static_cast<float>(entry->price) : std::numeric_limits<float>::infinity();
}

bool OrvikBattlePlayer::CanBuyTroop(std::string_view kind) const {
    return std::ceil(People->Amount()) >= CostTroop(kind);
}

Vec3 OrvikBattlePlayer::WalkTroop(std::string_view kind) {
    return TroopsBuider::WalkAreaTroop(kind) * elbowRoom;
}

Bounds OrvikBattlePlayer::PlacementBox(Vec3 point, std::string_view kind) const {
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
