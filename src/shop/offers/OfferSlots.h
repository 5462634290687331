#pragma once

#include "engine/paint/Label.h"
#include "engine/ui/controls/Button.h"
#include "foundation/ui/elements/TextExtended.h"
#include "shop/Shop.h"
#include "shop/forms/OfferMark.h"

/// One pack of an offer. The first text in its button is the price.
struct OfferUI {
    Ref<TextExtended> coins;
    Required<Button> btnBuy;
    Ref<OfferMark> mark;

    FIELDS(coins, btnBuy, mark)
};

class MultiOfferSettings : public Component {
public:
    std::vector<OfferUI> offers;
    Required<Label> line; ///< Stands above them.

    void Fields(FieldVisitor& v) override;
};

/// A pack that lists several amounts.
struct OfferMultiAmountUI {
    std::vector<Ref<TextExtended>> amountLoot;
    Required<Button> btnBuy;
    Ref<OfferMark> mark;

    FIELDS(amountLoot, btnBuy, mark)
};

class MultiOfferMultiAmountSettings : public Component {
public:
    std::vector<OfferMultiAmountUI> offers;

    void Fields(FieldVisitor& v) override;
};

/// What all windows with packs side by side share. They only show, and report presses. An index that has no
/// slot is ignored.
class OfferSlots {
public:
    Event<int> onBtnBuy;

    /// Without an entry for the product, the price stays as the template has it.
    void SetOffer(int index, const std::string& idProduct, const std::vector<int>& amounts,
                  const Shop::PriceTable& prices) const;
    void SetFreeOffer(int index, const std::vector<int>& amounts) const;
    /// Every pack can be taken until this says otherwise.
    void ShowState(int index, Availability state) const;

protected:
    ~OfferSlots() = default;

    /// The panel has either of the two settings.
    void Wire(const Tracked& self, const Node& panel);
    bool Has(int index) const { return index >= 0 && index < std::ssize(slots); }
    Button& BuyButton(int index) const { return *slots[index].btnBuy; }
    Ref<Label> PriceLabel(int index) const;

private:
    void Fill(int index, const std::vector<int>& amounts, const std::string* price) const;

    std::vector<OfferMultiAmountUI> slots;
};
