#pragma once

#include "naval/meta/fleet/ShipPageRender.h"
#include "progression/upgrades/OfferButton.h"
#include "progression/upgrades/UpgradeScreen.h"

namespace Tessaron {

class UpgradeShipRenderSettings : public UpgradeScreenSettings {
public:
    Required<Button> shopButton;

    void Fields(FieldVisitor& v) override;
    void AddPages() override;
};

/// The ship page of the naval lobby. `ShipPartActions` answers it.
class UpgradeShipRender : public UpgradeScreen<UpgradeShipRenderSettings, ShipPageRender> {
public:
    /// Only the kinds among `allships` get a page.
    UpgradeShipRender(const Ref<Node>& pattern, const std::vector<Unit>& ships,
                      const std::vector<Unit>& allships);

    const std::string& GetCurrentKindShip() const { return pager->Kind(); }

    /// Unlocks the ship's page and draws it anew.
    void UpgradeSlots(const Unit& ship, const SourceShipsData& shipsData,
                      int gold = std::numeric_limits<int>::max(),
                      PartSlotRender::Way otherwise = PartSlotRender::Way::None);
    void UpdateParts(const std::vector<PartShipData>& parts);
    /// Lets a part fly from the dock into its slot on the page that is shown.
    void RenderUsePart(const std::string& partID);
    /// Celebrates a rank that was bought.
    void SetupDetailToShip(std::string_view kindShip, std::string_view tagSlot, int rank);
    /// Holds the parts whose slot is at its last rank, and releases the others.
    void HoldPart(const Unit& ship);
    /// Only once, and only for a shun that has no rank in attack yet.
    void StartTutorial(const Unit& shun);
    /// Shows the shun while that lesson waits: the first tips turn away with its page.
    void OpenLesson();

    void ShowButtonShop(std::function<void()> onPress) { shopButton->Show(std::move(onPress)); }
    void HideButtonShop() { shopButton->Hide(); }

private:
    void FitToShown(const Unit* ship) override;

    Owned<OfferButton> shopButton;
};

} // namespace Tessaron
