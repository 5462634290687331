#pragma once

#include "engine/scene/Component.h"

/// The player's ears; the one enabled last counts. Without any, the main camera listens.
class AudioListener : public Component {
public:
    void OnEnable() override;
    void OnDisable() override;
};
