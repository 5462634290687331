/*
 * Times the drawing of the base page and of the race as two cases of Google Benchmark.
 */
#include "engine/scene/Scene.h"
#include "testing/HeadlessGame.h"
#include "testing/TimedPictures.h"

#include <benchmark/benchmark.h>

namespace {

void NavalPageDrawn(benchmark::State& state, const char* scene, const char* button) {
    HeadlessGame game;
    TimedPictures::OpenWindow();
    The<Scene>().Load(scene);
    // A null `button` leaves the page as it loads; the race is started by a press before the
    // timing begins.
    if (button)
        game.Press(button);
    TimedPictures::Time(state, game);
}
BENCHMARK_CAPTURE(NavalPageDrawn, base, "TestBazaUpgrade", nullptr)->Apply(TimedPictures::ForTwoSeconds);
BENCHMARK_CAPTURE(NavalPageDrawn, race, "TestRaceForChest", "Start Position")
    ->Apply(TimedPictures::ForTwoSeconds);

} // namespace
