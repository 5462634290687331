#include "shop/offers/ManagerRenderOffers.h"

#include "app/Game.h"
#include "app/analytics/GameEventsService.h"
#include "app/user/User.h"
#include "engine/core/Find.h"
#include "engine/sound/Sounds.h"
#include "platform/Console.h"
#include "platform/storage/Settings.h"
#include "player/local/FakeServerAPI.h"
#include "progression/heroes/CardSpriteDB.h"
#include "screens/top/TopMenuUI.h"
#include "shop/LooseScreens.h"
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

constexpr auto freeGoldId = "freegold200";
constexpr int freeGoldShown = 200;
constexpr int partsOfLimitedOffer = 60;
constexpr int topBarOverOffers = 35;
constexpr int metalBox = 1;

std::optional<Product> FromCatalogue(const std::string& id) {
    if (const auto* product = FindBy(FakeServerAPI::Products(), &Product::ID, id))
        return *product;
    Console::Error("The product {} is missing", id);
    return std::nullopt;
}

/// Null for a slot that has no pack.
const Product* PackAt(const Packs& packs, int index) {
    return index < std::ssize(packs) && packs[index] ? &*packs[index] : nullptr;
}

void ShowPacks(const OfferSlots& view, const Packs& packs) {
    const auto prices = Shop::Prices();
    for (int index = 0; index < std::ssize(packs); ++index) {
        const auto pack = packs[index].value_or(Product());
        view.SetOffer(index, pack.ID, {pack.Amount}, prices);
    }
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
    void Take(const Product& product, std::function<Routine()> showReward) const {
        const bool reported = product.Currency != "free" && product.Currency != "gold";
        if (reported)
            The<GameEventsService>().Custom("OfferPressBuy" + product.ID);
        if (bar)
            bar->UpdateSibling(topBarOverOffers);
        Sale{game, product, reported, std::move(showReward), [](bool) { The<Sounds>().Play("refused"); }}
            .Start();
    }
};

Routine GrantGold(Ref<Game> game, int amount, OnBought afterwards = {}) {
    co_await game->Shop->ShowGold(amount);
    CallIfGiven(afterwards);
}

Routine GrantEquip(Ref<Game> game, std::vector<PartShipData> parts) {
    The<Sounds>().Play("recievePartShip");
    co_await RewardMaster::ShowShipPart(GetScreenTemplate(game, "RewardBox"), std::move(parts), metalBox);
    game->Shop->onBuyProduct.Raise();
}

void GrantKeys(int amount) {
    if (const auto popup = CreateOnCanvas("UI/RewardGateKeys", "CanvasBaza"))
        popup->Get<ResourcePopupUI>()->Show(CardSpriteDB::GetSprite("gateKey"), amount);
}

void MarkTooDear(const Ref<GateKeysOfferUI>& panel, const Packs& packs, int gold) {
    for (int index = 0; panel && index < std::ssize(packs); ++index)
        panel->SetAffordable(index, !packs[index] || packs[index]->Viewprice <= static_cast<float>(gold));
}

/// Shows a single offer, which closes when it is taken.
void OpenSingle(Owned<SimpleOfferRenderer> made, const Seller& seller, const Product& product, int parts,
                std::function<Routine()> showReward) {
    const auto view = KeepUntilDestroyed(std::move(made));
    view->SetOffer(product.ID, product.Amount, parts, Shop::Prices());
    view->Show();
    view->onBtnBuy.Add(*view, [=] {
        view->Hide();
        seller.Take(product, showReward);
    });
}

} // namespace

void ManagerRenderOffers::OpenTrippleGoldOfferNoAds(const DalyDeals* deals, Ref<Game> game,
                                                    Ref<TopMenuUI> topMenuResource) {
    const auto pattern = game ? GetTemplate("StandartOfferGold(Coins)") : nullptr;
    if (!pattern)
        return;
    const Packs packs{FromCatalogue(freeGoldId), FromCatalogue("gold2"), FromCatalogue("gold4")};
    const auto view = KeepUntilDestroyed(Make<TripleOfferRenderer>(pattern));
    ShowPacks(*view, packs);
    view->SetFreeOffer(0, {freeGoldShown}, !packs[0] || !deals || !deals->FindDeal(freeGoldId));
    view->onBtnBuy.Add(*view, [=](int index) {
        if (const auto* pack = PackAt(packs, index))
            Seller{game, topMenuResource}.Take(*pack, [game, view, index, amount = pack->Amount] {
                if (index == 0 && view)
                    view->SetFreeOffer(0, {freeGoldShown}, true);
                return GrantGold(game, amount);
            });
    });
    view->Show();
}

