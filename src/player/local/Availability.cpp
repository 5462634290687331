#include "player/local/Availability.h"

#include "engine/core/Find.h"
#include "player/local/FakeServerAPI.h"

namespace {

/// These stand side by side in one window, and the largest would decide the first maps at once.
constexpr std::array placesFromSmallToLarge{"market", "doubleequip"};

bool HasTaken(const CommanderInfo& player, const Product& product) {
    return !player.TransactionHistory.FindByProduct(product.ID).empty();
}

bool IsNextInItsPlace(const Product& product, const CommanderInfo& player) {
    if (!Holds(placesFromSmallToLarge, product.Place))
        return true;
    const auto* next = FindIf(FakeServerAPI::Products(), [&](const Product& each) {
        return each.Place == product.Place && !HasTaken(player, each);
    });
    return next && next->ID == product.ID;
}

} // namespace

Availability AvailabilityOf(const Product& product, const CommanderInfo& player) {
    // An offer that opens tomorrow holds the free deals back for some hours, so none is promised for a day.
    if (product.Currency == "free")
        return player.DalyDeals.FindDeal(product.ID) ? Availability::Now : Availability::Later;
    if (!product.IsPricedInMoney())
        return Availability::Now;
    if (HasTaken(player, product))
        return Availability::Taken;
    if (!IsNextInItsPlace(product, player))
        return Availability::AfterSmaller;
    return player.TransactionHistory.HasGiftToday() ? Availability::Tomorrow : Availability::Now;
}
