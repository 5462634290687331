#pragma once

#include <cstdint>

/// `First` is the player's and marches towards +z.
enum class Side : uint8_t { None, First, Second };
