#include "engine/sound/synth/Room.h"

#include <cmath>

#include "platform/audio/Audio.h"

namespace Synth {

Room::Room() {
    // Primes, so that no two echoes keep falling together.
    constexpr std::array lengths{613, 809, 1013, 1229, 1459, 1697, 1949, 2213};
    for (size_t i = 0; i < lines.size(); ++i) {
        lines[i].samples.resize(lengths[i]);
        lines[i].feedback = std::pow(0.001f, lengths[i] / (tail * AudioStream::rate));
    }
}

void Room::AddEcho(Voice::Block& left, Voice::Block& right, float amount) {
    for (int i = 0; i < Voice::blockSize; ++i) {
        // The tiny offset keeps silence away from denormal numbers, which are very slow.
        float input = (left[i] + right[i]) / 8 + 1e-12f;
        float sum = 0;
        for (Line& line : lines) {
            line.dulled += 0.55f * (line.samples[line.place] * line.feedback - line.dulled);
            sum += line.dulled;
        }
        for (size_t n = 0; n < lines.size(); ++n) {
            Line& line = lines[n];
            line.samples[line.place] = (n & 2 ? -input : input) + line.dulled - sum * 2 / lines.size();
            if (++line.place == line.samples.size())
                line.place = 0;
            (n & 1 ? right : left)[i] += amount * line.dulled;
        }
    }
}

} // namespace Synth
