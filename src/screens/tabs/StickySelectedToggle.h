#pragma once

#include "engine/ui/controls/Toggle.h"

/// The toggle of a tab. While it is on it keeps its chosen look, also under the finger.
class StickySelectedToggle : public Toggle {
public:
    ControlState State() const override;
};
