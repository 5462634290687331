#include "engine/fields/HexPlace.h"
#include "engine/scene/Node.h"
#include "lobby/hexmap/HexTypes.h"

namespace Orvik::Hexmap {

/// Puts its node on the grid of the map. Data files write `"hex": [column, row]` in place of a position.
class HexMapPlace : public Component {
public:
    HexPlace hex;

    void Fields(FieldVisitor& v) override {
        v("hex", hex);
        if (v.reading)
            GetNode().SetLocalPosition(hex.At(cellSpacing));
    }
};

REGISTER_COMPONENT(HexMapPlace);
NODE_KEYS(HexMapPlace);

} // namespace Orvik::Hexmap
