/*
 * Opens the offer windows, fills their slots from the catalogue, and turns a press on a buy button
 * into a sale. The press launches one of the `Take` routines, which begins a sale, records it
 * through `Seller`, and goes on to the callbacks and the reward only when the answer is true;
 * otherwise it plays the refusal. The gold and equipment windows mark what can be taken on
 * opening, at intervals and after a purchase. A window may be gone before a sale is answered, so
 * the routines test their `Ref` to it.
 */
#include "shop/offers/ManagerRenderOffers.h"

#include "app/Game.h"
#include "app/analytics/GameEventsService.h"
#include "app/store/ITessaronStore.h"
#include "app/user/User.h"
#include "engine/core/Find.h"
#include "engine/paint/Label.h"
#include "engine/scene/Templates.h"
#include "engine/sound/Sounds.h"
#include "platform/Console.h"
#include "platform/storage/Settings.h"
#include "player/local/CatalogueRow.h"
#include "player/local/FakeServerAPI.h"
#include "progression/heroes/CardSpriteDB.h"
#include "screens/top/TopMenuUI.h"
#include "shop/Sale.h"
#include "shop/forms/ResourcePopupUI.h"
#include "shop/offers/GateKeysOfferUI.h"
#include "shop/offers/OffersArmyUI.h"
#include "shop/offers/SimpleOfferRenderer.h"
#include "shop/offers/SlotsOfferRenderer.h"
#include "shop/rewards/RewardMaster.h"

namespace {

using ManagerRenderOffers::OnBought;
using Packs = std::vector<std::optional<Product>>;

constexpr auto freeGoldId = "freegold200", hourOfOfferKey = "LimitedOfferShownToday";
constexpr int freeGoldShown = 200;
constexpr int partsOfLimitedOffer = 60;
constexpr int metalBox = 1;

std::string HourNow() {
    return std::to_string(The<Clock>().UtcNow().Hour());
}

// Answers a copy, so callers may keep it in their callbacks. An unknown id is logged and gives
// null, which callers have to expect.
std::optional<Product> FromCatalogue(const std::string& id) {
    if (const auto* product = FindBy(FakeServerAPI::Products(), &Product::ID, id))
        return *product;
    Console::Error("The product {} is missing", id);
    return std::nullopt;
}

/// The same, but null for what cannot be taken now.
std::optional<Product> OnOffer(const std::string& id, const Game& game) {
    auto product = FromCatalogue(id);
    if (product && AvailabilityOf(*product, game.User->Profile()) != Availability::Now)
        product.reset();
    return product;
}

/// Null for a slot that has no pack.
const Product* PackAt(const Packs& packs, int index) {
    return index < std::ssize(packs) && packs[index] ? &*packs[index] : nullptr;
}

void ShowPacks(const OfferSlots& view, const Packs& packs) {
    const auto prices = Shop::Prices();
    for (int index = 0; index < std::ssize(packs); ++index) {
        // A missing pack is drawn as an empty product, so the slots after it keep their index.
        const auto pack = packs[index].value_or(Product());
        view.SetOffer(index, pack.ID, {pack.Amount}, prices);
    }
}

/// Shows from now on what of the packs can be taken, and tells `onMarked` whether anything can. Answers how
/// to show it at once.
OnBought KeepMarked(const Ref<SlotsOfferRenderer>& view, const Packs& packs, const Ref<Game>& game,
                    const std::function<void(bool anyLeft)>& onMarked = {}) {
    // Copies what it needs, since it runs long after this function has returned. Once the window
    // is gone it does nothing. A missing pack counts as `Later`, and so does not count as
    // something left to take.
    const auto mark = [=] {
        bool anyLeft = false;
        for (int index = 0; view && index < std::ssize(packs); ++index) {
            const auto state =
                packs[index] ? AvailabilityOf(*packs[index], game->User->Profile()) : Availability::Later;
            view->ShowState(index, state);
            anyLeft |= state == Availability::Now;
        }
        if (view && onMarked)
            onMarked(anyLeft);
    };
    mark();
    OfferMark::Repeat(*view, mark);
    return mark;
}

void CallIfGiven(const OnBought& onBought) {
    if (onBought)
        onBought();
}

/// Takes products for the windows of one opening.
struct Seller {
    Ref<Game> game;
    Ref<TopMenuUI> bar;

