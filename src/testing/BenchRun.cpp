/*
 * Plays a list of steps on a scene in a headless game and returns what went wrong, or an empty
 * text if nothing did. The Expect functions make steps that hold a condition and the words to
 * report it with; other steps press a caption or let time pass. Faults takes them in order while a
 * listener gathers the console, and then waits for the expected lines.
 */
#include "testing/BenchRun.h"

#include "engine/core/Find.h"
#include "engine/core/Strings.h"
#include "engine/input/ScriptedFinger.h"
#include "engine/paint/Label.h"
#include "engine/scene/Scene.h"
#include "platform/Console.h"
#include "testing/HeadlessGame.h"

#include <atomic>
#include <fmt/ranges.h>
#include <mutex>

namespace {

std::vector<std::string> LabelTexts() {
    std::vector<std::string> texts;
    for (const auto& label : The<Scene>().GetAll<Label>())
        texts.push_back(label->Text());
    return texts;
}

} // namespace

BenchRun::Step Expect::Shows(const std::string& text) {
    // The text is captured by copy, because the condition runs when the caller's string may be
    // gone.
    return {"a label reads " + text, [text] { return Holds(LabelTexts(), text); }};
}

BenchRun::Step Expect::Hides(const std::string& text) {
    return {"no label reads " + text, [text] { return !Holds(LabelTexts(), text); }};
}

BenchRun::Step Expect::Has(const std::string& node) {
    return {node + " is there", [node] { return static_cast<bool>(The<Scene>().Find(node)); }};
}

BenchRun::Step Expect::Lacks(const std::string& node) {
    return {node + " is gone", [node] { return !The<Scene>().Find(node); }};
}

BenchRun::Step Expect::Offers(const std::string& caption) {
    return {caption + " can be pressed", [caption] { return ScriptedFinger::CanPress(caption); }};
}

BenchRun::Step Expect::Withholds(const std::string& caption) {
    return {caption + " cannot be pressed", [caption] { return !ScriptedFinger::CanPress(caption); }};
}

// The lock and the atomic counter allow for console entries that come from another thread while
// this one waits on the counter.
std::string BenchRun::Faults() const {
    constexpr double secondsForLateErrors = 0.5;
    std::mutex mutex;
    std::string heard;
    std::atomic<size_t> found = 0;
    const Console::Listener listener([&](const Console::Entry& entry) {
        const std::lock_guard lock(mutex);
        heard += "\n  " + entry.text;
        // Only the next expected line is looked for, so the lines have to come in their order, and
        // one entry can tick off no more than one of them.
        if (found < lines.size() && Strings::Contains(entry.text, lines[found]))
            ++found;
    });
    // Takes the lock itself, so it must not be called while the lock is held: std::mutex cannot be
    // locked twice by one thread.
    const auto fault = [&](const std::string& what) {
        const std::lock_guard lock(mutex);
        return fmt::format("{}: {}\nThe console got:{}", scene, what, heard);
    };

    // Made after the listener, so that what the console gets while the game is being built is
    // heard too.
    HeadlessGame game;
    game.step = 1.0 / 30;
    try {
        The<Scene>().Load(scene);
        for (const auto& [caption, seconds, condition] : steps)
            if (!condition)
                caption.empty() ? game.Seconds(seconds) : game.Press(caption);
            else if (!game.Until(condition, atMostSeconds))
                return fault(fmt::format("it never came true that {}. The labels read: {}", caption,
                                         fmt::join(LabelTexts(), " | ")));
    } catch (const std::exception& error) {
        return fault(error.what());
    }
    if (!game.Until([&] { return found == lines.size(); }, atMostSeconds))
        return fault(fmt::format("no line \"{}\" came.", lines[found]));
    game.Seconds(secondsForLateErrors);
    return "";
}
