#pragma once

#include <cstdint>

/// How a battle ended for the player.
enum class Verdict : uint8_t { NONE, WIN, FAIL, CAPITULATION, DRAW };
