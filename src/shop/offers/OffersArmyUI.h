#pragma once

#include "engine/ui/controls/Button.h"
#include "screens/widgets/TextProExtended.h"
#include "shop/forms/OfferMark.h"

/// The base's market of card bundles. It registers in `GameData::Objects` when it wakes, and whoever hears
/// that gives it prices and sells. The base cannot be dragged while it is up.
class OffersArmyUI : public Component {
public:
    struct CardWidget {
        std::string cardId;
        Ref<Button> button; ///< Opens the card's explanation.

        FIELDS(cardId, button)
    };

    struct BundleWidgets {
        std::string bundleId;
        Required<Button> buyButton;
        Required<TextProUIExtended> priceLabel;
        Required<OfferMark> mark;
        std::vector<CardWidget> cards;

        FIELDS(bundleId, buyButton, priceLabel, mark, cards)
    };

    std::vector<BundleWidgets> bundles;

    Event<const std::string&> onBuy;
    /// For the seller to raise: whether it worked, and the bundle.
    Event<bool, const std::string&> onPaid;
    /// Set by the seller, for each bundle.
    std::function<Availability(const std::string&)> availability;

    void Fields(FieldVisitor& v) override;
    void Awake() override;
    void OnEnable() override { ShowStates(); }
    void Update() override;
    void OnDisable() override;

    void OnBuyClicked(const std::string& bundleId) const { onBuy.Raise(bundleId); }
    void PurchaseArmyOffer(bool done, const std::string& bundleId) const;
    void SetPrice(const std::string& bundleId, const std::string& priceText) const;

private:
    void ShowStates() const;
};
