#pragma once

#include "foundation/effects/EffectCompoundSettings.h"
#include "naval/meta/fleet/ShipPageRender.h"
#include "progression/upgrades/NoMoneyScreen.h"
#include "progression/upgrades/OfferButton.h"
#include "progression/upgrades/PartDock.h"
#include "progression/upgrades/UnitPager.h"
#include "progression/upgrades/UpgradeTutorial.h"
#include "progression/upgrades/WorkshopAmbience.h"

namespace Tessaron {

class UpgradeShipRenderSettings : public Component {
public:
    Required<Node> rootPartDock;
    Required<Image> flyPart;
    Required<RectTransform> rootPages;
    Required<Node> noMoneyOverlayScreen;
    float widthPage = 1096;
    std::vector<Ref<ShipPageRenderSettings>> listShips;
    Required<Button> left, right, shopButton;
    Required<EffectCompoundSettings> effectUp;

    void Fields(FieldVisitor& v) override;
};

/// The ship page of the naval lobby: a page for each kind over a dock of parts. It only shows and tells, and
/// keeps copies of the records that it is given.
class UpgradeShipRender : public ScreenOf<UpgradeShipRenderSettings> {
public:
    using Unit = GroupUnitInfo::Unit;

    /// The player wants the next rank: the kind, and the tag of the slot.
    Event<const std::string&, const std::string&> onSetupPart;

    /// Only the kinds among `allships` get a page.
    UpgradeShipRender(const Ref<Node>& pattern, const std::vector<Unit>& ships,
                      const std::vector<Unit>& allships);

    PartDock& Dock() const { return *partDockRender; }
    NoMoneyScreen& NoMoney() const { return *noMoneyScreen; }
    const std::string& GetCurrentKindShip() const { return pager->Kind(); }
    /// Of the kind that is shown; null where it has no such slot.
    Ref<PartSlotRow> GetUsePartRect(std::string_view partID) const;

    /// Unlocks the ship's page and draws it anew.
    void UpgradeSlots(const Unit& ship, const SourceShipsData& shipsData);
    void UpdateParts(const std::vector<PartShipData>& parts);
    /// Lets a part fly from the dock into its slot on the page that is shown.
    void RenderUsePart(const std::string& partID);
    /// Celebrates a rank that was bought.
    void SetupDetailToShip(std::string_view kindShip, std::string_view tagSlot, int rank);
    /// Holds the parts whose slot is at its last rank, and releases the others.
    void HoldPart(const Unit& ship);
    /// Does nothing for a kind without a page.
    void OpenShip(const std::string& idShip) { pager->Open(idShip); }
    /// Only once, and only for a shun that has no rank in attack yet.
    void StartTutorial(const Unit& shun);

    void ShowButtonShop(std::function<void()> onPress) { shopButton->Show(std::move(onPress)); }
    void HideButtonShop() { shopButton->Hide(); }
    /// True plays the sounds of the shipyard, false silences them.
    void Mute(bool enable) { ambience.SetPlaying(enable); }
    void Destroy() override;

private:
    Ref<ShipPageRender> PageOf(std::string_view kind) const;
    /// `ship` is of the kind that is shown, and null while that is locked.
    void FitDock(const Unit* ship);

    OwnedList<ShipPageRender> shipPages;
    Owned<UnitPager> pager;
    Owned<PartDock> partDockRender;
    Owned<NoMoneyScreen> noMoneyScreen;
    Owned<OfferButton> shopButton;
    Owned<IEffect> effectUp;
    Owned<UpgradeTutorial> tutorial;
    WorkshopAmbience ambience;
};

} // namespace Tessaron
