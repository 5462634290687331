#pragma once

#include "lobby/hexmap/HexCellState.h"

namespace Orvik::Hexmap {

/// What a level says about a cell and no save changes.
struct HexCellData {
    bool isWalkable = true;
};

/// A cell as the rules act on it.
struct HexCellLogic {
    HexCellData data;
    std::shared_ptr<HexCellState> state = std::make_shared<HexCellState>();

    /// One event for the cells of all maps.
    static Event<const HexCellLogic&>& OnArmyAdded();

    /// Replaces any army on the cell, and raises `OnArmyAdded`.
    void CreateArmy(ArmyOwner owner, int size);
    bool CanPlaceArmy() const { return data.isWalkable && state->Soldiers() <= 0; }
    void ChangeOwner(HexOwner newOwner) { state->owner = newOwner; }
};

/// An army as the rules act on it; made when it is needed.
struct ArmyLogic {
    struct Merged {
        int moved = 0, stayed = 0;
    };

    std::shared_ptr<ArmyData> data;
    std::shared_ptr<ArmyState> state;

    /// The cell must have an army.
    explicit ArmyLogic(const HexCellState& cell) : data(cell.armyData), state(cell.armyState) {}

    /// Takes over the soldiers of an army of the same colour, but for those who must stay: one when they
    /// occupy a cell, else this army's `minimalArmy`. Only this army's event is raised.
    Merged MergeArmy(const ArmyLogic& fromArmy, bool occupate);
    /// Puts the whole army on another cell. False for an army without soldiers and a cell that is not
    /// walkable.
    bool TryMoveArmy(HexCellLogic* fromCell, HexCellLogic& toCell);
    void ApplyDamage(int damage);
};

} // namespace Orvik::Hexmap
