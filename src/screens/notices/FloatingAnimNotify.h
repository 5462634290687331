#pragma once

#include "engine/animation/ClipPlayer.h"

/// A notice that plays one of its clips, and hands itself back when that is over.
class FloatingAnimNotify : public Component {
public:
    using Release = std::function<void(FloatingAnimNotify&)>;

    float speedPlay = 1;
    Ref<ClipPlayer> anim;
    std::vector<std::string> clipNames;

    void Fields(FieldVisitor& v) override;
    void Update() override;

    void Init(Vec3 spawnPos, Release release);

private:
    void PlayAnyClip();

    Release releaseToPool;
};
