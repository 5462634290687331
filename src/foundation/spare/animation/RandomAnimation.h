#pragma once

#include "engine/scene/Component.h"

class ClipPlayer;

/// Plays random clips of the `ClipPlayer` on its node, with random pauses between them.
class RandomAnimation : public Component {
public:
    Vec2 delayMinMax{0};
    std::vector<std::string> anims;

    void Fields(FieldVisitor& v) override;
    void Start() override;
    void OnEnable() override { task = StartTask(PlayAtRandom()); }
    void OnDisable() override { task.reset(); }

private:
    Routine PlayAtRandom();

    Ref<ClipPlayer> player;
    Task task;
};
