#pragma once

#include "engine/ui/controls/Button.h"
#include "foundation/ui/Screen.h"
#include "foundation/ui/elements/TextExtended.h"
#include "shop/Shop.h"

class OfferSettings : public Component {
public:
    Required<Button> btnBuy;
    /// Without `price`, the first text in `btnBuy` shows the price.
    Ref<TextExtended> coins, boxParts, price, leftTime;

    void Fields(FieldVisitor& v) override;
};

/// A window with one offer. It only shows, and reports presses. Taps do not reach the world while it is open.
class SimpleOfferRenderer : public ScreenOf<OfferSettings> {
public:
    /// The window stays open; once it is closing, the button is dead.
    Event<> onBtnBuy;

    /// On the main canvas, or below the anchor.
    explicit SimpleOfferRenderer(const Ref<Node>& pattern, const Ref<Node>& anchor = {});

    void SetOffer(const std::string& idProduct, int goldAmount, int boxParts,
                  const Shop::PriceTable& prices) const;
    /// Without an entry for the product, the price stays as the template has it.
    void ApplyPriceToBuyButton(const std::string& idProduct, const Shop::PriceTable& prices) const;

    void Show();
    /// The nodes are destroyed a second later.
    void Hide();
    void Dismiss() override { Hide(); }
};

/// The same for an offer that runs out.
class SpecialOfferRenderer : public SimpleOfferRenderer {
public:
    SpecialOfferRenderer(const Ref<Node>& pattern, const Ref<Node>& anchor, DateTime endTime);

    void Dismiss() override { Destroy(); }

private:
    Routine CountDown(DateTime endTime);
};
