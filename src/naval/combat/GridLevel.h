#pragma once

#include "engine/fields/Fields.h"

namespace Tessaron {

/// The size and the difficulty of a generated naval level.
struct GridLevel {
    int Column = 0;
    int Row = 0;
    int complexy = 0;
    int colony = 0;

    FIELDS(Column, Row, complexy, colony)
};

} // namespace Tessaron
