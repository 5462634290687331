#pragma once

#include "engine/scene/Component.h"
#include "engine/sound/SoundLibrary.h"

/// Lets the control on its node be heard when the player uses it. An empty name is silent.
class ControlSound : public Component {
public:
    SoundName sound = "click";
    /// For a toggle that is being switched off, in place of the other.
    SoundName offSound;
    SoundName refusedSound = "refused";

    void Fields(FieldVisitor& v) override;
    void Awake() override;
};
