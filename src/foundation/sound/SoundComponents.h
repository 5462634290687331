#pragma once

#include "engine/scene/Component.h"
#include "engine/sound/Sounds.h"

enum class WaysToPlay { WithoutAudioSource, OneShot, Loop, OneFromSeveral, Sequence };

/// How a scene wishes a clip to be played.
struct SoundData {
    SoundName clip;
    float volume = 1;
    float minPitch = 1;
    float maxPitch = 1;
    WaysToPlay wayToPlay = WaysToPlay::WithoutAudioSource;

    FIELDS(clip, volume, minPitch, maxPitch, wayToPlay)
};

/// Plays a sound when its scene starts, or on the message "Play".
class SoundPlaySimple : public Component {
public:
    SoundName id;
    bool playOnStart = false;

    void Fields(FieldVisitor& v) override;
    void Awake() override;
    void Start() override;
    void Play();
};

/// A sound anchored at its node, started and removed by the `SoundManager`.
class SoundSource : public Component {
public:
    SoundName nameAudioItem;

    void Fields(FieldVisitor& v) override;
    void CreateInstance();
    void ReamoveInstance() { instanceSource.Stop(0); }

private:
    Sound instanceSource;
};

/// Marks a template as an audio controller. The main one is the engine's own `Sounds`, which no scene needs
/// to bring.
class AudioController : public Component {
public:
    bool isAdditional = false;

    void Fields(FieldVisitor& v) override;
};

/// Holds the template of a scene's audio controller.
class SoundSettings : public Component {
public:
    Ref<Node> audioController;

    void Fields(FieldVisitor& v) override;
};
