#pragma once

#include "engine/scene/Component.h"

/// Keeps its node when another scene is loaded.
class AntiUnloader : public Component {
public:
    void Awake() override;
};
