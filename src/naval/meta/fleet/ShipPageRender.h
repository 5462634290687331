#pragma once

#include "player/ShipKind.h"
#include "player/profile/GroupUnitInfo.h"
#include "progression/upgrades/AbilitySlotRender.h"
#include "progression/upgrades/PartFlight.h"
#include "progression/upgrades/ShipSlotRender.h"

namespace Tessaron {

struct SourceShipsData;

// A ship's rows are those of the troop page.
using PartShipSlotSettings = AbilityUnitSlotSettings;
using PartSlotRender = AbilitySlotRender;

class ShipPageRenderSettings : public Component {
public:
    std::string kindShip; ///< Set by `Present`.
    Required<Image> flyPart;
    /// Shown while the player lacks the kind.
    Ref<Node> lockImage;
    Ref<TextExtended> amountExp;
    /// The first picture jumps for joy at a new rank.
    Required<Label> title;
    std::vector<Ref<Image>> pictures;

    void Fields(FieldVisitor& v) override;
    void Check() const override;
    /// Makes the page that of this kind, with the rows and badges of the parts that it takes.
    void Present(const ShipRecord& kind);
};

/// The page of one kind of ship. It starts locked.
class ShipPageRender : public Tracked {
public:
    using Unit = GroupUnitInfo::Unit;

    /// With the kind and the row's tag.
    Event<const std::string&, const std::string&> onSetupPart;

    ShipPageRender(const Node& page, int requireExp);

    static const std::string& KindOf(const Node& page) {
        return page.Get<ShipPageRenderSettings>()->kindShip;
    }
    const std::string& KindShip() const { return settings->kindShip; }
    bool Active() const { return active; }
    void SetActive(bool on);
    /// A copy of the record that was shown last.
    const std::optional<Unit>& InfoUnit() const { return shown; }

    // Both by the exact tag; null where there is none.
    Ref<PartSlotRender> GetPartSlot(std::string_view id) const;
    Ref<ShipSlotRender> GetShipSlot(std::string_view id) const;

    void Update(const Unit& ship, const SourceShipsData& shipsData, int gold, PartSlotRender::Way otherwise,
                bool animate);
    /// Lets the part fly from its row to its badge, which then shows the new rank.
    void SetupDetail(std::string_view slotTag, int rank);

private:
    void UpdateRow(PartSlotRender& row, const Unit& ship, const SourceShipsData& shipsData, int gold,
                   PartSlotRender::Way otherwise) const;

    Ref<ShipPageRenderSettings> settings;
    OwnedList<PartSlotRender> partsRender;
    OwnedList<ShipSlotRender> shipSlotRenders;
    Owned<PartFlight> flight;
    std::optional<Unit> shown;
    bool active = false;
};

} // namespace Tessaron
