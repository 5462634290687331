#pragma once

#include "engine/paint/Label.h"
#include "engine/ui/controls/Button.h"
#include "screens/prematch/ChooseBonusEvent.h"

/// The card of one bonus.
class BonusSlot : public Component {
public:
    Required<Button> tap;
    Required<Node> selectBorder;
    Required<Graphic> slotImage;
    Required<Node> iconCurrency;
    Required<Label> price, freeLabel;
    BonusType id = BonusType::AutoRecruit;
    int cost = 0;

    void Fields(FieldVisitor& v) override;

    void Init(std::function<void(BonusSlot&)> onTap);
    void SetCost(int amount);
    void SetFree();
    void SetGrayscale(bool gray);
    bool Selected() const { return selectBorder->ActiveSelf(); }
    void SetSelected(bool on) { selectBorder->SetActive(on); }
};

/// Lets the player pick as many bonuses for a battle as their gold pays for. It takes no gold: whoever hears
/// `onApply` does.
class HelpsBonusUIRender : public Component {
public:
    Required<BonusSlot> slotAutoRecruit, slotCastle50, slotAddSpawn;
    Required<Button> applyBtn;
    Event<const ChooseBonusEvent&> onApply;

    void Fields(FieldVisitor& v) override;
    void Awake() override;

    void SetPrice(BonusType id, int newCost);
    void SetCurrency(int amount);
    /// All three are then chosen for good.
    void SetAllFree();
    void Toggle(BonusSlot& slot);
    /// Reports the choice and hides it.
    void Apply();
    /// Greys the bonuses that the remaining gold does not pay for.
    void RefreshGrayscale();
    int TotalSelectedCost() const;
    int RemainingCurrency() const { return currentCurrency - TotalSelectedCost(); }

private:
    std::array<Ref<BonusSlot>, 3> Slots() const { return {slotAutoRecruit, slotCastle50, slotAddSpawn}; }

    int currentCurrency = 0;
    bool isFree = false;
};
