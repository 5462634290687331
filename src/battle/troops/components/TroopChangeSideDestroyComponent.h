#pragma once

#include "battle/IUnit.h"
#include "foundation/entity/ComponentEntity.h"

/// Lets a unit die when it, or what it belongs to, has changed sides.
class TroopChangeSideDestroyComponent : public ComponentEntityOf<TroopChangeSideDestroyComponent> {
public:
    struct State {
        Side side = Side::None;
        Ref<IUnit> ship;
    } state;

    explicit TroopChangeSideDestroyComponent(State state) : state(std::move(state)) {}

    void Update(Side side) const {
        if (side != state.side && state.ship && !state.ship->IsDie() && state.ship->IsActive())
            state.ship->Die();
    }
};
