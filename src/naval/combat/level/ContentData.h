#pragma once

#include "battle/Side.h"
#include "naval/combat/packing/Numbered.h"

#include <optional>
#include <string>
#include <variant>

namespace Tessaron {

/// What stands in a cell of a level.
struct ContentData {
    static constexpr auto colony = "Colony", baseColony = "BaseColony", tower = "Tower", mine = "Mine";

    std::optional<std::string> type;

    static constexpr std::tuple numbered{Numbered{1, &ContentData::type}};
};

/// A colony, or the base of a side.
struct ColonyPlaceData : ContentData {
    Side side = Side::None;
    uint8_t level = 1; ///< A 0 is not packed, and so reads back as 1.
    Side baseType = Side::None;

    using Base = ContentData;
    static constexpr uint32_t kindNumber = 2;
    static constexpr std::tuple numbered{Numbered{1, &ColonyPlaceData::baseType},
                                         Numbered{2, &ColonyPlaceData::level},
                                         Numbered{3, &ColonyPlaceData::side}};
};

/// A tower or a mine.
struct LevelPlaceData : ContentData {
    Side side = Side::None;
    uint8_t rank = 1; ///< A 0 is not packed, and so reads back as 1.
    Side baseType = Side::None;

    using Base = ContentData;
    static constexpr uint32_t kindNumber = 3;
    static constexpr std::tuple numbered{Numbered{1, &LevelPlaceData::baseType},
                                         Numbered{2, &LevelPlaceData::rank},
                                         Numbered{3, &LevelPlaceData::side}};
};

using CellContent = std::variant<ContentData, ColonyPlaceData, LevelPlaceData>;

} // namespace Tessaron
