/*
 * Visits the hexagon's coordinates as a field and, when reading, moves the node to that hexagon's
 * point on the grid.
 */
#include "lobby/hexmap/views/HexMapPlace.h"

#include "engine/scene/Node.h"
#include "lobby/hexmap/HexTypes.h"

namespace Orvik::Hexmap {

void HexMapPlace::Fields(FieldVisitor& v) {
    v("hex", hex);
    if (v.reading)
        GetNode().SetLocalPosition(hex.At(cellSpacing));
}

REGISTER_COMPONENT(HexMapPlace);
NODE_KEYS(HexMapPlace);

} // namespace Orvik::Hexmap
