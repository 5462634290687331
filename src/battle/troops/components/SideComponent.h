#pragma once

#include "battle/Side.h"
#include "foundation/entity/ComponentEntity.h"

/// Which side an entity fights for.
class SideComponent : public ComponentEntityOf<SideComponent> {
public:
    struct State {
        Side side = Side::None;
    } state;

    explicit SideComponent(Side side) : state{side} {}
};
