#pragma once

#include "foundation/effects/EffectCompoundSettings.h"
#include "progression/troops/PartTroopRender.h"
#include "progression/troops/TroopPageRender.h"
#include "progression/upgrades/NoMoneyScreen.h"
#include "progression/upgrades/OfferButton.h"
#include "progression/upgrades/UnitPager.h"
#include "progression/upgrades/UpgradeTutorial.h"
#include "progression/upgrades/WorkshopAmbience.h"

class UpgradeTroopRenderSettings : public Component {
public:
    Required<Node> rootPartDock;
    Required<Image> flyPart;
    Required<RectTransform> rootPages;
    Required<Node> noMoneyOverlayScreen;
    float widthPage = 1096;
    std::vector<Ref<Node>> listShips;
    Required<Button> left, right, btnGoldOffer, btnBoxOffer;
    Required<EffectCompoundSettings> effectUp;
    Ref<EffectCompoundSettings> effectLevelUp;

    void Fields(FieldVisitor& v) override;
};

/// The troop page of the lobby: a page for each kind over a dock of parts. It only shows and tells;
/// `TroopPartActions` answers it. Of the records that it is given it keeps copies.
class UpgradeTroopRender : public ScreenOf<UpgradeTroopRenderSettings> {
public:
    using Unit = GroupUnitInfo::Unit;

    /// The player wants the next rank: the kind, and the tag of the row.
    Event<const std::string&, const std::string&> onSetupPart;

    UpgradeTroopRender(const Ref<Node>& pattern, const std::vector<Unit>& troops,
                       const std::vector<Unit>& alltroops);

    PartTroopRender& Dock() const { return *partDockRender; }
    NoMoneyScreen& NoMoney() const { return *noMoneyScreen; }
    const std::string& GetCurrentKindTroop() const { return pager->Kind(); }
    /// Of the kind that is shown; null where it has no such row.
    Ref<AbilitySlotRender> GetUsePartRect(std::string_view partID) const;

    /// Unlocks the troop's page and draws it anew.
    void UpgradeSlots(const Unit& troop, const SourceTroopsData& troopsData, int amountMoney, bool rewardads);
    void UpdateParts(const std::vector<PartShipData>& parts);
    /// Celebrates a rank that was bought.
    void SetupDetailToTroop(std::string_view kindTroop, std::string_view tagSlot, int rank);
    /// Holds the parts that the troop cannot take any more, or not at all.
    void HoldPart(const Unit& troop);
    void OpenShip(const std::string& idTroop) { pager->Open(idTroop); }
    /// Only once, and only for militia that have no rank in attack yet.
    void StartTutorial(const Unit& troop);

    void ShowButtonShop(std::function<void()> onPress) { goldOffer->Show(std::move(onPress)); }
    void ShowButtonBoxEquip(std::function<void()> onPress) { boxOffer->Show(std::move(onPress)); }
    void HideButtonShop() { goldOffer->Hide(); }
    void HideButtonBox() { boxOffer->Hide(); }
    /// True plays the sounds of the workshop, false silences them.
    void Mute(bool enable) { ambience.SetPlaying(enable); }
    void Destroy() override;

private:
    Ref<TroopPageRender> PageOf(std::string_view kind) const;
    /// Fits the dock and the offers to the kind that is shown: `troop` is null for one that is locked.
    void FitToShown(const Unit* troop);

    OwnedList<TroopPageRender> pages;
    Owned<UnitPager> pager;
    Owned<PartTroopRender> partDockRender;
    Owned<NoMoneyScreen> noMoneyScreen;
    Owned<OfferButton> goldOffer, boxOffer;
    Owned<IEffect> effectUp, effectLevelUp;
    Owned<UpgradeTutorial> tutorial;
    WorkshopAmbience ambience;
};
