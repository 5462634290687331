#pragma once

#include "engine/core/Find.h"
#include "engine/core/Globals.h"
#include "engine/core/Random.h"

#include <stdexcept>

/// `count` of the elements, none twice, in any order. Throws where there are fewer.
template <class T> std::vector<T> GetRandomElements(const std::vector<T>& array, size_t count) {
    if (array.size() < count)
        throw std::invalid_argument("The array does not have enough elements to select the specified count.");
    std::vector<std::pair<float, size_t>> order;
    for (size_t i = 0; i < array.size(); ++i)
        order.emplace_back(The<Random>().Value(), i);
    std::ranges::sort(order);

    std::vector<T> drawn;
    for (size_t i = 0; i < count; ++i)
        drawn.push_back(array[order[i].second]);
    return drawn;
}

/// The same among those that are not excluded.
template <class T>
std::vector<T> GetRandomElements(std::vector<T> array, size_t count, const std::vector<T>& exclude) {
    std::erase_if(array, [&](const T& element) { return Holds(exclude, element); });
    if (array.size() < count)
        throw std::invalid_argument(
            "The filtered array does not have enough elements to select the specified count.");
    return GetRandomElements(array, count);
}
