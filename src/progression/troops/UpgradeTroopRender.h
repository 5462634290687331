#pragma once

#include "progression/troops/PartTroopRender.h"
#include "progression/troops/TroopPageRender.h"
#include "progression/upgrades/OfferButton.h"
#include "progression/upgrades/UpgradeScreen.h"

class UpgradeTroopRenderSettings : public UpgradeScreenSettings {
public:
    Required<Button> btnGoldOffer, btnBoxOffer;
    Ref<EffectCompoundSettings> effectLevelUp;

    void Fields(FieldVisitor& v) override;
    void AddPages() override;
};

/// The troop page of the lobby. `TroopPartActions` answers it.
class UpgradeTroopRender
    : public UpgradeScreen<UpgradeTroopRenderSettings, TroopPageRender, PartTroopRender> {
public:
    UpgradeTroopRender(const Ref<Node>& pattern, const std::vector<Unit>& troops,
                       const std::vector<Unit>& alltroops);

    const std::string& GetCurrentKindTroop() const { return pager->Kind(); }

    /// Unlocks the troop's page and draws it anew.
    void UpgradeSlots(const Unit& troop, const SourceTroopsData& troopsData, int gold,
                      AbilitySlotRender::Way otherwise);
    void UpdateParts(const std::vector<PartShipData>& parts);
    /// Celebrates a rank that was bought.
    void SetupDetailToTroop(std::string_view kindTroop, std::string_view tagSlot, int rank);
    /// Holds the parts that the troop does not take: their slot is full, ahead of the others, or missing.
    void HoldPart(const Unit& troop);
    /// Turns to a troop that the player has gear for, unless he has some for the one that is shown.
    void OpenWhoTakesGear();
    /// Only once, and only for militia that have no rank in attack yet.
    void StartTutorial(const Unit& troop);

    void ShowButtonShop(std::function<void()> onPress) { goldOffer->Show(std::move(onPress)); }
    void ShowButtonBoxEquip(std::function<void()> onPress) { boxOffer->Show(std::move(onPress)); }
    void HideButtonShop() { goldOffer->Hide(); }
    void HideButtonBox() { boxOffer->Hide(); }
    /// The offers rest while a locked kind is shown, and those that are wanted return afterwards.
    void HideOnInactive() { SuspendOffers(true); }
    void RestoreAfterActive() { SuspendOffers(false); }

private:
    void SuspendOffers(bool suspended);
    void FitToShown(const Unit* troop) override;

    Owned<OfferButton> goldOffer, boxOffer;
    Owned<IEffect> effectLevelUp;
};
