/*
 * Runs the game in one or more rounds. Each round builds a `Program`, whose constructor sets up
 * clock, files, services and window, and whose `Run` loads the scene and draws frames until the
 * game quits, a stop signal comes or the time is up. If the game asked for a relaunch, `Launch`
 * carries the time, the memory and the disk kept in memory over to a fresh `Program`. Headless
 * rounds advance in fixed steps without waiting; others measure the real time between frames.
 */
#include "program/Program.h"

#include "engine/Devices.h"
#include "engine/Display.h"
#include "engine/MachineServices.h"
#include "engine/Relaunch.h"
#include "engine/core/Loop.h"
#include "engine/core/Random.h"
#include "engine/fields/Fields.h"
#include "engine/input/PressScript.h"
#include "engine/models/Models.h"
#include "engine/paint/Sprites.h"
#include "engine/render/Presenter.h"
#include "engine/render/Renderer.h"
#include "engine/scene/SaveFolder.h"
#include "engine/scene/Scene.h"
#include "engine/text/GlyphFields.h"
#include "platform/Console.h"
#include "platform/audio/SoundCard.h"
#include "platform/device/Device.h"
#include "platform/images/Svg.h"
#include "platform/storage/DiskFiles.h"
#include "platform/storage/MemoryFiles.h"
#include "platform/storage/Settings.h"
#include "platform/time/SystemTime.h"

#include <future>

namespace {

constexpr auto startScene = "StartGame";
constexpr auto title = "Orvik";
constexpr double longestWaitForPresses = 60;
/// Time for windows to open and smoke to rise.
constexpr double settlingBeforeShot = 2;
constexpr double fixedStep = 1.0 / 60;
constexpr double shortestStepOnACard = 1.0 / 250;
/// Reminders and stop signals wait no longer for a resting game.
constexpr double longestNap = 1;

constexpr std::string_view windowKey = "Window";
constexpr int iconSize = 128;
/// Whoever closes the window and starts again at once finds the last game still saving.
constexpr double longestEndOfTheLastGame = 3;

/// Where the window lay when the game ended.
struct StoredWindow {
    int x = 0, y = 0, width = 0, height = 0;

    FIELDS(x, y, width, height)
};

std::optional<SdlWindow::Place> LastPlace() {
    const auto stored = FromSmallJson<StoredWindow>(The<Settings>().GetText(windowKey));
    // The zero defaults of `StoredWindow` fail this test, so a record without a size gives no
    // place.
    if (!stored || stored->width <= 0 || stored->height <= 0)
        return {};
    return SdlWindow::Place{{stored->x, stored->y}, {stored->width, stored->height}};
}

// Only a real game may touch the player's own saves unasked.
void ProvideFiles(const Arguments& arguments, const std::shared_ptr<MemoryFiles::Disk>& memory) {
    // A given folder is looked at first, so it also holds the saves of `--scene` and `--headless`
    // runs.
    if (arguments.dataFolder)
        Provide<Files, DiskFiles>(SaveFolder::Of(arguments.scene.value_or(startScene), *arguments.dataFolder))
            .Claim(longestEndOfTheLastGame);
    else if (arguments.scene || arguments.headless)
        Provide<Files, MemoryFiles>(memory);
    else
        Provide<Files, DiskFiles>(DiskFiles::DefaultFolder()).Claim(longestEndOfTheLastGame);
}

// Who asked for a picture or an end can do without a window. Anybody else would wait for it, and never find
// the game that runs.
void OpenWindow(const Arguments& arguments) {
    The<GlyphFields>().WorkAhead();
    // The driver needs longer for a window than all models take.
    auto models = std::async(std::launch::async, &Models::BuildAll, &The<Models>());
    SdlWindow::Settings settings{.title = title, .offScreen = arguments.headless};
    if (arguments.sizeGiven)
        settings.size = {arguments.width, arguments.height};
    else
        settings.place = LastPlace();
    settings.icon = Svg::Rasterize(The<Sprites>().FindDrawing("castle")->svg, iconSize, iconSize);
    std::string missing;
    // `UnusableDisplay` leaves at once, before the wider handler could reduce it to a warning.
    try {
        if (ProvideWindow(settings).IsOffScreen() && !arguments.headless)
            missing = "There is no display.";
    } catch (const UnusableDisplay&) {
        throw;
    } catch (const std::runtime_error& error) {
        // A picture needs the window that just failed to open, so the error stands. A window that
        // is merely off screen will do for one.
        if (arguments.shot)
            throw;
        missing = error.what();
    }
    if (!missing.empty()) {
        if (!arguments.seconds && !arguments.shot)
            throw std::runtime_error(missing);
        Console::Warning("{} The game runs unseen.", missing);
    }
    // Waits for the models and rethrows what went wrong in building them. If an error leaves this
    // function earlier, the future's destructor waits too, so the thread can't outlive the
    // function.
    models.get();
    if (!arguments.headless)
        The<Presenter>().Start();
}

void StorePlace(const SdlWindow& window) {
    // Without a place to keep, the earlier record stays as it was.
    if (const auto place = window.PlaceToKeep())
        The<Settings>().SetText(windowKey, ToSmallJson(StoredWindow{place->corner.x, place->corner.y,
                                                                    place->size.x, place->size.y}));
}

void WriteShot(const Arguments& arguments) {
    The<Display>().size = {arguments.width, arguments.height}; // whatever size a window had
    The<Renderer>().SetQuality(Quality::Fine());
    The<Renderer>().Shot().WritePng(*arguments.shot);
}

} // namespace

