/*
 * Measures how long it takes to read all sounds and to compute a second of music, both without a
 * window or loudspeakers.
 */
#include "engine/sound/SoundItem.h"
#include "engine/sound/SoundLibrary.h"
#include "engine/sound/synth/Performance.h"
#include "testing/HeadlessGame.h"

#include <benchmark/benchmark.h>

namespace {

void LoadAllSounds(benchmark::State& state) {
    HeadlessGame game;
    // Each round builds a fresh library, so that the files are read anew.
    for (auto _ : state)
        benchmark::DoNotOptimize(SoundLibrary().Has("click"));
}

void OneSecondOfMusic(benchmark::State& state) {
    HeadlessGame game;
    auto& library = The<SoundLibrary>();
    // The score is composed before the timing begins, and the song loops so that it does not run
    // out.
    Synth::Performance song(library.ScoreOf(library.Find("battle_music")->subItems.front()), true);
    std::vector<float> samples(AudioStream::rate * song.Channels());
    for (auto _ : state)
        benchmark::DoNotOptimize(song.Read(samples));
}

} // namespace

BENCHMARK(LoadAllSounds)->Unit(benchmark::kMillisecond);
BENCHMARK(OneSecondOfMusic)->Unit(benchmark::kMillisecond);
