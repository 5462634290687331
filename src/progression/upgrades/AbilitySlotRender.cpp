#include "progression/upgrades/AbilitySlotRender.h"

COMPONENT(AbilityUnitSlotSettings, tag, rank, rankProgress, partsFill, counterParts, markerSetupCompleted,
          waitsFor, setup, parameter, playAdsLabel, nextParameter, refusal)

AbilitySlotRender::AbilitySlotRender(Ref<AbilityUnitSlotSettings> given) : settings(std::move(given)) {
    settings->setup->onClick.Add(*this, [this] { onSetupPart.Raise(Tag()); });
}

void AbilitySlotRender::SetRank(int rank, int maxRank) {
    if (std::exchange(shownRank, rank) == rank)
        return;
    settings->rank->AddValue(rank);
    const auto line = settings->rankProgress->line;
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

void AbilitySlotRender::SetCounterParts(int have, int need) {
    ShowCounter(have < need);
    if (have < need)
        settings->counterParts->AddValue(need - have);
    settings->partsFill->fill = Math::InverseLerp(0, float(need), float(have));
}

void AbilitySlotRender::WaitFor(const std::string& row) {
    row.empty() ? settings->waitsFor->SetKey("Upgrade.OthersFirst")
                : settings->waitsFor->SetKey("Upgrade.RowFirst", Localized(row));
}

void AbilitySlotRender::SetCostSetupDetail(int amount) {
    const auto price = settings->setup->GetNode().Find("Price");
    price->GetInChildren<Label>(Among::All)->SetText(std::to_string(amount));
}

void AbilitySlotRender::SetSetupButton(bool usable, bool locked) {
    settings->setup->interactable = usable;
    settings->setup->GetNode().Find("lock")->SetActive(locked);
    settings->playAdsLabel->SetActive(false);
    settings->refusal->SetKey(!locked ? "Walls.NoGold" : stock > 0 ? "Upgrade.Fill" : "Upgrade.Source");
}

void AbilitySlotRender::ShowCounter(bool shown) {
    const Node& counter = settings->counterParts->GetNode();
    counter.Get<Label>()->SetEnabled(shown);
    counter.Child(0)->SetActive(!shown);
}
