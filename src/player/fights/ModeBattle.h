/*
 * Tells the modes of battle apart, in one byte.
 */
#pragma once

#include <cstdint>

enum class ModeBattle : uint8_t { Classic, RotateTowerCannon };