void ManagerRenderOffers::CreateScreenRemoveAdsOffer(Ref<Game> game, Ref<TopMenuUI> topMenuResource,
                                                     OnBought onBought) {
    const auto pattern = GetScreenTemplate(game, "RemoveAdsOffer");
    const auto product = pattern ? FromCatalogue("removeads") : std::nullopt;
    if (!product)
        return;
    OpenSingle(Make<SimpleOfferRenderer>(pattern), {game, topMenuResource}, *product, 0, [=] {
        CallIfGiven(onBought);
        return GrantGold(game, product->Amount);
    });
}

void ManagerRenderOffers::CreateScreenOffer(DalyDeals::ProductDeals deals, Ref<Game> game,
                                            Ref<TopMenuUI> topMenuResource, OnBought onBought) {
    const auto pattern = GetScreenTemplate(game, "LimitedOffer");
    const auto product = pattern ? FromCatalogue(deals.id) : std::nullopt;
    if (!product)
        return;
    // The base's button holds its copy of the deal until the gold window has closed.
    if (const auto& mine = game->User->Profile().DalyDeals;
        mine.HasBeenPurchased(deals.id) && !mine.FindDeal(deals.id))
        return;
    const auto now = The<Clock>().UtcNow();
    The<Settings>().SetText("LimitedOfferShownToday", std::to_string((now - now.Date()).Hours()));

    OpenSingle(Make<SpecialOfferRenderer>(pattern, nullptr, deals.time), {game, topMenuResource}, *product,
               partsOfLimitedOffer, [=] { return GrantGold(game, product->Amount, onBought); });
}

void ManagerRenderOffers::OpenDoubleEquipmentOffer(Ref<Game> game, Ref<TopMenuUI> topMenuResource) {
    const auto pattern = game ? GetTemplate("StandartOfferEquip(Coins)") : nullptr;
    if (!pattern)
        return;
    const Packs packs{FromCatalogue("equip_small"), FromCatalogue("equip_big")};
    if (!packs[0] || !packs[1])
        return;
    const auto view = KeepUntilDestroyed(Make<MultiOfferMultiAmountRenderer>(pattern));
    ShowPacks(*view, packs);
    view->onBtnBuy.Add(*view, [=](int index) {
        if (const auto* pack = PackAt(packs, index))
            Seller{game, topMenuResource}.Take(*pack, [game, index] {
                return GrantEquip(game, index == 0 ? FakeServerAPI::EquipsBoxSmall()
                                                   : FakeServerAPI::EquipsBoxBig());
            });
    });
    view->Show();
}

void ManagerRenderOffers::MarketArmy(Tracked& obj, Ref<Game> game, Ref<TopMenuUI> topMenuResource,
                                     OnBought onBought) {
    if (typeid(obj) != typeid(OffersArmyUI))
        return;
    const Ref<OffersArmyUI> panel = static_cast<OffersArmyUI&>(obj);
    for (const auto& [id, price] : Shop::Prices())
        panel->SetPrice(id, price.currency);
    // Replaces, so that a panel that is handed in twice still sells once for each press.
    panel->onBuy.Replace(*panel, [=](const std::string& bundleId) {
        if (const auto bundle = game ? FromCatalogue(bundleId) : std::nullopt)
            Seller{game, topMenuResource}.Take(*bundle, [=] {
                if (panel)
                    panel->onPaid.Raise(true, bundleId);
                CallIfGiven(onBought);
                return Routine();
            });
    });
}

void ManagerRenderOffers::GateKeyOffers(Tracked& obj, Ref<Game> game, OnBought onBought) {
    const Ref<GateKeysOfferUI> panel = dynamic_cast<GateKeysOfferUI*>(&obj);
    if (!panel)
        return;
    const Packs packs{FromCatalogue("offer_gateKey0"), FromCatalogue("offer_gateKey1"),
                      FromCatalogue("offer_gateKey2")};
    ShowPacks(*panel, packs);
    panel->Show();
    if (!game)
        return;
    const auto gold = [game] { return game->User->Profile().MoneyPoint; };
    MarkTooDear(panel, packs, gold());
    panel->onBtnBuy.Replace(*panel, [=](int index) {
        const auto* pack = PackAt(packs, index);
        if (!pack || pack->Viewprice > static_cast<float>(gold()))
            return;
        Seller{game, nullptr}.Take(*pack, [=, amount = pack->Amount] {
            MarkTooDear(panel, packs, gold());
            GrantKeys(amount);
            CallIfGiven(onBought);
            return Routine();
        });
    });
}
