/*
 * Decides what the shop shows and which deals are open, from the product table and the player's
 * profile. A shop page is the table narrowed by level, then by the active list, then to one
 * product for each place, less the boxes taken today. Loading a profile refreshes the free deals
 * and special offers, whose times are stored in that profile. A deal's time is its end if it was
 * opened here, and both kinds are held within bounds when the clock is set back.
 */
#include "player/local/FakeServerAPI.h"

#include "engine/core/Random.h"
#include "engine/data/DataTable.h"
#include "player/local/Availability.h"
#include "player/local/CatalogueRow.h"
#include "player/local/DealDay.h"

namespace {

using Kind = ProductKind;
using ProductList = std::vector<Product>;

constexpr auto freeDealLasts = TimeSpan::FromHours(24);
constexpr auto offerLasts = TimeSpan::FromHours(6);

const DataTable<std::vector<CatalogueRow>> catalogue("tables/products.json", [](const auto& rows) {
    for (const auto& row : rows) {
        RequireData(row.Gives != Kind::Unknown, "a \"Gives\" for \"" + row.ID + '"');
        RequireData(row.Gives == Kind::SpecialOffer || !row.ComesAgain,
                    "only a SpecialOffer that \"ComesAgain\", found \"" + row.ID + '"');
        // Catches a misspelt id at load; AvailabilityOf looks each of these up by id and would
        // otherwise find only an empty row.
        for (const auto& smaller : row.After)
            RequireData(FindBy(rows, &Product::ID, smaller),
                        "a product \"" + smaller + "\", which \"" + row.ID + "\" comes \"After\"");
    }
});

/// The records alone, as servers answer them.
struct Records {
    const ProductList list{catalogue->begin(), catalogue->end()};
};

Kind KindOf(const Product& product) {
    return CatalogueRow::Of(product.ID).Gives;
}

/// Gold and special offers always; of the rest, only what the player unlocked last.
ProductList OfPlayersLevel(ProductList list, const CommanderInfo& player) {
    // With experience 120 and products that require 0, 50, 100 and 200, the last one goes, the
    // level becomes 100, and only those requiring 100 stay beside gold and special offers.
    std::erase_if(list, [&](const Product& product) {
        return player.Experience < product.Exprequire || player.Payments < product.Payments;
    });
    int level = 0;
    // A special offer must not raise the level, or it could push out all the ordinary products
    // below it. Gold does count.
    for (const auto& product : list)
        if (KindOf(product) != Kind::SpecialOffer)
            level = std::max(level, product.Exprequire);
    std::erase_if(list, [&](const Product& product) {
        const auto kind = KindOf(product);
        return kind != Kind::Gold && kind != Kind::SpecialOffer && product.Exprequire != level;
    });
    return list;
}

/// Without a list of active products, all are but the variants on trial.
void KeepActive(ProductList& list, const std::string& itemsActive) {
    // Fewer than three characters, such as an empty list in brackets, name no product. A text that
    // cannot be read counts as no list either.
    const auto active =
        itemsActive.size() < 3 ? std::nullopt : FromJson<std::vector<std::string>>(itemsActive);
    std::erase_if(list, [&](const Product& product) {
        const auto& row = CatalogueRow::Of(product.ID);
        return active ? !row.IsOffer() && !Holds(*active, product.ID) : row.OnTrial;
    });
}

/// The last of several is never drawn, and what was taken for good only where nothing else is left.
ProductList OneForEachPlace(const ProductList& list, const CommanderInfo& player) {
    const auto isTaken = [&](const Product& product) {
        return AvailabilityOf(product, player) == Availability::Taken;
    };
    OrderedMap<std::string, ProductList> places;
    for (const auto& product : list)
        places[product.Place].push_back(product);
    ProductList drawn;
    for (auto& [place, group] : places) {
        // If all are taken the group stays whole, so it is never empty when one is drawn from it.
        if (!std::ranges::all_of(group, isTaken))
            std::erase_if(group, isTaken);
        drawn.push_back(group[The<Random>().Range(0, static_cast<int>(group.size()) - 1)]);
    }
    return drawn;
}

/// From now until the time that a deal is given when it opens, or when its box is taken.
TimeSpan LongestWait(const std::string& id) {
    const auto& row = CatalogueRow::Of(id);
    // For any other product the wait is empty, so MoveStarts lets its time lie no later than now.
    return row.IsOffer() ? offerLasts : row.Currency == "free" ? freeDealLasts : TimeSpan();
}

void OpenFreeDeal(CommanderInfo& player, const Product& product) {
    // Experience has to exceed the requirement, so even a product that requires 0 waits for the
    // first experience.
    if (player.Experience > product.Exprequire && !player.DalyDeals.FindDeal(product.ID) &&
        !player.TransactionHistory.HasToday(product.ID))
        player.DalyDeals.deals.push_back({product.ID, The<Clock>().UtcNow() + freeDealLasts});
}

/// Something else was taken while the offer was open.
bool HasMadeWay(const CommanderInfo& player, const DalyDeals::ProductDeals& window) {
    // The stored time is the end of the offer: one that ends at 18:00 opened at 12:00, and
    // purchases between the two count.
    const auto meanwhile = player.TransactionHistory.FindByDateRange(window.time - offerLasts, window.time);
    return std::ranges::any_of(meanwhile, [](const auto& each) { return each.Product.IsPricedInMoney(); });
}

/// Answers whether the offer is open now.
bool RefreshOffer(CommanderInfo& player, const CatalogueRow& offer) {
    auto& deals = player.DalyDeals;
    const auto now = The<Clock>().UtcNow();
    const bool unlocked = player.Experience > offer.Exprequire;
    const auto* window = deals.FindDeal(offer.ID);

    if (window && !deals.HasBeenPurchased(offer.ID) && HasMadeWay(player, *window)) {
        // It could not be taken any more, so it opens again on another day, for its whole time.
        deals.RemoveDeals(offer.ID);
        deals.SetOfferShown(offer.ID, false);
        // The pointer leads into the deals and is no longer valid after the removal.
        window = nullptr;
    }
    // The mark that the offer was shown stays, so one that does not come again remains closed. One
    // that does, if not bought, can open at the next refresh.
    if (deals.HasBeenPurchased(offer.ID) || (window && window->time < now)) {
        deals.RemoveDeals(offer.ID);
        return false;
    }
    // A window already open is left as it is, but the answer is no, so this offer does not hold
    // back those after it.
    if (player.TransactionHistory.HasGiftToday())
        return false;
    if (window || !unlocked)
        return unlocked;
    if (deals.HasBeenShown(offer.ID) && !offer.ComesAgain)
        return false;
    deals.deals.push_back({offer.ID, now + offerLasts});
    deals.SetOfferShown(offer.ID, true);
    return true;
}

} // namespace

