/*
 * Plays the scene "first_hour" until the game quits and reports its slowest frame. The services,
 * the glyph and model work and the scene loading come before the timed loop, so they are not part
 * of a measured frame. The loop then times the game's frame and its drawing together, once by the
 * steady clock and once by processor time, and leaves out frames that touch a loading screen.
 */
#include "engine/MachineServices.h"
#include "engine/models/Models.h"
#include "engine/text/GlyphFields.h"
#include "engine/ui/UiGroup.h"
#include "foundation/ui/progress/LoadingForm.h"
#include "platform/graphics/NullGraphics.h"
#include "platform/storage/DiskFiles.h"
#include "platform/time/SystemTime.h"
#include "testing/TemporaryFolder.h"
#include "testing/TimedPictures.h"
#include "testing/WholeGame.h"

#include <ctime>

namespace {

/// Has the game prepare every picture, poses and all, and then draws nothing.
struct GraphicsWithoutDriver : NullGraphics {
    bool Draws() const override { return true; }
};

// Counts processor time of the calling thread alone, so waiting, and work on other threads such as
// background saves, adds nothing. A longestMs far above longestMsOfProcessor therefore points to
// waiting rather than computing.
double SecondsOfThisThread() {
    timespec time;
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) / 1e9;
}

bool IsLoading(const WholeGame& whole) {
    const auto game = whole.GetGame();
    const auto shown = [](const auto& form) {
        const auto group = form->Screen()->template Get<UiGroup>();
        return form->Screen()->ActiveInHierarchy() && (!group || group->alpha > 0);
    };
    // Until the game and both forms exist this counts as loading, which also keeps the lambda from
    // following a null form. A form faded to alpha 0 counts as gone even while it is active.
    return !game || !game->LoadForm || !game->LoadForm2 || shown(game->LoadForm) || shown(game->LoadForm2);
}

/// The longest frame outside loading screens, with saves that go to a real disk.
void LongestFrameOfTheFirstHour(benchmark::State& state) {
    constexpr double hitch = 0.012;
    for (auto _ : state) {
        const TemporaryFolder saves;
        WholeGame game;
        game.step = 1.0 / 30;
        Provide<Files, DiskFiles>(saves.Path()).writeInBackground = true;
        ProvideRecordingServices();
        Provide<Graphics, GraphicsWithoutDriver>();
        The<Display>().size = TimedPictures::smallWindow;
        The<GlyphFields>().WorkAhead();
        The<Models>().BuildAll();
        The<Scene>().Load("first_hour");

        double longest = 0, longestWork = 0;
        int hitches = 0;
        while (!The<Loop>().Quitting()) {
            const bool wasLoading = IsLoading(game);
            const double start = SystemTime::SteadySeconds(), startOfWork = SecondsOfThisThread();
            game.Frames();
            TimedPictures::Draw();
            const double seconds = SystemTime::SteadySeconds() - start;
            const double work = SecondsOfThisThread() - startOfWork;
            // Loading may start or end within the frame, so both its sides are checked.
            if (wasLoading || IsLoading(game))
                continue;
            longest = std::max(longest, seconds);
            longestWork = std::max(longestWork, work);
            hitches += seconds > hitch;
        }
        state.counters["longestMs"] = longest * 1000;
        state.counters["longestMsOfProcessor"] = longestWork * 1000;
        state.counters["framesOver12Ms"] = hitches;
        state.counters["frames"] = static_cast<double>(The<Clock>().Frame());
    }
}
BENCHMARK(LongestFrameOfTheFirstHour)->Iterations(1)->Unit(benchmark::kSecond);

} // namespace