void Program::Launch(Arguments arguments) {
    // `Legacy` lives outside the loop body, because the `Program` is destroyed at the end of each
    // pass. Whatever the next round needs has to be copied out before that.
    for (Legacy legacy;;) {
        Program program(arguments, legacy);
        program.Run();
        const auto& relaunch = The<Relaunch>();
        if (relaunch.wish == Relaunch::Wish::None)
            return;
        // The copy freezes the disk as it is now: what the old `Program` still writes while it is
        // destroyed won't reach the next round.
        if (relaunch.wish == Relaunch::Wish::Abrupt)
            legacy.disk = std::make_shared<MemoryFiles::Disk>(*legacy.disk);
        legacy.utc = The<Clock>().UtcNow();
        legacy.memory = relaunch.memory;
        // The presses belong to the first round and are not repeated.
        arguments.presses.clear();
        // Drawn from the last round's generator, the new seed keeps a seeded run repeatable
        // without playing the same numbers again.
        if (arguments.seed)
            arguments.seed = The<Random>().Bits();
        if (arguments.seconds)
            *arguments.seconds -= The<Clock>().Now(Clock::Kind::Unscaled);
    }
}

// `given` has been moved from, so the engine takes the seed from the member. For that, `arguments`
// has to be declared before `engine` in the class.
Program::Program(Arguments given, const Legacy& legacy)
    : arguments(std::move(given)), engine(arguments.seed.value_or(SystemTime::Entropy())) {
    // A headless clock goes on from the last round if there was one. Otherwise it takes the
    // system's time only without a seed, as the real date would make two seeded runs differ.
    if (!arguments.headless)
        The<Clock>().FollowSystem();
    else if (legacy.utc)
        The<Clock>().SetUtc(*legacy.utc);
    else if (!arguments.seed)
        The<Clock>().SetUtc(SystemTime::UtcNow());
    // Files come before the window, which looks up its last place in the settings.
    ProvideFiles(arguments, legacy.disk);
    Provide<Relaunch>(Relaunch{.memory = legacy.memory, .secondsLeft = arguments.seconds});
    arguments.headless ? ProvideRecordingServices() : ProvideDesktopServices();
    if (!The<Device>().IsInternetReachable())
        Console::Warning("There is no network: a player who has finished five fights has to wait for one.");
    The<Display>().size = {arguments.width, arguments.height};
    // Null devices are provided first, and the sound card and window come after them where wanted.
    // A headless run without `--shot` opens no window at all.
    ProvideNullDevices();
    if (!arguments.headless)
        Provide<Audio, SoundCard>();
    if (!arguments.headless || arguments.shot)
        OpenWindow(arguments);
}

void Program::Run() {
    The<Scene>().Load(arguments.scene.value_or(startScene));
    const auto presses = Make<PressScript>(arguments.presses);
    lastFrameAt = SystemTime::SteadySeconds() - fixedStep; // the first frame is due at once
    double pressedUntil = 0;
    do {
        The<Loop>().Frame(SecondsOfNextFrame());
        // Follows the clock while a caption still waits, but no further than 60 seconds. If the
        // last button is pressed at second 5, a headless `--shot` ends at 5 + 2 = 7; if one never
        // appears, at 60 + 2 = 62.
        if (!presses->Remaining().empty())
            pressedUntil = std::min(The<Clock>().Now(Clock::Kind::Unscaled), longestWaitForPresses);
    } while (!The<Loop>().Quitting() && !StopSignal::Came() && !TimeIsUp(pressedUntil));
    // Logged as errors, so that a script with a missing button ends with exit code 1.
    for (const auto& caption : presses->Remaining())
        Console::Error("\"{}\" was never pressed.", caption);
    if (arguments.shot)
        WriteShot(arguments);
    // A size from the command line is meant for this run only and must not replace the remembered
    // place.
    if (const auto* window = TheIfAny<SdlWindow>(); window && !arguments.sizeGiven)
        StorePlace(*window);
}

// Unscaled, so that a paused game ends too. So does one that rests.
bool Program::TimeIsUp(double pressedUntil) const {
    // With `--seconds 30` and 10 seconds spent at rest, the clock has to reach only 20.
    if (arguments.seconds)
        return The<Clock>().Reached(Clock::Kind::Unscaled, *arguments.seconds - secondsAtRest);
    // A game on screen with `--shot` alone doesn't end by itself; its picture is taken once it is
    // closed.
    return arguments.shot && arguments.headless &&
           The<Clock>().Reached(Clock::Kind::Unscaled, pressedUntil + settlingBeforeShot);
}

double Program::SecondsOfNextFrame() {
    if (arguments.headless)
        return fixedStep;
    const bool rests = The<Loop>().IsResting();
    // Only a graphics card waits for the screen by itself.
    const bool paced = The<Window>().IsVisible() && !The<Graphics>().IsSoftware();
    // Sleeps for what is left of the step: of 16.7 ms with 10 ms already used, 6.7 ms remain.
    if (rests)
        The<Window>().Wait(longestNap);
    else
        SystemTime::Sleep(lastFrameAt + (paced ? shortestStepOnACard : fixedStep) -
                          SystemTime::SteadySeconds());
    // Measured from one waking to the next, so the step covers both work and waiting and no time
    // is lost between frames.
    const double before = std::exchange(lastFrameAt, SystemTime::SteadySeconds());
    if (rests)
        secondsAtRest += lastFrameAt - before;
    return lastFrameAt - before;
}