const CatalogueRow& CatalogueRow::Of(std::string_view id) {
    // Static, so that the reference stays valid for callers with an unknown id.
    static const CatalogueRow none;
    const auto* row = FindBy(*catalogue, &Product::ID, id);
    return row ? *row : none;
}

const std::vector<Product>& FakeServerAPI::Products() {
    return The<Records>().list;
}

Request<std::vector<Product>> FakeServerAPI::LoadAllShopProducts() {
    return GET(Products());
}

Request<std::vector<Product>> FakeServerAPI::LoadShopProducts(Text, Text itemsActive) {
    auto list = OfPlayersLevel(Assortment(), Me());
    KeepActive(list, itemsActive);

    auto& deals = Me().DalyDeals;
    ProductList page;
    // The draw comes before the check for taken boxes, so a place whose drawn product is still
    // held back stays empty on this page.
    for (const auto& product : OneForEachPlace(list, Me())) {
        if (const auto* deal = deals.FindDeal(product.ID); deal && !CatalogueRow::Of(product.ID).IsOffer()) {
            // The box can be shown again once its day is over, and its old deal is then removed
            // and saved.
            if (!IsDayOver(*deal))
                continue;
            deals.RemoveDeals(product.ID);
            Save();
        }
        page.push_back(product);
    }
    return GET(std::move(page));
}

Request<std::shared_ptr<DalyDeals>> FakeServerAPI::LoadDeals(Text) {
    // Shares ownership of the whole profile while pointing at its deals, so they live as long as
    // someone holds the answer.
    return GET(std::shared_ptr<DalyDeals>(userInfo, &Me().DalyDeals));
}

void FakeServerAPI::MoveStarts(CommanderInfo& player, TimeSpan span) {
    const auto now = The<Clock>().UtcNow();
    // With a negative span the start moves back along with the clock, and the bound keeps it from
    // lying ahead of now.
    for (auto& structure : player.Baza.Structures)
        if (auto& build = structure.upgrade)
            build->timeStart = std::min(build->timeStart + span, now);
    // An offer can end at most 6 hours from now and a free deal 24, even if it was opened while
    // the clock was ahead.
    for (auto& deal : player.DalyDeals.deals)
        deal.time = std::min(deal.time + span, now + LongestWait(deal.id));
    player.TransactionHistory.EndAt(now);
}

void FakeServerAPI::AddOffer1Deal(CommanderInfo& player) {
    for (const auto& product : *catalogue) {
        // Neither kind is opened by a deal, so one found in the profile is dropped.
        if (product.Gives == Kind::Army || product.Gives == Kind::GateKeys)
            player.DalyDeals.RemoveDeals(product.ID);
        if (product.Currency == "free")
            OpenFreeDeal(player, product);
        // An open offer holds back all that comes after it.
        if (product.Gives == Kind::SpecialOffer && RefreshOffer(player, product))
            break;
    }
    Save();
}
