#pragma once

#include <algorithm>
#include <ranges>

namespace ArrayExtensions {

/// Puts the value into the first empty slot and answers its index; -1 where there is none.
template <class Slots> int Push(Slots& source, std::ranges::range_value_t<Slots> value) {
    const auto slot = std::find(std::begin(source), std::end(source), decltype(value){});
    if (slot == std::end(source))
        return -1;
    *slot = std::move(value);
    return static_cast<int>(slot - std::begin(source));
}

} // namespace ArrayExtensions
