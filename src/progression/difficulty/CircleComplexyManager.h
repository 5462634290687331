#pragma once

#include "progression/difficulty/CircleCounter.h"

/// The counter of the troop game, which counts the first three kinds.
class CircleComplexyManager : public CircleCounter {
public:
    static constexpr float slowestSpeed = 2;

    CircleComplexyManager();
    static CircleComplexyManager& My();
};
