#pragma once

#include "foundation/entity/BoundedAmount.h"
#include "foundation/entity/ComponentEntity.h"

/// What buildings, walls, troops and ships lose and regain. Both changes notify, even where nothing changes.
class Health : public ComponentEntityOf<Health>, public BoundedAmount {
public:
    explicit Health(HealthData data) : BoundedAmount(data) {}

    void Increase(float amount) { Amount.Force(std::min(Amount.Get() + amount, Max.Get())); }
    void Decrease(float amount) { Amount.Force(std::max(Amount.Get() - amount, Min.Get())); }
};
