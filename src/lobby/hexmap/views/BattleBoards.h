#pragma once

#include "engine/core/Math.h"

#include <vector>

namespace Orvik::Hexmap {

/// Where the board over a battle lies, in units of the screen, y down.
struct BattleBoard {
    Vec2 point{0}; ///< Half-way between the two cells.
    Vec2 alone{0}; ///< Where the board would be if there were no other.
    Vec2 place{0};
};

/// Whether two boards of that size would cover each other.
bool Overlap(Vec2 a, Vec2 b, Vec2 size);

/// Finds the places at which no board covers another: two move apart to the sides, and one that lies between
/// two others goes up above them.
void Spread(std::vector<BattleBoard>& boards, Vec2 size);

} // namespace Orvik::Hexmap
