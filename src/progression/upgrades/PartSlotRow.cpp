/*
 * Shows the state of one part slot and passes on the press of its button. The setters write
 * straight into the components of the settings. The press goes out as `onSetupPart` with the row's
 * tag, so whoever listens does the buying.
 */
#include "progression/upgrades/PartSlotRow.h"

#include "engine/paint/Label.h"

COMPONENT(PartSlotRowSettings, tag, rank, rankProgress, partsFill, counterParts, markerSetupCompleted, setup,
          parameter)

PartSlotRow::PartSlotRow(Ref<PartSlotRowSettings> given) : settings(std::move(given)) {
    settings->setup->onClick.Add(*this, [this] { onSetupPart.Raise(Tag()); });
}

void PartSlotRow::SetRank(int rank, int maxRank) {
    // A repeated rank ends here, so it does not start the bar's growth again.
    if (std::exchange(shownRank, rank) == rank)
        return;
    settings->rank->AddValue(rank);
    const auto line = settings->rankProgress->line;
    // The old growth must end first, or two tweens would write the same fill.
    rankGrowth.Kill();
    rankGrowth = Tween::Value(*line, line->fill, Math::InverseLerp(0, float(maxRank), float(rank)), 1,
                              [line](float share) { line->fill = share; });
}

void PartSlotRow::SetCounterParts(int have, int need) {
    ShowCounter(have < need);
    if (have < need)
        settings->counterParts->AddValue(need - have);
    // With 3 parts of 4 the bar stands at 0.75.
    settings->partsFill->fill = Math::InverseLerp(0, float(need), float(have));
}

void PartSlotRow::SetCostSetupDetail(int amount) {
    const auto price = settings->setup->GetNode().Find("Price");
    price->GetInChildren<Label>(Among::All)->SetText(std::to_string(amount));
}

void PartSlotRow::SetSetupButton(bool usable, bool locked) {
    settings->setup->interactable = usable;
    settings->setup->GetNode().Find("lock")->SetActive(locked);
}

void PartSlotRow::ShowCounter(bool shown) {
    const Node& counter = settings->counterParts->GetNode();
    counter.Get<Label>()->SetEnabled(shown);
    // The first child takes the place of the number once no part is missing.
    counter.Child(0)->SetActive(!shown);
}
