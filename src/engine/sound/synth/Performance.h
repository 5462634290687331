#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "engine/sound/synth/Room.h"
#include "platform/audio/Audio.h"

namespace Synth {

/// Turns a score into samples as they are asked for, so that a long piece costs no waiting and no memory.
class Performance final : public AudioStream {
public:
    /// Notes ring on over the seam of a loop. `from` is in seconds.
    Performance(std::shared_ptr<const Score> score, bool loop, double from = 0);

    int Channels() const override { return score->stereo ? 2 : 1; }
    /// Wants whole blocks of `Voice::blockSize` frames.
    size_t Read(std::span<float> samples) override;

private:
    void StartDueNotes();

    std::shared_ptr<const Score> score;
    bool loop;
    double time;
    size_t nextNote = 0;
    uint32_t voicesStarted = 0;
    std::vector<Voice> voices;
    std::optional<Room> room;
};

} // namespace Synth
