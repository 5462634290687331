/*
 * Takes the program from its command line to its exit code: 2 for unusable arguments, 1 if a
 * failure was logged, otherwise 0. Between these it prints the usage, checks the data or launches
 * the game.
 */
#include "engine/Devices.h"
#include "engine/MachineServices.h"
#include "engine/core/Globals.h"
#include "engine/data/DataCheck.h"
#include "engine/scene/TemplateReader.h"
#include "platform/Console.h"
#include "platform/storage/MemoryFiles.h"
#include "program/Program.h"

#include <atomic>

namespace {

void Check(const std::optional<std::string>& scene) {
    const Engine engine(1);
    Provide<Files, MemoryFiles>();
    ProvideRecordingServices();
    ProvideNullDevices();
    if (scene)
        TemplateReader::Read("scenes/" + *scene + ".json");
    const auto faults = CheckData();
    // Faults need no return value, since logging them is what turns the exit code to 1.
    for (const auto& fault : faults)
        Console::Error("{}", fault);
    if (faults.empty())
        fmt::print("The data is in order.\n");
}

} // namespace

int main(int count, char** words) {
    // So that long runs can be watched through a pipe.
    std::setvbuf(stdout, nullptr, _IOLBF, BUFSIZ);
    Arguments arguments;
    try {
        arguments = Arguments::Parse(std::vector<std::string>(words + 1, words + count));
    } catch (const std::invalid_argument& error) {
        fmt::print(stderr, "{}\n\n{}", error.what(), Arguments::usage);
        return 2;
    }

    // Declared outside the `try`, so the error logged in its handler counts as well. It is atomic
    // so that an entry from another thread can set it.
    std::atomic<bool> failed = false;
    const Console::Listener listener([&](const Console::Entry& entry) {
        if (entry.IsFailure())
            failed = true;
    });
    try {
        if (arguments.help)
            fmt::print("{}", Arguments::usage);
        else if (arguments.check)
            Check(arguments.scene);
        else
            Program::Launch(arguments);
    } catch (const std::exception& error) {
        Console::Error("{}", error.what());
    }
    return failed ? 1 : 0;
}
