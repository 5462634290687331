#include "program/Program.h"

#include "engine/Devices.h"
#include "engine/Display.h"
#include "engine/MachineServices.h"
#include "engine/core/Loop.h"
#include "engine/scene/Scene.h"
#include "platform/audio/SoundCard.h"
#include "platform/storage/DiskFiles.h"
#include "platform/storage/MemoryFiles.h"
#include "platform/time/SystemTime.h"

namespace {

constexpr auto startScene = "StartGame";
constexpr double fixedStep = 1.0 / 60;

// Only a real game may touch the player's own saves unasked.
void ProvideFiles(const Arguments& arguments) {
    if (arguments.dataFolder)
        Provide<Files, DiskFiles>(*arguments.dataFolder);
    else if (arguments.scene || arguments.headless)
        Provide<Files, MemoryFiles>();
    else
        Provide<Files, DiskFiles>(DiskFiles::DefaultFolder());
}

} // namespace

Program::Program(Arguments given)
    : arguments(std::move(given)), engine(arguments.seed.value_or(SystemTime::Entropy())) {
    if (!arguments.headless)
        The<Clock>().FollowSystem();
    else if (!arguments.seed)
        The<Clock>().SetUtc(SystemTime::UtcNow());
    ProvideFiles(arguments);
    arguments.headless ? ProvideRecordingServices() : ProvideDesktopServices();
    The<Display>().size = {arguments.width, arguments.height};
    ProvideNullDevices();
    if (!arguments.headless)
        Provide<Audio, SoundCard>();
}

void Program::Run() {
    The<Scene>().Load(arguments.scene.value_or(startScene));
    lastFrameAt = SystemTime::SteadySeconds();
    do
        The<Loop>().Frame(SecondsOfNextFrame());
    while (!The<Loop>().Quitting() && !TimeIsUp());
}

// Unscaled, so that a paused game ends too.
bool Program::TimeIsUp() const {
    if (arguments.seconds)
        return The<Clock>().Reached(Clock::Kind::Unscaled, *arguments.seconds);
    return arguments.shot && arguments.headless;
}

double Program::SecondsOfNextFrame() {
    if (arguments.headless)
        return fixedStep;
    const double before = std::exchange(lastFrameAt, SystemTime::SteadySeconds());
    return lastFrameAt - before;
}