    /// Only what is priced in money is reported.
    Request<bool> Record(const Product& product) const {
        // The press is reported before the sale is recorded, so the event also counts presses
        // whose sale is then refused.
        const bool reported = product.IsPricedInMoney();
        if (reported)
            The<GameEventsService>().Custom("OfferPressBuy" + product.ID);
        if (bar)
            bar->LiftOverWindows();
        return RecordSale(*game, product, reported);
    }
};

void Refuse() {
    The<Sounds>().Play("refused");
}

// The parameters are taken by value because the routine outlives the press that launched it.
// `sale` and `goldRests` are held until it ends, past the showing of the gold. `onRecorded` runs
// before the gold is shown and `afterwards` when that is over.
Routine TakeGold(Seller seller, Product pack, OnBought onRecorded, OnBought afterwards) {
    const auto goldRests = TopMenuUI::RestGold();
    const auto sale = BeginSale();
    // If no sale could begin, the test stops there and nothing is recorded.
    if (!sale || co_await seller.Record(pack).Answer() != true)
        co_return Refuse();
    CallIfGiven(onRecorded);
    co_await seller.game->Shop->ShowGold(pack.Amount);
    CallIfGiven(afterwards);
}

Routine TakeEquip(Seller seller, Product pack, std::vector<PartShipData> parts, OnBought onRecorded) {
    const auto sale = BeginSale();
    if (!sale || co_await seller.Record(pack).Answer() != true)
        co_return Refuse();
    // The window is marked before the box opens, so the pack shows its new state behind it.
    // `onBuyProduct` is raised only after the parts have been shown.
    CallIfGiven(onRecorded);
    The<Sounds>().Play("recievePartShip");
    co_await RewardMaster::ShowShipPart(seller.game->Store->Screen("RewardBox"), std::move(parts), metalBox);
    seller.game->Shop->onBuyProduct.Raise();
}

Routine TakeArmy(Seller seller, Product bundle, Ref<OffersArmyUI> panel, OnBought onBought) {
    const auto sale = BeginSale();
    if (!sale || co_await seller.Record(bundle).Answer() != true)
        co_return Refuse();
    // The panel may have ended during the wait. `onBought` is called all the same, because the
    // purchase stands.
    if (panel)
        panel->onPaid.Raise(true, bundle.ID);
    CallIfGiven(onBought);
}

void MarkTooDear(const Ref<GateKeysOfferUI>& panel, const Packs& packs, int gold) {
    // A slot without a pack counts as affordable. With 250 gold a pack for 300 is marked as too
    // dear, and one for 250 is not.
    for (int index = 0; panel && index < std::ssize(packs); ++index)
        panel->SetAffordable(index, !packs[index] || packs[index]->Viewprice <= static_cast<float>(gold));
}

// Needs a pack at `index`, which the caller has checked with `PackAt`. `onBought` is called once
// on either path, and where the popup appears the routine, with its sale, lasts until that is
// gone.
Routine TakeKeys(Seller seller, Packs packs, int index, Ref<GateKeysOfferUI> panel, OnBought onBought) {
    const int amount = packs[index]->Amount;
    const auto sale = BeginSale();
    if (!sale || co_await seller.Record(*packs[index]).Answer() != true)
        co_return Refuse();
    // Reads the gold again after the sale, because the packs that are left may now cost more than
    // the player has.
    MarkTooDear(panel, packs, seller.game->User->Profile().MoneyPoint);
    // The player may have left the village meanwhile.
    if (panel && panel->GetNode().ActiveInHierarchy()) {
        const auto popup = Screen::PutUp("UI/RewardGateKeys", "CanvasBaza");
        popup->Root()->Get<ResourcePopupUI>()->Show(CardSpriteDB::GetSprite("gateKey"), amount);
        CallIfGiven(onBought);
        co_return co_await Until([popup] {
            return !popup || !popup->Root() || popup->IsClosing() || !popup->Root()->ActiveInHierarchy();
        });
    }
    CallIfGiven(onBought);
}

/// Shows a single offer. It makes way for what was taken.
void OpenSingle(Owned<SimpleOfferRenderer> made, const Seller& seller, const Product& product, int parts,
                OnBought onRecorded, OnBought afterwards) {
    const auto view = Screen::Leave(std::move(made));
    view->SetOffer(product.ID, product.Amount, parts, Shop::Prices());
    view->Show();
    view->onBtnBuy.Add(*view, [=] {
        // Runs when the sale is recorded and not at the press, so a refused sale leaves the window
        // open.
        const auto makeWay = [=] {
            if (view)
                view->Hide();
            CallIfGiven(onRecorded);
        };
        Launch(TakeGold(seller, product, makeWay, afterwards));
    });
}

} // namespace

