#pragma once

#include "engine/core/Event.h"
#include "engine/scene/Component.h"

/// Tells when the program is put aside and taken up again. There is one, which outlasts its scene.
class PauseManager : public Component {
public:
    Event<bool> OnPauseChanged;

    /// Null while no scene has brought one.
    static Ref<PauseManager> Instance();

    void Awake() override;
};
