/*
 * Sets up one side of a naval battle and handles its purchases. The constructor builds the bar of
 * ships from the given data, then lays out a card for each kind that has a price. `BuyShip` checks
 * price and place before it asks the same bar to build, and counts and announces only what was
 * built.
 */
#include "naval/combat/player/BattlePlayer.h"

#include "battle/sides/BattlePlayerRenderSettings.h"
#include "engine/core/Strings.h"
#include "foundation/ui/forms/Form.h"
#include "platform/Console.h"

namespace Tessaron {

namespace {

constexpr float secondsOfPurchase = 0.8f;

} // namespace

BattlePlayer::BattlePlayer(Ref<Node> model, BattlePlayerData given, Ref<ITimerBattle> timer, int rank,
                           bool collectStats)
    : BattleSide(std::move(model),
                 {given.side, given.counterPeopleData, given.collectPeople, given.builderData.canvasName},
                 std::move(timer), rank),
      data(std::move(given)) {
    ShipBuilder = Make<ShipsBuider>(Form::Create(Templates().builderModel, data.builderData.canvasName),
                                    data.builderData, People, Side, collectStats);
    ShipBuilder->onBuildRenderCall.Add(*this, [this](const std::string&) { ++StatisticsFight.troopsCreate; });
    LayOutCards();
}

void BattlePlayer::LayOutCards() {
    // The list is emptied and refilled with the kinds that are kept, in lower case. `isHaveShip`
    // thus sees only cards already laid: of "Boat", "boat" and "Raft", with a price for "boat"
    // alone, one "boat" remains.
    for (const auto& listed : std::exchange(data.kindShips, {})) {
        const std::string kind = Strings::ToLower(listed);
        const auto* entry = FindBy(data.priceShips, &PriceShip::kindID, kind);
        if (!entry) {
            Console::Error("There is no price for the ship \"{}\"", kind);
        } else if (!isHaveShip(kind)) {
            data.kindShips.push_back(kind);
            ShipBuilder->AddShip(kind, entry->price);
        }
    }
}

float BattlePlayer::CostShip(std::string_view kind) const {
    return CostOf(kind, data.priceShips);
}

bool BattlePlayer::IsCanSpawnShipThePlace(Vec3 point, std::string_view kind) const {
    if (Side == ::Side::Second)
        return true;
    const Vec3 beach = View.BeachSide1->Position();
    // Only the x of the point counts; y and z are those of the beach.
    const Bounds room{{point.x, beach.y, beach.z}, WalkShip(kind) / 2.f};
    return !ViewBattlefield::IsKept(room) &&
           std::ranges::none_of(ViewBattlefield::Ships(),
                                [&](const auto& ship) { return ship->WalkSize().Intersects(room); });
}

bool BattlePlayer::BuyShip(const std::string& kind, Vec3 position) {
    CollectorPeople->Pause(secondsOfPurchase);
    // `Build` stands last because it acts, while the checks before it only look.
    if (!CanBuyShip(kind) || !IsCanSpawnShipThePlace(position, kind) ||
        !ShipBuilder->Build({position, kind, Side}, Side))
        return false;
    ++StatisticsFight.troopsCreate;
    onBuyShip.Raise(kind);
    return true;
}

void BattlePlayer::CreateShip(Vec3, Vec3, const Ref<Node>&, float) {
    Console::Info("Create ship");
}

} // namespace Tessaron
