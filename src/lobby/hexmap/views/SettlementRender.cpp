#include "engine/scene/Component.h"
#include "lobby/hexmap/SettlementLogic.h"

namespace Orvik::Hexmap {

/// The place for a view of a settlement's growth. It shows nothing: the castle is a part of its cell.
class SettlementRender : public Component {
public:
    Ref<SettlementLogic> settlementLogic;

    void UpdateVisual() {}
};

REGISTER_COMPONENT(SettlementRender);

} // namespace Orvik::Hexmap
