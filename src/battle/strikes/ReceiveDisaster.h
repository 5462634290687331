#pragma once

#include "battle/Side.h"
#include "engine/core/Event.h"
#include "engine/scene/Component.h"

/// One capture strike, as it arrives.
struct DisasterAttack {
    Vec3 landing{0};
    Side side = Side::None;
    float amountDamage = 0;
};

/// Where capture strikes that land on the collider of this node arrive.
class ReceiveDisaster : public Component {
public:
    Event<const DisasterAttack&> onAttack;
};
