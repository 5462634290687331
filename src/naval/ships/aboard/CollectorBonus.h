#pragma once

#include "engine/physics/Collider.h"
#include "engine/time/RoutineTask.h"

class BattleBonus;

namespace Tessaron {

/// Picks up the bonuses that a hull sails into; it looks twice a second.
class CollectorBonus final : public Tracked {
public:
    struct CollectorBonusData {
        float intervalWork = 0.5f; ///< Seconds from one look to the next.
    };
    using OnPickup = std::function<void(BattleBonus&)>;

    /// `onPickup` is called before the bonus is taken.
    CollectorBonus(Ref<Collider> collider, OnPickup onPickup)
        : collider(std::move(collider)), onPickup(std::move(onPickup)) {}

    void Activate() { process = StartTask(Collect()); }
    void Deactivate() { process.reset(); }

private:
    Routine Collect();
    bool Touches(const BattleBonus& bonus) const;

    CollectorBonusData data;
    Ref<Collider> collider;
    OnPickup onPickup;
    Task process;
};

} // namespace Tessaron
