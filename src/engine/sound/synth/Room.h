#pragma once

#include <array>
#include <vector>

#include "engine/sound/synth/Voice.h"

namespace Synth {

/// The echo of a small wooden hall: delay lines that feed each other and grow duller each time round.
class Room {
public:
    /// Seconds until the echo has died away.
    static constexpr float tail = 1.4f;

    Room();
    void AddEcho(Voice::Block& left, Voice::Block& right, float amount);

private:
    struct Line {
        std::vector<float> samples;
        size_t place = 0;
        float feedback = 0;
        float dulled = 0;
    };

    std::array<Line, 8> lines;
};

} // namespace Synth
