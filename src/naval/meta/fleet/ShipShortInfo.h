#pragma once

#include "engine/paint/Image.h"
#include "engine/paint/Label.h"
#include "engine/ui/controls/Button.h"
#include "foundation/ui/Screen.h"
#include "foundation/ui/progress/ProgressBarBinding.h"
#include "player/profile/GroupUnitInfo.h"
#include "player/profile/PartShipData.h"

#include <map>

namespace Tessaron {

struct SourceShipsData;

/// One value on a ship's card.
class ParamSortInfo : public Component {
public:
    std::string id; ///< The tag of the slot.
    Required<Label> amount;
    /// Shown at the last rank, and where the player has the parts for the next.
    Required<Node> done, up;

    void Fields(FieldVisitor& v) override;
};

/// The parts of a card. On a locked one `rank` shows the experience that unlocks the ship.
class ShipShortInfoRender : public Component {
public:
    Required<Image> previewShip;
    Required<Label> nameShip, rank;
    Ref<ProgressBarBinding> rankProgress;
    Ref<Button> openShip;

    void Fields(FieldVisitor& v) override;
};

class ShipShortInfoPanelSettings : public Component {
public:
    /// Hidden patterns of a full and of a locked card. Cards are put beside the first.
    Required<Node> active, unactive;

    void Fields(FieldVisitor& v) override;
};

/// The list of ships: a card with ranks and values for each kind that the player has, a locked one for the
/// others.
class ShipShortInfo : public ScreenOf<ShipShortInfoPanelSettings> {
public:
    using Unit = GroupUnitInfo::Unit;
    using OnOpen = std::function<void(const std::string& idShip)>;

    /// Takes over a panel that stands already.
    explicit ShipShortInfo(const Ref<Node>& go) : ScreenOf(OwnNode(go)) {}

    /// Adds the ship's card or draws it anew. A card keeps the `openShip` with which it was made.
    void Add(const Unit& ship, bool unlock, const SourceShipsData& sourceShipsData,
             const std::vector<PartShipData>& parts, OnOpen openShip);

private:
    Ref<ShipShortInfoRender> AddCard(const Ref<Node>& pattern, const std::string& kind) const;

    std::map<std::string, Ref<ShipShortInfoRender>> listShip, lockShips;
};

} // namespace Tessaron
