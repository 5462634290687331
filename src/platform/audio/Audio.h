#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <span>
#include <string>

#include <glm/glm.hpp>

/// Sound that is made piece by piece as the device needs it, on whichever thread feeds the device.
class AudioStream {
public:
    static constexpr int rate = 32000;

    virtual ~AudioStream() = default;
    /// 1, or 2 with left and right taking turns.
    virtual int Channels() const = 0;
    /// Answers how many samples it wrote: fewer than asked for once it is over.
    virtual size_t Read(std::span<float> samples) = 0;
};

/// The loudspeakers: mixes any number of streams, each with its own gain, pitch and place.
class Audio {
public:
    using VoiceId = int;

    struct Clip {
        std::string name;
        /// Never called by a device that makes no sound.
        std::function<std::unique_ptr<AudioStream>()> open;
    };

    struct Mix {
        float gain = 1;
        float pitch = 1;
        /// Seen from the listener: x to the right, y up, z ahead. Only streams of one channel can be placed.
        std::optional<glm::vec3> position;
        bool paused = false;

        bool operator==(const Mix&) const = default;
    };

    virtual ~Audio() = default;
    /// The voice ends with its stream; after that, calls with its id do nothing.
    virtual VoiceId Start(const Clip& clip, const Mix& mix) = 0;
    virtual void Adjust(VoiceId voice, const Mix& mix) = 0;
    virtual void Stop(VoiceId voice) = 0;
};