void ManagerRenderOffers::OpenTrippleGoldOfferNoAds(const DalyDeals* deals, Ref<Game> game,
                                                    Ref<TopMenuUI> topMenuResource) {
    if (!game)
        return;
    // Without deals the free pack is missing, and its slot is marked as `Later`.
    const Packs packs{deals ? FromCatalogue(freeGoldId) : std::nullopt, FromCatalogue("gold2"),
                      FromCatalogue("gold4")};
    const auto view =
        Screen::Leave(Make<TripleOfferRenderer>(The<Templates>().Get("StandartOfferGold(Coins)")));
    ShowPacks(*view, packs);
    // Has to follow `ShowPacks`, which sets slot 0 as well.
    view->SetFreeOffer(0, {freeGoldShown});
    const Ref<Label> line = view->Root()->Get<MultiOfferSettings>()->line;
    const auto mark = KeepMarked(view, packs, game, [line](bool anyLeft) {
        line->SetKey(anyLeft ? "Offer.Gold.Line" : "Offer.Gold.NoneLeft");
    });
    view->onBtnBuy.Add(*view, [=](int index) {
        if (const auto* pack = PackAt(packs, index))
            Launch(TakeGold({game, topMenuResource}, *pack, mark, {}));
    });
    view->Open();
}

// Passes over a special offer that has been bought, unless its row says that it comes again. The
// result points into `deals`, so it must not outlive that list.
const DalyDeals::ProductDeals* ManagerRenderOffers::RunningOffer(const DalyDeals& deals) {
    return FindIf(deals.deals, [&](const auto& deal) {
        const auto& row = CatalogueRow::Of(deal.id);
        return row.Gives == ProductKind::SpecialOffer && (row.ComesAgain || !deals.HasBeenPurchased(deal.id));
    });
}

void ManagerRenderOffers::CreateScreenRemoveAdsOffer(Ref<Game> game, Ref<TopMenuUI> topMenuResource,
                                                     OnBought onBought) {
    const auto pattern = game ? game->Store->Screen("RemoveAdsOffer") : nullptr;
    // `pattern` is null whenever `game` is, so testing it also guards `*game`.
    const auto product = pattern ? OnOffer("removeads", *game) : std::nullopt;
    if (product)
        OpenSingle(Make<SimpleOfferRenderer>(pattern), {game, topMenuResource}, *product, 0,
                   std::move(onBought), {});
}

