#pragma once

#include "engine/fields/Fields.h"

/// Multiplies the damage of capture strikes, but only once its `duration` of real time has passed.
class DisasterPowerPerk {
public:
    struct Data {
        uint8_t rank = 0;
        float amountMult = 0;
        float duration = 0;
        FIELDS(rank, amountMult, duration)
    };

    Data data;

    explicit DisasterPowerPerk(Data data) : data(data) { Restart(); }

    void Restart();
    float GetDamage(float source) const;

private:
    float startTime = 0;
};
