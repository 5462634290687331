/*
 * Opens an OpenAL loopback device with a fixed stereo float format and renders from it on request.
 * Nothing is played or fed between calls, so time in the mix advances only by what Render is asked
 * for.
 */
#include "platform/audio/LoopbackAudio.h"

#include <algorithm>
#include <stdexcept>

#define AL_ALEXT_PROTOTYPES
#include <AL/alext.h>

namespace {

constexpr ALCint format[] = {ALC_FORMAT_CHANNELS_SOFT,
                             ALC_STEREO_SOFT,
                             ALC_FORMAT_TYPE_SOFT,
                             ALC_FLOAT_SOFT,
                             ALC_FREQUENCY,
                             AudioStream::rate,
                             0};

} // namespace

LoopbackAudio::LoopbackAudio() {
    if (!Open(alcLoopbackOpenDeviceSOFT(nullptr), format))
        throw std::runtime_error("OpenAL has no loopback device");
}

std::vector<float> LoopbackAudio::Render(float seconds) {
    constexpr int step = 1024;
    int frames = static_cast<int>(seconds * AudioStream::rate);
    std::vector<float> samples(2 * static_cast<size_t>(frames));
    // Feeds before each step of at most 1024 frames, half a buffer, so that streams are refilled
    // in time and orders take effect at the next step.
    for (int done = 0; done < frames; done += step) {
        Feed();
        alcRenderSamplesSOFT(Device(), &samples[2 * done], std::min(step, frames - done));
    }
    return samples;
}
