#pragma once

#include <cstdint>

/// `First` is the player's and marches towards +z.
enum class Side : uint8_t { None, First, Second };

constexpr Side Opponent(Side side) {
    return side == Side::First ? Side::Second : side == Side::Second ? Side::First : Side::None;
}
