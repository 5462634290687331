#pragma once

#include <array>

/// The languages that have a text for every key. The others show English where they have none.
inline constexpr std::array completeLanguages{"English", "Russian"};
