/*
 * Draws two rows of ships and turns toggle presses into events that carry a place and a kind. The
 * constructor fills both rows while the screen is hidden; later only the player's row is redrawn,
 * through Change, which also rewires the toggles. Closing has two steps: onClose is raised as the
 * closing begins, and the node is destroyed when the animation reports "closed".
 */
#include "naval/meta/fleet/PreBattleAttackShipsRender.h"

#include "foundation/log/Log.h"
#include "naval/meta/fleet/ShipValues.h"
#include "player/ShipKind.h"

namespace Tessaron {

COMPONENT(AttackShipSettings, slot, rankShip, nameShip, changeButton)
COMPONENT(PreBattleAttackShipsRenderSettings, enemyShips, myShips, closeButton, labelProcessing, labelNoMoney)

namespace {

// Serves both sides: the member pointer picks which portrait of the record is drawn, so the
// enemy's row can use the red one.
void FillFleetRow(const std::vector<Ref<AttackShipSettings>>& places, const FleetData::Ships& ships,
                  const GroupUnitInfo& units, SpriteName ShipRecord::* picture) {
    for (size_t i = 0; i < places.size(); ++i) {
        // A place past the end of the list and a kind that isn't found both give null, which hides
        // the place. With six places and four ships, the last two are hidden.
        const auto* ship = i < ships.size() ? ShipKind::Find(ships[i]) : nullptr;
        places[i]->GetNode().SetActive(ship);
        if (!ship)
            continue;
        const auto* unit = units.Find(ship->id);
        places[i]->slot->sprite = ship->*picture;
        places[i]->nameShip->SetText(ship->Title());
        // A ship without a unit record still appears, with rank 0.
        places[i]->rankShip->SetText(std::to_string(unit ? ShipValues::TotalRank(*unit) : 0));
    }
}

} // namespace

// The player's units are kept because every later Change needs them for the ranks, and they must
// be set before the first Change below. The enemy's row is drawn once, so its units are only
// borrowed.
PreBattleAttackShipsRender::PreBattleAttackShipsRender(const Ref<Node>& pattern, const Ships& shipsP1,
                                                       const Ships& shipsP2, GroupUnitInfo unitsPlayer1,
                                                       const GroupUnitInfo& unitsPlayer2)
    : ScreenOf(pattern, "Canvas"), unitsPlayer1(std::move(unitsPlayer1)) {
    Hide();
    FillFleetRow(settings->enemyShips, shipsP2, unitsPlayer2, &ShipRecord::portraitRed);
    Change(shipsP1);
    ShowProcessing(false);
    if (settings->labelNoMoney)
        settings->labelNoMoney->SetActive(false);

    settings->closeButton->onClick.Add(*this, [this] { Close(); });
    Anim().onEvent.Add(*this, [this](const std::string& text) {
        if (text == "opened") {
            Log::ShowScreen("prebattle_showed");
        } else if (text == "closed") {
            Log::ShowScreen("prebattle_closed");
            Destroy();
        }
    });
}

void PreBattleAttackShipsRender::Open() {
    Show();
    Screen::Open();
    isOpen = true;
}

// The flag drops first, so listeners of onClose already find IsOpen false. The event depends on
// the base class accepting the close; otherwise nobody is told.
void PreBattleAttackShipsRender::Close() {
    isOpen = false;
    if (Screen::Close())
        onClose.Raise();
}

void PreBattleAttackShipsRender::Change(const Ships& kindShips) {
    FillFleetRow(settings->myShips, kindShips, unitsPlayer1, &ShipRecord::portrait);
    // Change runs again after a swap, so the handler is replaced: the former one still carries the
    // old kind. The kind is captured by copy because the list may be gone when the toggle is
    // pressed. The toggle's value is ignored, so switching it either way counts as a press.
    for (int place = 1; place <= std::ssize(kindShips); ++place)
        if (const auto toggle = ToggleOf(place))
            toggle->onValueChanged.Replace(
                *this, [this, place, kind = kindShips[place - 1]](bool) { PressChange(place, kind); });
}

void PreBattleAttackShipsRender::EnableButtonChange(int ship, bool flag) {
    if (const auto toggle = ToggleOf(ship))
        toggle->interactable = flag;
    ShowProcessing(!flag);
}

void PreBattleAttackShipsRender::VisibleButtonChangeShip(int ship, bool flag) {
    if (const auto toggle = ToggleOf(ship))
        toggle->GetNode().SetActive(flag);
}

// Takes away the toggles but brings back the close button through ShowProcessing(false), so the
// player can still leave.
void PreBattleAttackShipsRender::NoMoney() {
    for (int place = 1; place <= std::ssize(settings->myShips); ++place)
        VisibleButtonChangeShip(place, false);
    ShowProcessing(false);
    if (settings->labelNoMoney)
        settings->labelNoMoney->SetActive(true);
}

// Null for a place outside the row as well as for one without a toggle, so callers test the result
// instead of the range.
Ref<Toggle> PreBattleAttackShipsRender::ToggleOf(int ship) const {
    return ship >= 1 && ship <= std::ssize(settings->myShips) ? settings->myShips[ship - 1]->changeButton
                                                              : nullptr;
}

void PreBattleAttackShipsRender::ShowProcessing(bool processing) {
    if (settings->labelProcessing)
        settings->labelProcessing->SetActive(processing);
    settings->closeButton->GetNode().SetActive(!processing);
}

} // namespace Tessaron
