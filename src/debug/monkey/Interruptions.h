#pragma once

#include "engine/scene/Node.h"

/// Finds what comes by itself while the player reads something else.
class Interruptions : public Tracked {
public:
    Interruptions();

    /// A line for each window or tip that has come since the last look while another one is in view, where
    /// for a moment nobody had touched the game and no window had closed.
    std::vector<std::string> Look();

private:
    std::vector<Ref<Node>> known, windows;
    double lastCause = 0;
};
