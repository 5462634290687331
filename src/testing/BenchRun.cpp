#include "testing/BenchRun.h"

#include "engine/core/Strings.h"
#include "platform/Console.h"
#include "testing/HeadlessGame.h"

#include <atomic>
#include <mutex>

std::string BenchRun::Faults() const {
    constexpr double secondsForLateErrors = 0.5;
    std::mutex mutex;
    std::string heard;
    std::atomic<size_t> found = 0;
    const Console::Listener listener([&](const Console::Entry& entry) {
        const std::lock_guard lock(mutex);
        heard += "\n  " + entry.text;
        if (found < lines.size() && Strings::Contains(entry.text, lines[found]))
            ++found;
    });
    const auto fault = [&](const std::string& what) {
        const std::lock_guard lock(mutex);
        return fmt::format("{}: {}\nThe console got:{}", scene, what, heard);
    };

    HeadlessGame game;
    game.step = 1.0 / 30;
    try {
        The<Scene>().Load(scene);
        for (const auto& [caption, seconds] : steps)
            caption.empty() ? game.Seconds(seconds) : game.Press(caption);
    } catch (const std::exception& error) {
        return fault(error.what());
    }
    if (!game.Until([&] { return found == lines.size(); }, atMostSeconds))
        return fault(fmt::format("no line \"{}\" came.", lines[found]));
    game.Seconds(secondsForLateErrors);
    return "";
}
