#pragma once

#include "lobby/hexmap/HexBattle.h"
#include "lobby/hexmap/HexCellState.h"

namespace Orvik::Hexmap {

/// Everything that changes while a level is played, and so its save.
struct HexMapState {
    std::vector<std::shared_ptr<HexCellState>> hexCells;    ///< By cell id.
    std::vector<std::shared_ptr<HexBattle>> ongoingBattles; ///< The oldest first.
    FIELDS(hexCells, ongoingBattles)

    std::string ToJson() const;
    /// Throws `JsonError` for a broken text, for one in which a list, a cell or a battle is null, for one
    /// without cells and for one with a broken name, which may hide an army.
    static std::shared_ptr<HexMapState> FromJson(std::string_view text);

    /// The soldiers on all cells of that owner.
    int SoldiersOf(HexOwner owner) const;
    /// The first settlement that belongs to that user, or null.
    std::shared_ptr<HexCellState> HomeOf(const std::string& userID) const;
};

} // namespace Orvik::Hexmap
