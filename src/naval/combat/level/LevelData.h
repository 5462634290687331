#pragma once

#include "engine/fields/Fields.h"

namespace Tessaron {

struct CellData {
    int x = 0;
    int z = 0;
    std::string content; ///< The packed text of a `CellContent`; empty on open sea.

    FIELDS(x, z, content)
};

/// A naval level: its cells row by row.
struct LevelData {
    int sizeX = 0;
    int sizeZ = 0;
    std::vector<CellData> cells;

    FIELDS(sizeX, sizeZ, cells)
};

} // namespace Tessaron
