#pragma once

#include "engine/paint/Label.h"
#include "engine/tweens/Tween.h"
#include "engine/ui/controls/Button.h"
#include "foundation/ui/elements/TextExtended.h"
#include "foundation/ui/progress/ProgressBarBinding.h"

class AbilityUnitSlotSettings : public Component {
public:
    std::string tag; ///< The id of the part that goes into the slot, in lower case.
    Required<TextExtended> rank;
    Required<ProgressBarBinding> rankProgress;
    Required<Fillable> partsFill;
    /// Its first child is the tick that takes its place when the parts are complete.
    Required<TextExtended> counterParts;
    Required<Node> markerSetupCompleted;
    /// Which rows come first.
    Required<Label> waitsFor;
    /// Has the children "Price", with a label, and "lock".
    Required<Button> setup;
    Required<Node> playAdsLabel;
    /// The value, and what the next rank makes of it.
    Required<TextExtended> parameter, nextParameter;
    /// Why the button cannot be pressed.
    Required<Label> refusal;

    void Fields(FieldVisitor& v) override;
};

/// The row of one slot of a unit: its rank and value, the parts that are still missing, and the button that
/// buys the next rank.
class AbilitySlotRender : public Tracked {
public:
    /// With the row's tag.
    Event<const std::string&> onSetupPart;

    explicit AbilitySlotRender(Ref<AbilityUnitSlotSettings> settings);

    const std::string& Tag() const { return settings->tag; }
    Node& Root() const { return settings->GetNode(); }
    /// Where parts fly to.
    Node& PartsBar() const { return *settings->partsFill->GetNode().Parent(); }
    void Show() { Root().SetActive(true); }
    void Hide() { Root().SetActive(false); }

    void SetRank(int rank, int maxRank);
    /// There is no next value at the highest rank.
    void SetParameters(const std::string& now, const std::optional<std::string>& next);
    void SetCounterParts(int have, int need);
    void HideCounterParts() { ShowCounter(false); }
    void SetCostSetupDetail(int amount);
    /// How many parts for this slot the player has: a locked price, from its next state on, tells him to use
    /// them, or where new ones come from.
    void SetStock(int parts) { stock = parts; }
    /// While it waits, it names this row. With an empty name it waits for several.
    void WaitFor(const std::string& row);
    void Complete() { settings->markerSetupCompleted->SetActive(true); }
    void Uncomplete() { settings->markerSetupCompleted->SetActive(false); }

    /// Whether a press on the button would buy the next rank, or offer a way to pay for it.
    bool CanSetup() const { return settings->setup->interactable; }
    void ShowSetupButton() { settings->setup->GetNode().SetActive(true); }
    void HideSetupButton() { settings->setup->GetNode().SetActive(false); }
    void ActivateSetupButton() { SetSetupButton(true, false); }
    void DeactivateSetupButton(bool lockIcon) { SetSetupButton(false, lockIcon); }
    /// Offers a video in place of the price, until the button's state is next set.
    void RewardPlay() { settings->playAdsLabel->SetActive(true); }

private:
    void SetSetupButton(bool usable, bool locked);
    void ShowCounter(bool shown);

    Ref<AbilityUnitSlotSettings> settings;
    int shownRank = -1;
    int stock = 0;
    Tween rankGrowth;
};
