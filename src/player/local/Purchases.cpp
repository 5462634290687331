/*
 * Turns a product id or the tag of a watched video into changes to the player's profile, and saves
 * it. Purchase finds the product, checks whether it may be taken now and lets Delivery hand it
 * over by the kind in its catalogue row; only what was granted reaches the payment totals and the
 * history. Part boxes and special offers also leave their content in the settings, where it is
 * read back for the screen. A video whose tag names a part box goes through the same purchase,
 * while other tags are paid directly.
 */
#include "player/local/FakeServerAPI.h"

#include "engine/data/DataTable.h"
#include "foundation/info/GameInfo.h"
#include "platform/Console.h"
#include "platform/storage/Settings.h"
#include "player/GameData.h"
#include "player/cards/ArmyCardRarity.h"
#include "player/local/Availability.h"
#include "player/local/CatalogueRow.h"
#include "player/local/DealDay.h"
#include "player/parts/OrvikRewardBox.h"
#include "player/parts/TroopParametersUtils.h"

namespace {

// A larger request is not cut to this limit but replaced by the sum below: 1500 counts as 1500,
// 1501 as 600.
constexpr int largestAdGoldAsked = 1500;
constexpr int adGoldWhenTooMuchIsAsked = 600;
constexpr int helpGold = 600;

struct Contents {
    std::vector<PartShipData> equipsBoxSmall;
    std::vector<PartShipData> equipsBoxBig;
    OrderedMap<std::string, OrderedMap<std::string, int>> armyCards;

    FIELDS(equipsBoxSmall, equipsBoxBig, armyCards)
};

// Both boxes are checked stack by stack, so that a part id the game does not know is reported with
// the table and not at a sale.
const DataTable<Contents> contents("tables/product-contents.json", [](const Contents& table) {
    for (const auto* box : {&table.equipsBoxSmall, &table.equipsBoxBig})
        for (const auto& stack : *box)
            TroopParametersUtils::RequirePart(stack.ID);
});

// Every id but "equip_small" gets the big box, so a further equipment product needs its own case
// here.
const std::vector<PartShipData>& EquipmentOf(std::string_view idProduct) {
    return idProduct == "equip_small" ? contents->equipsBoxSmall : contents->equipsBoxBig;
}

/// What the last purchase of a product brought, for the screen that shows it.
IServerAPI::Package StoredContent(const std::string& userID, const std::string& idProduct) {
    return FromSmallJson<ResourcePackage>(The<Settings>().GetText(userID + idProduct));
}

/// Hands one product to the player.
struct Delivery {
    // The references belong to the caller, so a Delivery must not outlive the call that makes it.
    CommanderInfo& player;
    const std::string& userID;
    const Product& product;
    std::function<std::vector<PartShipData>()> drawBox;

    // False means that nothing was handed out: the branches that can fail make their checks before
    // they change the player or the cards.
    bool Grant() const {
        using enum ProductKind;
        switch (CatalogueRow::Of(product.ID).Gives) {
        case GateKeys:
            return AddGateKeys();
        case Army:
            return AddArmy();
        case Equipment:
            player.AddParts(EquipmentOf(product.ID));
            return true;
        case PartBox:
            AddPartBox();
            return true;
        case SpecialOffer:
            AddSpecialOffer();
            return true;
        // Free gold is an ordinary payment of gold that also ends its running deal, hence the fall
        // through.
        case FreeGold:
            player.DalyDeals.RemoveDeals(product.ID);
            [[fallthrough]];
        case Gold:
        case NoMoreVideos:
            player.AddGold(product.Amount);
            return true;
        case Unknown:
            break;
        }
        return false;
    }

    bool AddGateKeys() const {
        const auto cards = The<GameData>().Objects.Get<GachaUser>();
        if (!cards) {
            Console::Error("Don't find GachaUser in SavePurchasing!1 ");
            return false;
        }
        // Gate keys are paid for in the game's gold, so here the price is compared with MoneyPoint
        // and taken from it. Having exactly the price is enough.
        const int price = static_cast<int>(product.Viewprice);
        if (player.MoneyPoint < price)
            return false;
        player.MoneyPoint -= price;
        cards->AddCard("gateKey", product.Amount);
        return true;
    }

    bool AddArmy() const {
        const auto cards = The<GameData>().Objects.Get<GachaUser>();
        const auto* bundle = contents->armyCards.Find(product.ID);
        if (!cards || !bundle) {
            Console::Error("Don't find {} in SavePurchasing! ", cards ? "product" : "GachaUser");
            return false;
        }
        // Cards are added one at a time, so a count of 3 makes three calls, and a count of 0 adds
        // none.
        for (const auto& [id, count] : *bundle)
            for (int i = 0; i < count; ++i)
                cards->AddCard({id, ArmyCardRarity(id)});
        return true;
    }

