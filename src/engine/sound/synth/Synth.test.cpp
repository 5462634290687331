/*
 * Plays scores through `Performance` without a sound device and measures the samples. The first
 * cases build small scores from an instrument and a recipe and check pitch, the seam of a loop and
 * the chords of a song. The last goes through the sound library and holds its sounds to common
 * limits of level and brightness.
 */
#include "engine/sound/SoundItem.h"
#include "engine/sound/SoundLibrary.h"
#include "engine/sound/synth/Notation.h"
#include "engine/sound/synth/Performance.h"
#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>

#include <complex>
#include <numbers>

using namespace Synth;

namespace {

using Samples = std::vector<float>;
constexpr double rate = AudioStream::rate;

// Rounds up to whole blocks, as `Read` fills no partial ones, then cuts the buffer to what was
// written. A piece that does not loop may give less than `seconds`.
Samples Take(Performance performance, double seconds) {
    const size_t blocks = static_cast<size_t>(seconds * rate) / Voice::blockSize + 1;
    Samples samples(blocks * Voice::blockSize * performance.Channels());
    samples.resize(performance.Read(samples));
    return samples;
}

// The finder gives the same instrument for any name, so recipes here can leave the name empty.
std::shared_ptr<Score> Played(const Instrument& instrument, const Recipe& recipe) {
    return std::make_shared<Score>(Compose(recipe, [&](const std::string&) { return &instrument; }));
}

// One frequency of a Fourier transform, for a single channel. The sum is not divided by the count:
// a sine of amplitude A over N samples gives about A * N / 2.
double StrengthAt(const Samples& samples, double hz) {
    std::complex<double> sum;
    for (size_t i = 0; i < samples.size(); ++i)
        sum += std::polar(1.0, 2 * std::numbers::pi * hz * i / rate) * static_cast<double>(samples[i]);
    return std::abs(sum);
}

struct Levels {
    float peak = 0;
    double loudness = 0;   ///< Of the loudest tenth of a second, in dB.
    double brightness = 0; ///< Where its energy lies on average, in Hz.
};

Levels Measure(const Samples& all, size_t channels) {
    Levels levels;
    const float* samples = all.data();
    const size_t count = all.size(), window = AudioStream::rate / 10 * channels;
    double energy = 0, change = 0, recent = 0, loudest = 0;
    // Starts at the second frame so that each sample has a predecessor in its own channel.
    for (size_t i = channels; i < count; ++i) {
        const double sample = samples[i], step = sample - samples[i - channels];
        energy += sample * sample;
        change += step * step;
        // A running sum over the last tenth of a second: the new square comes in, the one a window
        // ago goes out.
        recent += sample * sample - (i < window ? 0 : samples[i - window] * samples[i - window]);
        loudest = recent > loudest ? recent : loudest;
        levels.peak = sample * sample > levels.peak * levels.peak ? std::abs(samples[i]) : levels.peak;
    }
    // Divides by the full window even if the sound is shorter, so a brief sound counts as quieter.
    levels.loudness = 10 * std::log10(loudest / window);
    // For a sine of frequency f, `change / energy` is 4 * sin²(pi * f / rate); this solves it for
    // f.
    levels.brightness = std::asin(std::sqrt(change / energy) / 2) * rate / std::numbers::pi;
    return levels;
}

} // namespace

TEST_CASE("every wave is in tune, also a short string") {
    for (const Wave wave : {Wave::Sine, Wave::Triangle, Wave::Saw, Wave::Square, Wave::Pluck}) {
        CAPTURE(wave);
        // The note is held for 0.1 s and fades in 0.01 s, so `Read` stops after about 0.11 s. The
        // peak is then several hertz wide, and neighbours 2 Hz away are only slightly weaker.
        const auto samples = Take({Played({{wave}}, {{{.notes = "A5"}}}), false}, 1);
        CHECK(StrengthAt(samples, 880) > StrengthAt(samples, 878));
        CHECK(StrengthAt(samples, 880) > StrengthAt(samples, 882));
        CHECK(StrengthAt(samples, 880) > 10 * StrengthAt(samples, 830));
    }
}

TEST_CASE("a note that rings over the end of a loop is not cut") {
    // The rest and the note take 0.1 s each, so the loop turns at 0.2 s and the note comes again
    // at 0.3 s. What sounds in between is the first note still decaying.
    const auto score = Played({{.attack = 0.02f, .decay = 2}}, {{{.notes = "- 103hz"}}});
    const auto samples = Take({score, true}, 0.29);
    // Over 2000 samples, 400 means an amplitude of about 0.4.
    CHECK(StrengthAt({samples.end() - 2000, samples.end()}, 103) > 400);
    const auto jumps = [](float a, float b) { return std::abs(a - b) > 0.03f; };
    CHECK(std::ranges::adjacent_find(samples, jumps) == samples.end());
}

TEST_CASE("an accompaniment follows the chords through the form of a song") {
    Recipe recipe;
    recipe.song = {.step = 0.5f,
                   .stepsPerBar = 2,
                   .tunes = {{"a", {.chords = "C Am,F#"}}},
                   .players = {{"thirds", {.notes = "2"}}},
                   .form = {{"a", {"thirds"}}, {"a", {"thirds"}, 12}}};
    const auto score = Played({{}}, recipe);
    // Each chord's second tone is its third. The second section repeats the four notes an octave
    // higher.
    const auto expected = ReadPhrase("E3 E3 C3 Bb2 E4 E4 C4 A#3").notes;
    REQUIRE(score->notes.size() == expected.size());
    for (size_t i = 0; i < expected.size(); ++i) {
        CHECK(score->notes[i].hz == doctest::Approx(expected[i].hz));
        // Exact comparison works because multiples of 0.5 have no rounding error.
        CHECK(score->notes[i].start == i * 0.5);
    }
    CHECK(score->period == 4);
}

TEST_CASE(
    "every sound of the game is audible, neither loud nor shrill, and begins and ends without a click") {
    HeadlessGame game;
    auto& library = The<SoundLibrary>();
    for (const auto& name : library.Names()) {
        CAPTURE(name);
        SoundItem& item = *library.Find(name);
        for (auto& subItem : item.subItems) {
            const auto score = library.ScoreOf(subItem);
            // Of a long loop, a stretch from its middle, where most players take part.
            const auto samples =
                item.loop ? Take({score, true, score->period / 2}, 2) : Take({score, false}, score->length);
            const Levels levels = Measure(samples, score->stereo ? 2 : 1);
            CHECK(levels.peak * item.volume < 0.7f);
            CHECK(levels.loudness < (item.loop ? -19 : -14));
            CHECK(levels.loudness > (item.loop ? -60 : -40));
            CHECK(levels.brightness < 2500);
            CHECK(std::abs(samples.front()) < 0.002f);
            // The stretch of a loop is broken off while it sounds, so only its beginning has to be
            // quiet.
            CHECK((item.loop || std::abs(samples.back()) < 0.002f));
        }
    }
}
