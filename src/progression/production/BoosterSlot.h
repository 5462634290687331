#pragma once

#include "engine/fields/Fields.h"

/// The timed speed-up of a workshop, bought with a booster card.
struct BoosterSlot {
    std::optional<std::string> BoosterId;
    /// Seconds left; 0 or less while none runs.
    float timer = 0;

    static float SecondsOf(std::string_view id) {
        return id == "tileBooster60" ? 60 : id == "tileBooster30" ? 30 : 15;
    }

    bool Active() const { return timer > 0; }
    float WorkerSpeedMultiplier() const { return Active() ? 3 : 1; }

    /// Replaces one that is running.
    void Apply(std::string id) {
        timer = SecondsOf(id);
        BoosterId = std::move(id);
    }

    void Tick(float seconds) {
        if (Active() && (timer -= seconds) <= 0)
            BoosterId.reset();
    }

    FIELDS(BoosterId, timer)
};
