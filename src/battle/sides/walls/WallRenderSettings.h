#pragma once

#include "engine/models/Models.h"
#include "engine/sound/SoundLibrary.h"
#include "foundation/effects/EffectCompoundSettings.h"

class FloatingAnimNotifyPool;

struct WallModelData {
    std::string id;
    /// A template, or a child of the place.
    Ref<Node> go;
    Ref<EffectCompoundSettings> muzzleEffect;
    /// Goes before that of the place.
    Ref<EffectCompoundSettings> destroy;
    FIELDS(id, go, muzzleEffect, destroy)
};

/// What is shown of the walls that may stand on one place.
class WallRenderSettings : public Component {
public:
    Ref<EffectCompoundSettings> destroy;
    NameIn<Models> previewMesh, defultMesh;
    Ref<FloatingAnimNotifyPool> poolDamageAmount;
    Ref<Node> sourcePointDamageAmount;
    SoundName damageAudioName;
    Ref<EffectCompoundSettings> effectFire;
    /// Besides the looks of `data/kinds/walls`.
    std::vector<WallModelData> models;

    void Fields(FieldVisitor& v) override;
};
