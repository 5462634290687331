#pragma once

#include "engine/scene/Component.h"
#include "engine/sound/SoundLibrary.h"

/// Plays a sound when its node comes into view; not for one that is put away again before the next frame.
class EntranceSound : public Component {
public:
    SoundName sound = "window";

    void Fields(FieldVisitor& v) override;
    void OnEnable() override { Run(Play()); }

private:
    Routine Play();
};
