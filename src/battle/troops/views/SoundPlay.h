#pragma once

#include "engine/scene/Component.h"
#include "engine/sound/SoundLibrary.h"

/// Plays a sound on the message "Play" and, if asked to, whenever it is switched on.
class SoundPlay : public Component {
public:
    SoundName id;
    bool playOnStart = false;

    void Fields(FieldVisitor& v) override;
    void Awake() override;
    void OnEnable() override;
    virtual void Play();
};

/// The same, heard from where its node stands.
class SoundPlayPosition : public SoundPlay {
public:
    void Play() override;
};