    void AddPartBox() const {
        // The box is drawn once, and the same parts are stored and given. A second draw could show
        // the player something other than what was received.
        const auto parts = drawBox();
        Store({.shipParts = parts});
        player.AddParts(parts);
        if (const auto* deal = player.DalyDeals.FindDeal(product.ID); !deal)
            player.DalyDeals.deals.push_back({product.ID, The<Clock>().UtcNow()});
        else if (IsDayOver(*deal))
            player.DalyDeals.RemoveDeals(product.ID);
    }

    // Also when its window has closed meanwhile: it has been paid for.
    void AddSpecialOffer() const {
        Store({.gold = product.Amount});
        player.AddGold(product.Amount);
        // The running deal goes first, then the offer is marked as bought and its window ends now,
        // so that it does not stay open after the sale.
        player.DalyDeals.RemoveDeals(product.ID);
        auto& offer = player.DalyDeals.Offer(product.ID);
        offer.offerPurchased = offer.offerShown = true;
        offer.SetOfferEndDateTime(The<Clock>().UtcNow());
    }

    // The key is the one StoredContent reads. A later purchase of the same product by this user
    // overwrites the content.
    void Store(const ResourcePackage& content) const {
        The<Settings>().SetText(userID + product.ID, ToSmallJson(content));
    }
};

/// The battle has paid its gold once already.
int TimesPaidFor(std::string_view tag) {
    // Tripled gold therefore brings 2 more shares and fivefold gold 4. A tag not listed here
    // brings 0.
    if (tag == "gold" || tag == "battlegoldx2")
        return 1;
    return tag == "battlegoldx3" ? 2 : tag == "battlegoldx5" ? 4 : 0;
}

// The limit works on the sum asked, before it is multiplied: 2000 asked with "battlegoldx5" gives
// 4 * 600 = 2400, and 400 with "battlegoldx3" gives 800.
int AdGold(std::string_view tag, int asked) {
    return TimesPaidFor(tag) * (asked > largestAdGoldAsked ? adGoldWhenTooMuchIsAsked : asked);
}

} // namespace

FakeServerAPI::Parts FakeServerAPI::BoughtBox(int amount) const {
    return OrvikRewardBox::WithCount(amount).parts;
}

const std::vector<PartShipData>& FakeServerAPI::EquipsBoxSmall() {
    return contents->equipsBoxSmall;
}

const std::vector<PartShipData>& FakeServerAPI::EquipsBoxBig() {
    return contents->equipsBoxBig;
}

Request<bool> FakeServerAPI::SavePurchasing(Text userID, Text idProduct, Text) {
    const bool granted = Purchase(userID, idProduct);
    Save();
    return GET(granted);
}

bool FakeServerAPI::Purchase(Text userID, Text idProduct) {
    auto& me = Me();
    const auto* product = FindBy(Products(), &Product::ID, idProduct);
    // This reads through the product pointer, which may be null here. It is called only from
    // Delivery, which the condition below reaches only with a product that was found.
    const auto drawBox = [&] { return BoughtBox(product->Amount); };
    // The order matters: the product must exist before its price is asked, and its availability
    // must be settled before Grant changes anything.
    if (!product || (product->IsPricedInMoney() && AvailabilityOf(*product, me) != Availability::Now) ||
        !Delivery{me, userID, *product, drawBox}.Grant())
        return false;
    if (product->Currency != "free") {
        ++me.Payments;
        me.TotalPay += static_cast<int>(product->Viewprice);
    }
    me.TransactionHistory.Add(*product, std::to_string(GameInfo::GetUniqueID()));
    return true;
}

Request<IServerAPI::Package> FakeServerAPI::LoadDalyDealsBox(Text userID, Text idProduct) {
    auto content = StoredContent(userID, idProduct);
    // With nothing stored for the product the answer stays empty, and the player is given the
    // first offer's deal instead.
    if (!content)
        AddOffer1Deal(Me());
    return GET(std::move(content));
}

Request<IServerAPI::Package> FakeServerAPI::RewardForAds(Text userID, Text tagPackage, int rewardAmount) {
    auto& me = Me();
    Package package;
    // Purchase adds a part box to the player itself, so that branch only reads the content back;
    // adding it here as well would give the parts twice.
    if (CatalogueRow::Of(tagPackage).Gives != ProductKind::PartBox) {
        package = tagPackage == "helpbonus" ? ResourcePackage{helpGold, EarnedBox(OrvikRewardBox::Win, 0)}
                                            : ResourcePackage{AdGold(tagPackage, rewardAmount)};
        me.AddGold(package->gold);
        me.AddParts(package->shipParts);
    } else if (Purchase(userID, tagPackage)) {
        package = StoredContent(userID, tagPackage);
    }
    // The video counts as watched even when it paid 0 or the box was refused and the package is
    // empty.
    ++me.Stats.ViewRewardAds;
    Save();
    return GET(std::move(package));
}
