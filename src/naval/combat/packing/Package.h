#pragma once

#include "naval/combat/packing/Numbered.h"
#include "platform/time/DateTime.h"

#include <optional>

namespace Tessaron {

/// Makes a message of a single value, such as a list.
template <class T> struct Package {
    std::optional<T> data;

    static constexpr std::tuple numbered{Numbered{1, &Package::data}};
};

/// A date as a message. Whether it is local or universal is not packed.
struct DateTimeProto {
    DateTime dateTime;

    static constexpr std::tuple numbered{Numbered{1, &DateTimeProto::dateTime}};
};

} // namespace Tessaron
