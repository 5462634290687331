#include "shop/offers/OfferSlots.h"

#include "engine/animation/Animator.h"

COMPONENT(MultiOfferSettings, offers, btnClose)
COMPONENT(MultiOfferMultiAmountSettings, offers, btnClose)

void OfferSlots::Wire(const Tracked& self, Node& panel) {
    window = panel;
    Ref<Button> btnClose;
    if (const auto listing = panel.Get<MultiOfferMultiAmountSettings>()) {
        slots = listing->offers;
        btnClose = listing->btnClose;
    } else {
        const auto plain = panel.Get<MultiOfferSettings>();
        for (const auto& offer : plain->offers)
            slots.push_back({{offer.coins}, offer.btnBuy, offer.mark});
        btnClose = plain->btnClose;
    }

    for (int index = 0; Has(index); ++index)
        slots[index].btnBuy->onClick.Add(self, [this, index] {
            if (!closing)
                onBtnBuy.Raise(index);
        });
    btnClose->onClick.Add(self, [this] {
        Hide();
        onBtnClose.Raise();
    });
}

void OfferSlots::SetOffer(int index, const std::string& idProduct, const std::vector<int>& amounts,
                          const Shop::PriceTable& prices) const {
    const auto* price = prices.Find(idProduct);
    Fill(index, amounts, price ? &price->currency : nullptr, false);
}

void OfferSlots::SetFreeOffer(int index, const std::vector<int>& amounts, bool completed) const {
    const std::string price = Localized("Shop.Free");
    Fill(index, amounts, &price, completed);
}

void OfferSlots::Fill(int index, const std::vector<int>& amounts, const std::string* price, bool done) const {
    if (!Has(index) || !window)
        return;
    const auto& slot = slots[index];
    for (size_t i = 0; i < std::min(amounts.size(), slot.amountLoot.size()); ++i)
        if (slot.amountLoot[i])
            slot.amountLoot[i]->AddValue(amounts[i]);
    if (const auto label = PriceLabel(index); label && price)
        label->SetText(*price);
    slot.btnBuy->GetNode().SetActive(!done);
    if (slot.mark)
        slot.mark->SetActive(done);
}

Ref<Label> OfferSlots::PriceLabel(int index) const {
    return Has(index) ? slots[index].btnBuy->GetNode().GetInChildren<Label>(Among::All) : nullptr;
}

void OfferSlots::Hide() {
    if (!window || std::exchange(closing, true))
        return;
    Trigger("Close");
    window->DestroyIn(1);
}

void OfferSlots::Trigger(std::string_view name) const {
    if (const auto animator = window->Get<Animator>())
        animator->SetTrigger(name);
}
