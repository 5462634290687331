/*
 * Plays streams through OpenAL sources, each fed from a short queue of buffers. Start, Adjust and
 * Stop only note an order for the voice under a lock; Feed collects the orders, applies them and
 * refills the queues, and must be called again and again for sound to go on. Orders for one voice
 * between two feeds merge into one, in which the last mix counts and a stop outweighs it. A source
 * leaves the map once its own Feed answers false.
 */
#include "platform/audio/OpenAlMixer.h"

#include <array>
#include <utility>
#include <vector>

#include <AL/al.h>
#include <AL/alext.h>

namespace {

// Four buffers of 2048 frames last about a quarter of a second at pitch 1, and half that at pitch
// 2. The next feed must come before they run out.
constexpr int framesPerBuffer = 2048;
constexpr int buffersPerSource = 4;

// The camera hovers far above the play: distance should colour a sound, never swallow it.
constexpr float fullVolumeDistance = 40;
// Under OpenAL's default distance model the gain falls to 40 / 120, a third, and no further.
constexpr float quietestDistance = 120;

} // namespace

/// One stream with the few buffers that are queued ahead of the loudspeaker.
class OpenAlMixer::Source {
public:
    explicit Source(std::unique_ptr<AudioStream> stream) : stream(std::move(stream)) {
        // Clears any earlier error, so that the check below speaks of this call alone. Without a
        // source the stream is dropped, and the first Feed then reports the voice as over.
        alGetError();
        alGenSources(1, &id);
        if (alGetError() != AL_NO_ERROR)
            this->stream.reset();
        alGenBuffers(buffersPerSource, buffers.data());
        spare.assign(buffers.begin(), buffers.end());
        alSourcei(id, AL_SOURCE_RELATIVE, AL_TRUE);
        alSourcef(id, AL_REFERENCE_DISTANCE, fullVolumeDistance);
        alSourcef(id, AL_MAX_DISTANCE, quietestDistance);
    }

    ~Source() {
        // The source goes first, because OpenAL does not delete buffers that are still attached to
        // one.
        alDeleteSources(1, &id);
        alDeleteBuffers(buffersPerSource, buffers.data());
    }

    void Apply(const Mix& mix) {
        glm::vec3 place = mix.position.value_or(glm::vec3(0));
        alSourcef(id, AL_GAIN, silenced ? 0 : mix.gain);
        alSourcef(id, AL_PITCH, mix.pitch);
        // OpenAL looks along negative z, while a mix counts z as ahead.
        alSource3f(id, AL_POSITION, place.x, place.y, -place.z);
        paused = mix.paused;
    }

    /// Stopping a source cuts its wave and clicks; a change of gain is ramped. What is queued runs out
    /// unheard.
    void Silence() {
        alSourcef(id, AL_GAIN, 0);
        silenced = true;
        stream.reset();
    }

    /// False once everything has been played.
    bool Feed() {
        if (paused) {
            alSourcePause(id);
            // A paused queue never runs out, so a voice that was stopped while paused ends here at
            // once.
            return !silenced;
        }
        // Asked first: a source that runs dry after this must not play its spent buffers again.
        bool playing = Number(AL_SOURCE_STATE) == AL_PLAYING;
        for (int spent = Number(AL_BUFFERS_PROCESSED); spent > 0; --spent)
            alSourceUnqueueBuffers(id, 1, &spare.emplace_back());
        // Ends in any case: each round either uses up a spare buffer or drops the finished stream.
        while (stream && !spare.empty())
            QueueNext();
        // All buffers being spare even after refilling means that the stream is over and its last
        // buffer has been played.
        if (spare.size() == buffers.size())
            return false;
        // Covers the first start, the return from a pause and a queue that ran dry.
        if (!playing)
            alSourcePlay(id);
        return true;
    }

private:
    int Number(ALenum what) const {
        ALint value = 0;
        alGetSourcei(id, what, &value);
        return value;
    }

    void QueueNext() {
        std::array<float, framesPerBuffer * 2> samples;
        size_t wanted = framesPerBuffer * stream->Channels();
        size_t made = stream->Read({samples.data(), wanted});
        // A last, shorter piece is still queued; a stream that ends exactly on a buffer's edge
        // answers 0 next time and queues nothing.
        if (made > 0) {
            ALenum format = stream->Channels() == 2 ? AL_FORMAT_STEREO_FLOAT32 : AL_FORMAT_MONO_FLOAT32;
            alBufferData(spare.back(), format, samples.data(), made * sizeof(float), AudioStream::rate);
            alSourceQueueBuffers(id, 1, &spare.back());
            spare.pop_back();
        }
        if (made < wanted)
            stream.reset();
    }

    std::unique_ptr<AudioStream> stream;
    bool silenced = false;
    bool paused = false;
    ALuint id = 0;
    std::array<ALuint, buffersPerSource> buffers{};
    std::vector<ALuint> spare;
};

OpenAlMixer::OpenAlMixer() = default;

OpenAlMixer::~OpenAlMixer() {
    // Sources need the context to delete their OpenAL objects, so they go before it, and the
    // context before its device.
    sources.clear();
    if (context) {
        alcMakeContextCurrent(nullptr);
        alcDestroyContext(context);
    }
    if (device)
        alcCloseDevice(device);
}

bool OpenAlMixer::Open(ALCdevice* opened, const ALCint* attributes) {
    device = opened;
    context = device ? alcCreateContext(device, attributes) : nullptr;
    return context && alcMakeContextCurrent(context);
}

Audio::VoiceId OpenAlMixer::Start(const Clip& clip, const Mix& mix) {
    // Opened before the lock is taken, so that a slow opening does not hold up Feed.
    auto stream = clip.open();
    std::scoped_lock lock(ordersLock);
    orders[++lastVoice] = {std::move(stream), mix};
    return lastVoice;
}

void OpenAlMixer::Adjust(VoiceId voice, const Mix& mix) {
    std::scoped_lock lock(ordersLock);
    // Makes an order even for a voice that is already over; Feed finds no source for it and passes
    // on.
    orders[voice].mix = mix;
}

void OpenAlMixer::Stop(VoiceId voice) {
    std::scoped_lock lock(ordersLock);
    orders[voice].stop = true;
}

void OpenAlMixer::Feed() {
    std::unique_lock lock(ordersLock);
    // Taking the whole map keeps the lock short, so callers need not wait while streams are read.
    // It comes before the check of the context, so that orders do not pile up without one.
    auto taken = std::exchange(orders, {});
    lock.unlock();
    if (!context)
        return;

    for (auto& [voice, order] : taken) {
        if (order.start)
            sources[voice] = std::make_unique<Source>(std::move(order.start));
        auto found = sources.find(voice);
        if (found == sources.end())
            continue;
        if (order.stop)
            found->second->Silence();
        else if (order.mix)
            found->second->Apply(*order.mix);
    }
    std::erase_if(sources, [](const auto& entry) { return !entry.second->Feed(); });
}
