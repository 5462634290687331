#pragma once

#include "engine/scene/Component.h"

/// Turns its node the way the main camera is turned, so that flat things on it face the viewer.
class Billboard : public Component {
public:
    void OnEnable() override { LateUpdate(); }
    void LateUpdate() override;
};
