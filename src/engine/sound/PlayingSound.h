#pragma once

#include "engine/sound/Sound.h"
#include "engine/sound/SoundItem.h"
#include "platform/audio/Audio.h"

/// One play of an item, from its delay to the end of its fade. It keeps its own time, so that it lasts as
/// long without loudspeakers as with them.
class PlayingSound : public Tracked {
public:
    /// What the world around it does to it.
    struct Surroundings {
        float gain = 1;
        const Node* listener = nullptr;
        bool covered = false; ///< By newer music.
        bool resting = false; ///< The game rests after this frame, and the sound waits with it.
    };

    SoundItem& item;

    PlayingSound(Audio& audio, SoundItem& item, std::shared_ptr<const Synth::Score> score,
                 SoundOptions options);

    void Advance(float seconds, const Surroundings& surroundings);
    void Stop(std::optional<float> fadeSeconds);
    void SetPaused(bool paused);

    bool IsPlaying() const { return !fadeOut && !over; }
    bool IsOver() const { return over; }
    /// Below 0 during its delay.
    double Age() const { return age; }

private:
    void Follow();
    void Fade(float seconds, bool covered);
    Audio::Mix MixIn(const Surroundings& surroundings) const;
    void Silence();

    Audio& audio;
    std::shared_ptr<const Synth::Score> score;
    SoundOptions options;
    bool follows;
    double from;
    double age;
    float level;
    std::optional<float> fadeOut;
    std::optional<Audio::VoiceId> voice;
    Audio::Mix mix;
    bool held = false; ///< By whoever plays it.
    bool over = false;
};
