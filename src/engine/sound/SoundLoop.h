#pragma once

#include "engine/scene/Component.h"
#include "engine/sound/Sounds.h"

/// Plays music or an ambience for as long as its node is active.
class SoundLoop : public Component {
public:
    SoundName sound;
    float volume = 1;

    void Fields(FieldVisitor& v) override;
    void OnEnable() override { playing = The<Sounds>().Play(sound, {.volume = volume}); }
    void OnDisable() override { playing.Stop(); }

private:
    Sound playing;
};
