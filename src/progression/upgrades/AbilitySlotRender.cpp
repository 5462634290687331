/*
 * Draws one slot's row from the numbers its caller passes in, and reports presses on its button
 * together with the row's tag. `Offer` and `WaitFor` are the two states of the row: each shows
 * what the other hides, and both draw the parts through `ShowParts`.
 */
#include "progression/upgrades/AbilitySlotRender.h"

COMPONENT(AbilityUnitSlotSettings, tag, icon, title, note, rank, rankProgress, partsFill, counterParts, tick,
          parameter, nextParameter, setup, price, lock, playAdsLabel, ready, refusal, waits, waitsFor)

AbilitySlotRender::AbilitySlotRender(Ref<AbilityUnitSlotSettings> given) : settings(std::move(given)) {
    settings->setup->onClick.Add(*this, [this] { onSetupPart.Raise(Tag()); });
}

void AbilitySlotRender::SetRank(int rank, int maxRank) {
    // Stores the new rank and compares the old one, so drawing the same rank again does not
    // restart the growth. `shownRank` starts at -1, which lets a first rank of 0 through.
    if (std::exchange(shownRank, rank) == rank)
        return;
    settings->rank->AddValue(rank);
    const auto line = settings->rankProgress->line;
    // The earlier tween has to stop first, or two would write the same fill. The new one starts
    // from wherever the bar stands.
    rankGrowth.Kill();
    rankGrowth = Tween::Value(*line, line->fill, Math::InverseLerp(0, float(maxRank), float(rank)), 1,
                              [line](float share) { line->fill = share; });
}

void AbilitySlotRender::SetParameters(const std::string& now, const std::optional<std::string>& next) {
    settings->parameter->AddValue(now);
    settings->nextParameter->GetNode().SetActive(next.has_value());
    if (next)
        settings->nextParameter->AddValue(*next);
}

void AbilitySlotRender::Offer(int have, int need, int price, int gold, Way otherwise) {
    // With 5 of 5 parts, a price of 200 and 150 gold, the button works only if there is another
    // way to pay. With 3 of 5 parts it stays locked however much gold there is.
    const bool isFull = have >= need, canPay = gold >= price;
    ShowParts(have, need);
    settings->waits->SetActive(false);
    settings->setup->GetNode().SetActive(need >= 0);
    settings->setup->interactable = isFull && (canPay || otherwise != Way::None);
    settings->price->SetText(std::to_string(price));
    settings->lock->SetActive(!isFull);
    settings->playAdsLabel->SetActive(isFull && !canPay && otherwise == Way::Video);
    if (settings->ready)
        settings->ready->SetActive(isFull && canPay);
    // Missing parts come before missing gold as the reason. `stock` must be set before this call
    // to count.
    settings->refusal->SetKey(isFull ? "Walls.NoGold" : stock > 0 ? "Upgrade.Fill" : "Upgrade.Source");
}

void AbilitySlotRender::WaitFor(const std::string& row, int have, int need) {
    ShowParts(have, need);
    settings->setup->GetNode().SetActive(false);
    settings->waits->SetActive(true);
    row.empty() ? settings->waitsFor->SetKey("Upgrade.OthersFirst")
                : settings->waitsFor->SetKey("Upgrade.RowFirst", Localized(row));
}

void AbilitySlotRender::ShowParts(int have, int need) {
    const bool isFull = have >= need;
    settings->partsFill->fill = Math::InverseLerp(0, float(need), float(have));
    settings->tick->SetActive(isFull);
    settings->counterParts->GetNode().Get<Label>()->SetEnabled(!isFull);
    // The counter shows what is missing: 2 of 8 parts give 6. Once full its label is off, so the
    // old number is not seen.
    if (!isFull)
        settings->counterParts->AddValue(need - have);
}
