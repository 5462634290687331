/*
 * Brings both kinds of settings into one list of slots, through which packs are filled, marked and
 * reported by index. `Wire` has to run first, since until then no index has a slot. A
 * single-amount pack becomes a slot with a list of one, so the rest needs no second path.
 */
#include "shop/offers/OfferSlots.h"

COMPONENT(MultiOfferSettings, offers, line)
COMPONENT(MultiOfferMultiAmountSettings, offers)

void OfferSlots::Wire(const Tracked& self, const Node& panel) {
    if (const auto listing = panel.Get<MultiOfferMultiAmountSettings>())
        slots = listing->offers;
    else
        for (const auto& offer : panel.Get<MultiOfferSettings>()->offers)
            slots.push_back({{offer.coins}, offer.btnBuy, offer.mark});
    // Each handler holds its own copy of the index, so a press reports the pack it belongs to.
    for (int index = 0; Has(index); ++index)
        slots[index].btnBuy->onClick.Add(self, [this, index] { onBtnBuy.Raise(index); });
}

void OfferSlots::SetOffer(int index, const std::string& idProduct, const std::vector<int>& amounts,
                          const Shop::PriceTable& prices) const {
    const auto* price = prices.Find(idProduct);
    Fill(index, amounts, price ? &price->currency : nullptr);
}

void OfferSlots::SetFreeOffer(int index, const std::vector<int>& amounts) const {
    const std::string price = Localized("Shop.Free");
    Fill(index, amounts, &price);
}

void OfferSlots::Fill(int index, const std::vector<int>& amounts, const std::string* price) const {
    if (!Has(index))
        return;
    const auto& slot = slots[index];
    // The shorter list sets the end: three amounts for two texts fill two, and one amount for two
    // texts leaves the second as it was.
    for (size_t i = 0; i < std::min(amounts.size(), slot.amountLoot.size()); ++i)
        if (slot.amountLoot[i])
            slot.amountLoot[i]->AddValue(amounts[i]);
    if (const auto label = PriceLabel(index); label && price)
        label->SetText(*price);
}

void OfferSlots::ShowState(int index, Availability state) const {
    if (Has(index) && slots[index].mark)
        slots[index].mark->Show(state, *slots[index].btnBuy);
}

Ref<Label> OfferSlots::PriceLabel(int index) const {
    return Has(index) ? slots[index].btnBuy->GetNode().GetInChildren<Label>(Among::All) : nullptr;
}
