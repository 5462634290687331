#pragma once

#include "engine/scene/Component.h"

/// The player's ears, usually on the camera; the one enabled last counts. Without any, sounds have no
/// direction.
class AudioListener : public Component {
public:
    void OnEnable() override;
    void OnDisable() override;
};
