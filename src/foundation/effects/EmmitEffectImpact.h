#pragma once

#include "foundation/effects/EffectCompoundSettings.h"

struct ImpactEffect {
    std::string keyMaterials; ///< What strikes and what is struck: "sword#wood#".
    Ref<EffectCompoundSettings> effect;
    int limitInstances = 10;

    FIELDS(keyMaterials, effect, limitInstances)
};

/// Which effect shows for which pair of materials.
class ImpactStorage : public Component {
public:
    std::vector<ImpactEffect> effects;

    void Fields(FieldVisitor& v) override;
};

/// Shows every hit on its node, which needs a `ReceiveImpact` and a `MaterialObject`. All emitters share
/// their effects and use them again.
class EmmitEffectImpact : public Component {
public:
    Ref<ImpactStorage> effectsImpact; ///< Without one, the template "effects/ImpactStorage".

    void Fields(FieldVisitor& v) override;
    void Start() override;

    /// Destroys the free effects of all emitters; those that are playing go when they end.
    static void Destroy();
};
