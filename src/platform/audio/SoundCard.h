#pragma once

#include <thread>

#include "platform/audio/OpenAlMixer.h"

/// The machine's sound card, opened and fed by a thread of its own, so that the first picture never waits for
/// it. Where there is none it says so once and stays silent.
class SoundCard final : public OpenAlMixer {
public:
    SoundCard();

private:
    void Run(const std::stop_token& stop);

    std::jthread feeder;
};
