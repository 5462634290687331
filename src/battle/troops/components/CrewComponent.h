#pragma once

#include "foundation/entity/PlainAmounts.h"

/// How many of a unit's crew are left.
class CrewComponent : public CounterComponent {
public:
    using CounterComponent::CounterComponent;
};
