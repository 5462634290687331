#pragma once

#include "engine/core/Tracked.h"

#include <array>
#include <cstddef>
#include <cstring>

/// A `dynamic_cast` that remembers its answer for each class. Look-ups by type ask it all the time.
template <class T> T* As(const Tracked* object) {
    struct Answer {
        uintptr_t table = 0;
        int offset = 0;
        bool is = false;
    };
    static constinit std::array<Answer, 128> answers{};

    if (!object)
        return nullptr;
    auto* start = reinterpret_cast<std::byte*>(const_cast<Tracked*>(object));
    uintptr_t table; // the table of virtual functions tells the class
    std::memcpy(&table, start, sizeof table);
    auto& answer = answers[table * 0x9E3779B97F4A7C15u >> 57];
    if (answer.table != table) {
        const auto* cast = reinterpret_cast<const std::byte*>(dynamic_cast<const T*>(object));
        answer = {table, cast ? static_cast<int>(cast - start) : 0, cast != nullptr};
    }
    return answer.is ? reinterpret_cast<T*>(start + answer.offset) : nullptr;
}
