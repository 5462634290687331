/*
 * Shows the card bundles and passes presses on, while prices, availability and payment come from
 * the seller. A press raises `onBuy` with the bundle's id; the seller answers through `onPaid`,
 * and the panel then refreshes what a purchase may have changed. While it is enabled it holds the
 * camera, and it lets go when disabled.
 */
#include "shop/offers/OffersArmyUI.h"

#include "engine/core/Find.h"
#include "engine/sound/Sounds.h"
#include "foundation/log/Log.h"
#include "player/GameData.h"
#include "progression/cards/CardInfoPopupUI.h"
#include "progression/cards/GachaButton.h"
#include "progression/heroes/HeroTeamPanel.h"
#include "settlement/base/CameraBaseSwipe.h"

COMPONENT(OffersArmyUI, bundles)

void OffersArmyUI::Awake() {
    The<GameData>().Objects.Registry(*this);
    for (const auto& bundle : bundles) {
        bundle.buyButton->onClick.Add(*this, [this, id = bundle.bundleId] { OnBuyClicked(id); });
        for (const auto& card : bundle.cards)
            if (card.button && !card.cardId.empty())
                card.button->onClick.Add(*this,
                                         [id = card.cardId] { CardInfoPopupUI::Create(id, "CanvasBaza"); });
    }
    onPaid.Add(*this, [this](bool done, const std::string& id) { PurchaseArmyOffer(done, id); });
    // A day can end while the panel is up, so the marks are asked for again and again.
    OfferMark::Repeat(*this, [this] { ShowStates(); });
}

void OffersArmyUI::Update() {
    // The switch is shared, so it is checked each frame: if other code turns movement on while the
    // panel is up, the next update turns it off.
    if (CameraBaseSwipe::MovementEnabled())
        CameraBaseSwipe::SetMovement(false);
}

void OffersArmyUI::OnDisable() {
    CameraBaseSwipe::SetMovement(true);
}

void OffersArmyUI::PurchaseArmyOffer(bool, const std::string& bundleId) const {
    if (const auto roll = GachaButton::Instance())
        roll->ForceUpdateEnergy();
    if (const auto heroes = The<GameData>().Objects.Get<HeroTeamPanel>())
        heroes->RefreshAll();
    // The market has no reward window: the bundle's row shows that it was taken.
    if (const auto* bundle = FindBy(bundles, &BundleWidgets::bundleId, bundleId))
        if (const auto row = bundle->buyButton->GetNode().GetInParents<ClipPlayer>())
            row->Play("taken");
    // Done at once, so the bundle does not look available until the next repeat.
    ShowStates();
    The<Sounds>().Play("offerPurchased");
    Log::Info("Purchased bundle: " + bundleId);
}

void OffersArmyUI::ShowStates() const {
    // Until a seller has set `availability`, each bundle counts as available.
    for (const auto& bundle : bundles)
        bundle.mark->Show(availability ? availability(bundle.bundleId) : Availability::Now,
                          *bundle.buyButton);
}

void OffersArmyUI::SetPrice(const std::string& bundleId, const std::string& priceText) const {
    if (const auto* bundle = FindBy(bundles, &BundleWidgets::bundleId, bundleId))
        bundle->priceLabel->AddValue(priceText);
}
