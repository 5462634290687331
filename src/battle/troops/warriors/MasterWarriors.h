#pragma once

#include "battle/troops/warriors/WarriorSword.h"

/// All the warriors of a troop. The share of them that stands follows the share of its health.
class MasterWarriors : public Tracked {
public:
    /// Their figures stand beside `model`, the troop's body. The data outlives them.
    MasterWarriors(int idSource, const Ref<Node>& model, const WarriorSwordData& data);

    int Count() const { return static_cast<int>(warriors.size()); }
    int CountAlive() const;

    /// The fallen stay as they are.
    void Activate(const OwnerFilter& enemies, Side side);
    void Deactivate();
    void AddPerk(const PerkData& perkData);

    /// Lets as many fall as the health that is left calls for, those nearest to the hit first.
    void Die(float amount01, Vec3 worldPositionLastHit, const ImpactData& impactData);

private:
    OwnedList<WarriorSword> warriors;
};
