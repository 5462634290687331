#pragma once

#include "engine/core/Math.h"

/// A camera's component that makes room for a tip. A `Dialogue` tells the first active one of the scene.
class IDialogueCamera {
public:
    /// The offset holds until the next one is applied.
    virtual void ApplyDialogueOffset(Vec3 offset) = 0;

protected:
    ~IDialogueCamera() = default;
};