void ManagerRenderOffers::CreateScreenOffer(DalyDeals::ProductDeals deals, Ref<Game> game,
                                            Ref<TopMenuUI> topMenuResource, OnBought onBought) {
    const auto pattern = game ? game->Store->Screen("LimitedOffer") : nullptr;
    const auto product = pattern ? OnOffer(deals.id, *game) : std::nullopt;
    if (!product)
        return;
    // Noted only once the offer is certain to open, so an attempt that ends above does not count
    // as a showing.
    The<Settings>().SetText(hourOfOfferKey, HourNow());
    OpenSingle(Make<SpecialOfferRenderer>(pattern, nullptr, deals.time), {game, topMenuResource}, *product,
               partsOfLimitedOffer, {}, std::move(onBought));
}

bool ManagerRenderOffers::WasOfferShownThisHour() {
    return The<Settings>().GetText(hourOfOfferKey, "0") == HourNow();
}

void ManagerRenderOffers::ForgetOfferShown() {
    The<Settings>().Delete(hourOfOfferKey);
}

void ManagerRenderOffers::OpenDoubleEquipmentOffer(Ref<Game> game, Ref<TopMenuUI> topMenuResource) {
    const Packs packs{FromCatalogue("equip_small"), FromCatalogue("equip_big")};
    // Both packs are required here, unlike in the gold window, which opens with a slot empty.
    if (!game || !packs[0] || !packs[1])
        return;
    const auto view =
        Screen::Leave(Make<MultiOfferMultiAmountRenderer>(The<Templates>().Get("StandartOfferEquip(Coins)")));
    ShowPacks(*view, packs);
    const auto mark = KeepMarked(view, packs, game);
    view->onBtnBuy.Add(*view, [=](int index) {
        const auto& parts = index == 0 ? FakeServerAPI::EquipsBoxSmall() : FakeServerAPI::EquipsBoxBig();
        if (const auto* pack = PackAt(packs, index))
            Launch(TakeEquip({game, topMenuResource}, *pack, parts, mark));
    });
    view->Open();
}

void ManagerRenderOffers::MarketArmy(Tracked& obj, Ref<Game> game, Ref<TopMenuUI> topMenuResource,
                                     OnBought onBought) {
    // Takes exactly this type and not one derived from it, which is what makes the cast below
    // valid.
    if (typeid(obj) != typeid(OffersArmyUI))
        return;
    const Ref<OffersArmyUI> panel = static_cast<OffersArmyUI&>(obj);
    for (const auto& [id, price] : Shop::Prices())
        panel->SetPrice(id, price.currency);
    if (!game)
        return;
    // The panel can ask this at any later time, so it reads the profile anew on each call. An
    // unknown bundle is answered with `Later`.
    panel->availability = [game](const std::string& id) {
        const auto bundle = FromCatalogue(id);
        return bundle ? AvailabilityOf(*bundle, game->User->Profile()) : Availability::Later;
    };
    // Replaces, so that a panel that is handed in twice still sells once for each press.
    panel->onBuy.Replace(*panel, [=](const std::string& bundleId) {
        if (const auto bundle = FromCatalogue(bundleId))
            Launch(TakeArmy({game, topMenuResource}, *bundle, panel, onBought));
    });
}

void ManagerRenderOffers::GateKeyOffers(Tracked& obj, Ref<Game> game, OnBought onBought) {
    const Ref<GateKeysOfferUI> panel = dynamic_cast<GateKeysOfferUI*>(&obj);
    if (!panel)
        return;
    const Packs packs{FromCatalogue("offer_gateKey0"), FromCatalogue("offer_gateKey1"),
                      FromCatalogue("offer_gateKey2")};
    // Packs and prices are filled in even without a game; marking and selling need one.
    ShowPacks(*panel, packs);
    if (!game)
        return;
    // A function and not a number, so that each press is judged by the gold held at that moment
    // and not by what there was when the panel was filled.
    const auto gold = [game] { return game->User->Profile().MoneyPoint; };
    MarkTooDear(panel, packs, gold());
    panel->onBtnBuy.Replace(*panel, [=](int index) {
        const auto* pack = PackAt(packs, index);
        if (pack && pack->Viewprice <= static_cast<float>(gold()))
            Launch(TakeKeys({game, nullptr}, packs, index, panel, onBought));
    });
}
