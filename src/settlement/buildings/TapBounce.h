#pragma once

#include "engine/scene/Component.h"
#include "engine/sound/SoundLibrary.h"

/// Answers every tap on its node at once: the targets are squashed and spring back, with a sound.
class TapBounce : public Component {
public:
    std::vector<Ref<Node>> targets;
    float strength = 0.12f;
    SoundName sound;

    void Fields(FieldVisitor& v) override;
    void Awake() override;
};
