#pragma once

#include "engine/scene/Component.h"

/// Fades everything in and below its node, or takes it away from the pointer.
class UiGroup : public Component {
public:
    float alpha = 1;
    /// Without it, controls are shown and act as disabled.
    bool interactable = true;
    /// Without it, the pointer goes through.
    bool takesPointer = true;

    void Fields(FieldVisitor& v) override;
};
