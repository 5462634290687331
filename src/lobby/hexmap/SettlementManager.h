#pragma once

#include "engine/scene/Component.h"
#include "lobby/hexmap/SettlementLogic.h"

namespace Orvik::Hexmap {

/// Lets the settlements of a level grow while the map is shown. The village has a class of the same name.
class SettlementManager : public Component {
public:
    void Update() override;

    void RegisterSettlement(Owned<SettlementLogic> logic) { settlements.push_back(std::move(logic)); }
    void Clear() { settlements.clear(); }

private:
    OwnedList<SettlementLogic> settlements;
};

} // namespace Orvik::Hexmap
