#pragma once

#include <array>

/// The languages that have every file of texts. The others may leave a whole file to English, as they do for
/// the naval game and the benches, but not a part of one.
inline constexpr std::array completeLanguages{"English", "Russian"};
