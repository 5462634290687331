#pragma once

#include "battle/BaseUnit.h"
#include "battle/troops/components/TroopChangeSideDestroyComponent.h"

namespace Tessaron {

using ShipChangeSideDestroyComponent = TroopChangeSideDestroyComponent;

/// Lets a ship that has changed sides start anew for the other, at half its health. Too weak a ship sinks.
class ShipChangeSideComponent final : public ComponentEntityOf<ShipChangeSideComponent> {
public:
    struct State {
        Side side = Side::None; ///< The one that it saw last.
        Ref<BaseUnit> ship;
    } state;

    explicit ShipChangeSideComponent(State state) : state(std::move(state)) {}

    void Update(Side side);
};

} // namespace Tessaron
