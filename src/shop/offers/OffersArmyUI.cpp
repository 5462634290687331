#include "shop/offers/OffersArmyUI.h"

#include "engine/core/Find.h"
#include "engine/sound/Sounds.h"
#include "foundation/log/Log.h"
#include "player/GameData.h"
#include "progression/cards/CardInfoPopupUI.h"
#include "progression/cards/GachaButton.h"
#include "progression/heroes/HeroTeamPanel.h"
#include "settlement/base/CameraBaseSwipe.h"

COMPONENT(OffersArmyUI, bundles, closeButton)

void OffersArmyUI::Awake() {
    The<GameData>().Objects.Registry(*this);
    for (const auto& bundle : bundles) {
        if (bundle.buyButton && !bundle.bundleId.empty())
            bundle.buyButton->onClick.Add(*this, [this, id = bundle.bundleId] { OnBuyClicked(id); });
        for (const auto& card : bundle.cards)
            if (card.button && !card.cardId.empty())
                card.button->onClick.Add(*this,
                                         [id = card.cardId] { CardInfoPopupUI::Create(id, "CanvasBaza"); });
    }
    onPaid.Add(*this, [this](bool done, const std::string& id) { PurchaseArmyOffer(done, id); });
    if (closeButton)
        closeButton->onClick.Add(*this, [this] { ClosePanel(); });
}

void OffersArmyUI::Update() {
    if (CameraBaseSwipe::MovementEnabled())
        CameraBaseSwipe::SetMovement(false);
}

void OffersArmyUI::OnDisable() {
    CameraBaseSwipe::SetMovement(true);
}

void OffersArmyUI::OnDestroy() {
    The<GameData>().Objects.Unregistry(*this);
}

void OffersArmyUI::OnBuyClicked(const std::string& bundleId) const {
    The<Sounds>().Play("click");
    onBuy.Raise(bundleId);
}

void OffersArmyUI::PurchaseArmyOffer(bool, const std::string& bundleId) const {
    if (const auto roll = GachaButton::Instance())
        roll->ForceUpdateEnergy();
    if (const auto heroes = The<GameData>().Objects.Get<HeroTeamPanel>())
        heroes->RefreshAll();
    // The market has no reward window: the bundle's row shows that it was taken.
    if (const auto* bundle = FindBy(bundles, &BundleWidgets::bundleId, bundleId); bundle && bundle->buyButton)
        if (const auto row = bundle->buyButton->GetNode().GetInParents<ClipPlayer>())
            row->Play("taken");
    The<Sounds>().Play("offerPurchased");
    Log::Info("Purchased bundle: " + bundleId);
}

void OffersArmyUI::SetPrice(const std::string& bundleId, const std::string& priceText) const {
    if (const auto* bundle = FindBy(bundles, &BundleWidgets::bundleId, bundleId);
        bundle && bundle->priceLabel)
        bundle->priceLabel->AddValue(priceText);
}
