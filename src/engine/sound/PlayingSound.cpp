/*
 * Takes one play of an item through its delay, its voice on the audio device and its fade. Advance
 * drives it once a frame: it follows the node, counts the time, opens the voice when the delay has
 * passed, and from then on fades and sends a new mix only when that differs from the last. Stop
 * only begins the end. Silence or the end of the score sets over, after which the owner may drop
 * the play.
 */
#include "engine/sound/PlayingSound.h"

#include "engine/scene/Node.h"
#include "engine/sound/synth/Performance.h"

PlayingSound::PlayingSound(Audio& audio, SoundItem& item, std::shared_ptr<const Synth::Score> score,
                           SoundOptions options)
    : item(item), audio(audio), score(std::move(score)), options(options), follows(options.on),
      from(item.resumes ? item.stoppedAt : 0), age(-options.delay), level(item.fadeIn > 0 ? 0 : 1) {}

void PlayingSound::Advance(float seconds, const Surroundings& surroundings) {
    Follow();
    if (held)
        return;
    age += seconds;
    if (over || age < 0)
        return;
    if (!voice) {
        // The delay's overshoot is dropped, so that the age runs from the moment the voice opens
        // and the end is reckoned from there.
        age = 0;
        mix = MixIn(surroundings);
        const auto open = [this] { return std::make_unique<Synth::Performance>(score, item.loop, from); };
        voice = audio.Start({item.name, open}, mix);
        return;
    }

    Fade(seconds, surroundings.covered);
    // Only a stopped sound ends at level 0. Covered music also gets there, but keeps its voice and
    // can rise again.
    if (fadeOut && level <= 0)
        Silence();
    else if (!item.loop && age * options.pitch >= score->length)
        over = true;
    else if (const auto next = MixIn(surroundings); next != mix)
        audio.Adjust(*voice, mix = next);
}

void PlayingSound::Stop(std::optional<float> fadeSeconds) {
    if (over)
        return;
    // The place in the score has to be taken before fadeOut is set, because IsPlaying is false
    // from then on. From 10, after 4 seconds at pitch 1.5, with a period of 12, it is 16 mod 12 =
    // 4.
    if (IsPlaying() && voice)
        item.stoppedAt = std::fmod(from + age * options.pitch, score->period);
    const float seconds = fadeSeconds.value_or(item.fadeOut);
    // A second stop can shorten a running fade but not lengthen it. A play that is still waiting
    // or held ends at once, since Advance would not fade it.
    fadeOut = std::min(seconds, fadeOut.value_or(seconds));
    if (seconds <= 0 || !voice || held)
        Silence();
}

void PlayingSound::SetPaused(bool paused) {
    if (!IsPlaying())
        return;
    held = mix.paused = paused;
    if (voice)
        audio.Adjust(*voice, mix);
}

void PlayingSound::Follow() {
    // Once the node is gone the last place stays in options.at, so a sound that does not loop
    // plays on from there. The flag follows still tells that there was a node, which ends a loop.
    if (options.on)
        options.at = options.on->Position();
    if (follows && item.loop && !(options.on && options.on->ActiveInHierarchy()))
        Stop({});
}

void PlayingSound::Fade(float seconds, bool covered) {
    const float time = fadeOut.value_or(covered ? item.fadeOut : item.fadeIn);
    // The time is that of a full way between 0 and 1: a step of 0.1 s in a fade of 0.4 s moves the
    // level by 0.25, and a fade from half level takes half as long.
    level = Math::MoveTowards(level, fadeOut || covered ? 0 : 1, time > 0 ? seconds / time : 1);
}

Audio::Mix PlayingSound::MixIn(const Surroundings& surroundings) const {
    Audio::Mix next{level * options.volume * item.volume * surroundings.gain, options.pitch};
    next.paused = surroundings.resting;
    if (const Node* listener = surroundings.listener; listener && options.at)
        next.position = listener->InverseTransformDirection(*options.at - listener->Position());
    return next;
}

void PlayingSound::Silence() {
    if (voice)
        audio.Stop(*voice);
    over = true;
}
