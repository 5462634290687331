/*
 * Keeps one entry for each sound that is started, in order, and uses its index as the voice.
 * Entries are marked as stopped but not removed, so a voice stays valid for as long as the object
 * lives.
 */
#pragma once

#include <algorithm>
#include <string_view>
#include <vector>

#include "platform/audio/Audio.h"

/// Makes no sound and remembers what it was asked to play.
class RecordingAudio : public Audio {
public:
    struct Played {
        std::string name;
        Mix mix; ///< As it was last adjusted.
        bool stopped = false;
    };

    VoiceId Start(const Clip& clip, const Mix& mix) override {
        played.push_back({clip.name, mix});
        return static_cast<VoiceId>(played.size()) - 1;
    }
    // `at` throws `std::out_of_range` for a voice that was not given out.
    void Adjust(VoiceId voice, const Mix& mix) override { played.at(voice).mix = mix; }
    void Stop(VoiceId voice) override { played.at(voice).stopped = true; }

    const std::vector<Played>& All() const { return played; }
    // Stopped sounds count too.
    int Count(std::string_view name) const {
        return static_cast<int>(std::ranges::count(played, name, &Played::name));
    }

private:
    std::vector<Played> played;
};
