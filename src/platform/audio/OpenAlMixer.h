#pragma once

#include <map>
#include <mutex>

#include <AL/alc.h>

#include "platform/audio/Audio.h"

/// Plays streams on an OpenAL device. Any thread may give it orders; one thread calls `Feed`, which carries
/// them out, so that whoever starts a sound never waits for it to be made.
class OpenAlMixer : public Audio {
public:
    OpenAlMixer();
    ~OpenAlMixer() override;

    VoiceId Start(const Clip& clip, const Mix& mix) override;
    void Adjust(VoiceId voice, const Mix& mix) override;
    void Stop(VoiceId voice) override;

protected:
    /// Takes the device over. False if it is null or gives no context.
    bool Open(ALCdevice* opened, const ALCint* attributes);
    /// Has to be called at least ten times a second. Without a device it drops the orders.
    void Feed();
    ALCdevice* Device() const { return device; }

private:
    class Source;
    struct Order {
        std::unique_ptr<AudioStream> start;
        std::optional<Mix> mix;
        bool stop = false;
    };

    ALCdevice* device = nullptr;
    ALCcontext* context = nullptr;
    std::map<VoiceId, std::unique_ptr<Source>> sources;

    std::mutex ordersLock;
    std::map<VoiceId, Order> orders;
    VoiceId lastVoice = 0;
};
