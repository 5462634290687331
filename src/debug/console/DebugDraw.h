#pragma once

#include "engine/overlay/DebugPanel.h"

/// Lets any object add to the debug overlay without being a `DebugPanel` itself.
class DebugDraw : public DebugPanel {
public:
    /// Whenever the overlay is drawn.
    Event<> onDraw;

    void OnOverlay(Overlay&) override { onDraw.Raise(); }
};
