#pragma once

#include "engine/paint/Image.h"
#include "engine/paint/Label.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/Toggle.h"
#include "foundation/ui/Screen.h"
#include "player/parts/FleetData.h"
#include "player/profile/GroupUnitInfo.h"

namespace Tessaron {

/// One of the six places on the fleet screen.
class AttackShipSettings : public Component {
public:
    Required<Image> slot;
    Required<Label> rankShip, nameShip;
    /// Only the player's places have one.
    Ref<Toggle> changeButton;

    void Fields(FieldVisitor& v) override;
};

class PreBattleAttackShipsRenderSettings : public Component {
public:
    std::vector<Ref<AttackShipSettings>> enemyShips, myShips;
    Required<Button> closeButton;
    Ref<Node> labelProcessing, labelNoMoney;

    void Fields(FieldVisitor& v) override;
};

/// Both fleets before a battle, with a toggle under each of the player's ships. Places count from 1. It
/// starts hidden, and destroys itself once it has closed.
class PreBattleAttackShipsRender : public ScreenOf<PreBattleAttackShipsRenderSettings> {
public:
    using Ships = FleetData::Ships;

    /// With the place and the kind that stands there.
    Event<int, const std::string&> onPressChange;
    Event<> onClose;

    /// A place for which the list has no ship is hidden.
    PreBattleAttackShipsRender(const Ref<Node>& pattern, const Ships& shipsP1, const Ships& shipsP2,
                               GroupUnitInfo unitsPlayer1, const GroupUnitInfo& unitsPlayer2);

    bool IsOpen() const { return isOpen; }
    void Open();
    void Close();

    /// Shows these as the player's ships.
    void Change(const Ships& kindShips);
    /// While a toggle is unusable, a note stands in for the close button.
    void EnableButtonChange(int ship, bool flag);
    void VisibleButtonChangeShip(int ship, bool flag);
    void NoMoney();
    void PressChange(int numShip, std::string idShip) { onPressChange.Raise(numShip, idShip); }

private:
    Ref<Toggle> ToggleOf(int ship) const;
    void ShowProcessing(bool processing);

    GroupUnitInfo unitsPlayer1;
    bool isOpen = false;
};

} // namespace Tessaron
