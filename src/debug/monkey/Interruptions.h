#pragma once

#include "engine/scene/Node.h"

/// Finds what comes by itself while the player reads something else.
class Interruptions : public Tracked {
public:
    Interruptions();

    /// A line for each window or tip that has come since the last look, where nobody had touched the game for
    /// a while and another one is still in view.
    std::vector<std::string> Look();

private:
    std::vector<Ref<Node>> known;
    double lastTouch = 0;
};
