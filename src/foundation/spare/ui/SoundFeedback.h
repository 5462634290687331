#pragma once

#include "engine/scene/Component.h"
#include "engine/sound/Sounds.h"

/// A sound and a short vibration for the control on its node. The sound ends with it.
class SoundFeedback : public Component {
public:
    SoundName nameAudioItem;

    void Fields(FieldVisitor& v) override;
    void OnDestroy() override { instanceSource.Stop(); }

protected:
    void Play(const std::string& name);

private:
    Sound instanceSource;
};

class SoundButton : public SoundFeedback {
public:
    void Start() override;
};

class SoundToggle : public SoundFeedback {
public:
    /// Without one, switching off sounds like switching on.
    SoundName nameAudioItemOff;

    void Fields(FieldVisitor& v) override;
    void Start() override;
};
