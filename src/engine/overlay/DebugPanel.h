#pragma once

#include "engine/core/Globals.h"
#include "engine/overlay/Overlay.h"
#include "engine/scene/Component.h"

/// A component that draws on the debug overlay in every frame in which it is enabled.
class DebugPanel : public Component {
public:
    DebugPanel() { The<Overlay>().Enlist(*this); }

    /// `if (overlay.Button("Fire")) cannon->Fire();`
    virtual void OnOverlay(Overlay& overlay) = 0;
};
