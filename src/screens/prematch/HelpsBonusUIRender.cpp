/*
 * Lets the player pick bonuses for the currency at hand. A tap on a slot reaches `Toggle`, which
 * changes the selection; changes of selection, price or currency then regrade all slots by what is
 * left. `Apply` gathers the selected ids into one event and raises it.
 */
#include "screens/prematch/HelpsBonusUIRender.h"

COMPONENT(BonusSlot, tap, selectBorder, slotImage, iconCurrency, price, freeLabel, id, cost)
COMPONENT(HelpsBonusUIRender, slotAutoRecruit, slotCastle50, slotAddSpawn, applyBtn)

void BonusSlot::Init(std::function<void(BonusSlot&)> onTap) {
    freeLabel->GetNode().SetActive(false);
    SetCost(cost);
    tap->onClick.Replace(*this, [this, onTap = std::move(onTap)] { onTap(*this); });
}

void BonusSlot::SetCost(int amount) {
    cost = amount;
    price->SetText(std::to_string(cost));
}

void BonusSlot::SetFree() {
    // At no cost the slot adds nothing to the total.
    cost = 0;
    price->GetNode().SetActive(false);
    iconCurrency->SetActive(false);
    freeLabel->GetNode().SetActive(true);
    SetSelected(true);
}

void BonusSlot::SetGrayscale(bool gray) {
    slotImage->color = gray ? Color{0.5f, 0.5f, 0.5f, 1} : Color();
    // A grey slot also takes no taps.
    tap->interactable = !gray;
}

void HelpsBonusUIRender::Awake() {
    for (const auto& slot : Slots())
        slot->Init([this](BonusSlot& tapped) { Toggle(tapped); });
    applyBtn->onClick.Add(*this, [this] { Apply(); });
}

void HelpsBonusUIRender::SetPrice(BonusType id, int newCost) {
    // All slots with that id get the price, not just the first.
    for (const auto& slot : Slots())
        if (slot->id == id)
            slot->SetCost(newCost);
    RefreshGrayscale();
}

void HelpsBonusUIRender::SetCurrency(int amount) {
    currentCurrency = amount;
    RefreshGrayscale();
}

void HelpsBonusUIRender::SetAllFree() {
    isFree = true;
    for (const auto& slot : Slots())
        slot->SetFree();
    RefreshGrayscale();
}

void HelpsBonusUIRender::Toggle(BonusSlot& slot) {
    // Free bonuses are all selected already and stay so.
    if (isFree)
        return;
    // A selected slot can be given up whatever is left; another is taken only if the rest covers
    // it, so with 40 left a slot at 50 stays unselected.
    slot.SetSelected(!slot.Selected() && RemainingCurrency() >= slot.cost);
    RefreshGrayscale();
}

void HelpsBonusUIRender::Apply() {
    ChooseBonusEvent chosen;
    for (const auto& slot : Slots())
        if (slot->Selected())
            chosen.value.insert(slot->id);
    // The panel is hidden before the listeners hear of the choice.
    GetNode().SetActive(false);
    onApply.Raise(chosen);
}

void HelpsBonusUIRender::RefreshGrayscale() {
    const int left = RemainingCurrency();
    // With 30 left, an unselected slot at 50 turns grey and one at 30 does not. A selected slot
    // stays bright, or it could not be tapped to give it up.
    for (const auto& slot : Slots())
        slot->SetGrayscale(!slot->Selected() && slot->cost > left);
}

int HelpsBonusUIRender::TotalSelectedCost() const {
    int total = 0;
    for (const auto& slot : Slots())
        total += slot->Selected() ? slot->cost : 0;
    return total;
}
