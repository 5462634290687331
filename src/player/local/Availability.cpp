#include "player/local/Availability.h"

#include "engine/core/Globals.h"
#include "player/local/CatalogueRow.h"

namespace {

bool HasTaken(const CommanderInfo& player, const std::string& id) {
    return !player.TransactionHistory.FindByProduct(id).empty();
}

} // namespace

Availability AvailabilityOf(const Product& product, const CommanderInfo& player) {
    // An offer that opens tomorrow holds the free deals back for some hours, so none is promised for a day.
    if (product.Currency == "free")
        return player.DalyDeals.FindDeal(product.ID) ? Availability::Now : Availability::Later;
    if (!product.IsPricedInMoney())
        return Availability::Now;
    if (HasTaken(player, product.ID))
        return Availability::Taken;
    const auto isBehindHim = [&](const auto& id) {
        return HasTaken(player, id) || (CatalogueRow::Of(id).OnPage && !The<ShopPage>().isInGame);
    };
    if (!std::ranges::all_of(CatalogueRow::Of(product.ID).After, isBehindHim))
        return Availability::AfterSmaller;
    return player.TransactionHistory.HasGiftToday() ? Availability::Tomorrow : Availability::Now;
}
