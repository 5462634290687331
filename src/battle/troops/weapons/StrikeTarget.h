#pragma once

#include "battle/troops/damage/Perks.h"
#include "engine/physics/Collider.h"
#include "foundation/impact/ReceiveImpact.h"

/// A place where an attack can land: a part of another unit that takes hits.
struct StrikeTarget {
    /// Whether parts count whose owner has no id.
    enum class Nameless { Spared, Struck };

    Ref<ReceiveImpact> receiver;
    Vec3 point{0}, normal{0};

    /// The first along a ray that is not the striker's own. All else is passed through. An enemy of
    /// the striker that holds the start of the ray comes before all others.
    static std::optional<StrikeTarget> Along(const Ray& ray, float reach, LayerMask layers, int idSource,
                                             Nameless nameless);

    /// Delivers the impact here: its `mass` varies by a tenth either way, and then goes through the perk.
    void Strike(ImpactData impact, const std::optional<DamagePerk>& perk) const;
};
