#pragma once

#include "engine/paint/Image.h"
#include "engine/paint/Label.h"
#include "engine/tweens/Tween.h"
#include "engine/ui/controls/Button.h"
#include "foundation/ui/elements/TextExtended.h"
#include "foundation/ui/progress/ProgressBarBinding.h"

class AbilityUnitSlotSettings : public Component {
public:
    std::string tag; ///< The id of the part that goes into the slot, in lower case.
    Required<Image> icon;
    Required<Label> title;
    /// What the value counts, where the title leaves that open.
    Required<Label> note;
    Required<TextExtended> rank;
    Required<ProgressBarBinding> rankProgress;
    Required<Fillable> partsFill;
    Required<TextExtended> counterParts;
    /// Takes the counter's place when the parts are complete.
    Required<Node> tick;
    /// The value, and what the next rank makes of it.
    Required<TextExtended> parameter, nextParameter;

    Required<Button> setup;
    Required<Label> price;
    /// On the button while parts are missing.
    Required<Node> lock;
    /// Covers the price that a video would pay.
    Required<Node> playAdsLabel;
    /// Marks the button of a rank that can be bought at once.
    Ref<Node> ready;
    /// Why the button cannot be pressed.
    Required<Label> refusal;
    /// Takes the button's place while other rows come first, and says which.
    Required<Node> waits;
    Required<Label> waitsFor;

    void Fields(FieldVisitor& v) override;
};

/// The row of one slot of a unit: its rank and value, the parts that are still missing, and the button that
/// buys the next rank.
class AbilitySlotRender : public Tracked {
public:
    /// How who lacks the gold for a rank can go on: a video pays for it, or a press leads to more gold.
    enum class Way { None, Video, Shop };

    /// With the row's tag.
    Event<const std::string&> onSetupPart;

    explicit AbilitySlotRender(Ref<AbilityUnitSlotSettings> settings);

    const std::string& Tag() const { return settings->tag; }
    Node& Root() const { return settings->GetNode(); }
    Image& Icon() const { return *settings->icon; }
    /// Where parts fly to.
    Node& PartsBar() const { return *settings->partsFill->GetNode().Parent(); }
    void Show() { Root().SetActive(true); }
    void Hide() { Root().SetActive(false); }

    void SetRank(int rank, int maxRank);
    /// There is no next value at the highest rank.
    void SetParameters(const std::string& now, const std::optional<std::string>& next);
    /// How many parts for this slot the player has: a locked price, from the next offer on, tells him to use
    /// them, or where new ones come from.
    void SetStock(int parts) { stock = parts; }

    /// Sells the next rank for `need` parts and `price` gold. The slot has `have` of them, the player `gold`.
    /// There is no next rank where `need` is negative.
    void Offer(int have, int need, int price, int gold, Way otherwise);
    /// The next rank is not for sale before that of another row, or of several if the name is empty.
    void WaitFor(const std::string& row, int have, int need);
    /// Whether a press on the button would buy the next rank, or offer a way to pay for it.
    bool CanSetup() const { return settings->setup->interactable; }

private:
    void ShowParts(int have, int need);

    Ref<AbilityUnitSlotSettings> settings;
    int shownRank = -1;
    int stock = 0;
    Tween rankGrowth;
};
