/*
 * Plays a hum of known length and shape through the loopback mixer and measures what comes out.
 * Peak shows whether and how loudly it is heard, and LargestJump reveals gaps and clicks as steps
 * too steep for the wave. The cases count on exact timing, so each Render also moves the voice
 * forward for the checks that follow.
 */
#include "platform/audio/LoopbackAudio.h"

#include <cmath>

#include <doctest/doctest.h>

namespace {

class Hum final : public AudioStream {
public:
    explicit Hum(float seconds) : length(static_cast<int>(seconds * rate)) {}
    int Channels() const override { return 1; }
    size_t Read(std::span<float> samples) override {
        size_t written = 0;
        // A wave of 200 Hz at 32000 samples a second repeats every 160 samples. Its steepest step
        // is 0.5 * 2π / 160, about 0.0196, just below the 0.02 that the checks allow.
        for (; written < samples.size() && done < length; ++written, ++done)
            samples[written] = 0.5f * std::sin(done * 6.2831853 * 200 / rate);
        return written;
    }

private:
    int length, done = 0;
};

Audio::Clip HumFor(float seconds) {
    return {"hum", [=] { return std::make_unique<Hum>(seconds); }};
}

float Peak(const std::vector<float>& mix, size_t channel = 0) {
    float peak = 0;
    for (size_t i = channel; i < mix.size(); i += 2)
        peak = std::max(peak, std::abs(mix[i]));
    return peak;
}

float LargestJump(const std::vector<float>& mix) {
    float jump = 0;
    // Compares with the sample two back, which is the previous one of the same channel.
    for (size_t i = 2; i < mix.size(); ++i)
        jump = std::max(jump, std::abs(mix[i] - mix[i - 2]));
    return jump;
}

} // namespace

TEST_CASE("a stream is played without gaps, once, and sooner over at a higher pitch") {
    LoopbackAudio audio;
    for (float pitch : {1.f, 2.f}) {
        audio.Start(HumFor(1), {.pitch = pitch});
        // At pitch 2 the second of sound lasts 0.5 s. The renders end at 0.475 s and 0.495 s,
        // still audible, then at 0.545 s, when it must be over.
        auto mix = audio.Render(0.95f / pitch);
        CHECK(LargestJump(mix) < 0.02f * pitch);
        CHECK(Peak(audio.Render(0.02f)) > 0.2f);
        audio.Render(0.05f);
        CHECK(Peak(audio.Render(0.5f)) < 0.001f);
    }
}

TEST_CASE("a voice follows its gain and its place, and stops without a click") {
    LoopbackAudio audio;
    auto voice = audio.Start(HumFor(10), {});
    float full = Peak(audio.Render(0.1f));
    auto heardWith = [&](Audio::Mix mix) {
        audio.Adjust(voice, mix);
        // Lets the change of gain settle before the stretch that is measured.
        audio.Render(0.05f);
        return audio.Render(0.05f);
    };

    CHECK(Peak(heardWith({.gain = 0.5f})) == doctest::Approx(full / 2).epsilon(0.01));
    auto fromTheRight = heardWith({.position = glm::vec3(10, 0, 10)});
    CHECK(Peak(fromTheRight, 1) > 1.5f * Peak(fromTheRight, 0));
    // Distance is capped at 120 with full volume up to 40, which leaves about 40 / 120, a third of
    // the gain. The two checks enclose that value.
    float fromAfar = Peak(heardWith({.position = glm::vec3(0, 0, 1000)}));
    CHECK(fromAfar < full / 2);
    CHECK(fromAfar > full / 5);

    heardWith({});
    // The renders so far add up to 0.5 s, which is 100 whole waves. Another 40 samples are a
    // quarter of a wave, where a hard stop would make the largest jump.
    auto mix = audio.Render(0.00125f); // To the crest of the wave.
    audio.Stop(voice);
    auto end = audio.Render(0.05f);
    mix.insert(mix.end(), end.begin(), end.end());
    CHECK(LargestJump(mix) < 0.02f);
    audio.Adjust(voice, {});
    CHECK(Peak(audio.Render(0.1f)) < 0.001f);
}

TEST_CASE("a paused voice is silent, and goes on where it was") {
    LoopbackAudio audio;
    const auto voice = audio.Start(HumFor(1), {});
    audio.Render(0.5f);
    audio.Adjust(voice, {.paused = true});
    audio.Render(0.05f);
    CHECK(Peak(audio.Render(2)) < 0.001f);

    // Half a second was left at the pause. The sound must still be there 0.47 s after resuming and
    // be gone after 0.53 s.
    audio.Adjust(voice, {});
    audio.Render(0.45f);
    CHECK(Peak(audio.Render(0.02f)) > 0.2f);
    audio.Render(0.06f);
    CHECK(Peak(audio.Render(0.5f)) < 0.001f);
}
