#pragma once

#include "engine/fields/HexPlace.h"
#include "engine/scene/Component.h"

namespace Orvik::Hexmap {

/// Puts its node on the grid of the map. Data files write `"hex": [column, row]` in place of a position.
class HexMapPlace : public Component {
public:
    HexPlace hex;

    void Fields(FieldVisitor& v) override;
};

} // namespace Orvik::Hexmap
