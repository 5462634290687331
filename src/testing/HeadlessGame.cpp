/*
 * Holds an engine from start to restart and passes its time in frames that the test asks for. The
 * constructor and `Restart` both end in `Start`, which gives a fresh engine the same calendar,
 * overlay and disk. `Frames` steps the loop, and the waiting methods are built on it.
 */
#include "testing/HeadlessGame.h"

#include "engine/Devices.h"
#include "engine/MachineServices.h"
#include "engine/data/DataFolder.h"
#include "engine/render/Presenter.h"
#include "engine/scene/TemplateReader.h"
#include "platform/window/NullWindow.h"

HeadlessGame::HeadlessGame(uint64_t seed) : seed(seed) {
    Start(Clock());
}

void HeadlessGame::Restart(const std::function<void()>& whileOff) {
    // The copy outlives the engine and is put back, so that `whileOff` finds the old calendar and
    // can change it before `Start` takes it over.
    const Clock before = The<Clock>();
    engine.reset();
    The<Clock>() = before;
    if (whileOff)
        whileOff();
    ++seed;
    Start(The<Clock>());
}

void HeadlessGame::Start(Clock before) {
    engine.emplace(seed);
    The<Clock>().utcOffset = before.utcOffset;
    The<Clock>().SetUtc(before.UtcNow());
    // The new engine knows nothing of earlier `Data` calls, so they are laid over its files again.
    for (const auto& [path, text] : overlay)
        The<DataFolder>().Put(path, text);
    Provide<Files, MemoryFiles>(disk);
    ProvideRecordingServices();
    ProvideNullDevices();
    The<Clock>().longestStep = INFINITY;
}

void HeadlessGame::Frames(int count) {
    while (count-- > 0)
        The<Loop>().Frame(step);
}

void HeadlessGame::Seconds(double seconds) {
    // The small deduction keeps a rounding error from costing a frame: 30.00001 steps give 30
    // frames, while 5.1 still give 6.
    Frames(Math::CeilToInt(seconds / step - 1e-4));
}

bool HeadlessGame::Until(const std::function<bool()>& condition, double atMostSeconds) {
    // The condition is asked before the first frame and again after the last, so one that already
    // holds costs no time.
    for (double passed = 0; !condition(); passed += step) {
        if (passed >= atMostSeconds)
            return false;
        Frames();
    }
    return true;
}

void HeadlessGame::LookAway(double seconds) {
    if (!TheIfAny<Presenter>())
        The<Presenter>().Start();
    The<NullWindow>().events.push_back({.kind = InputEvent::Kind::Minimized});
    Frames();
    // The whole absence is one long frame, after the frame that takes in the event.
    The<Loop>().Frame(seconds);
    The<NullWindow>().events.push_back({.kind = InputEvent::Kind::Restored});
    Frames();
}

Ref<Node> HeadlessGame::Spawn(const std::string& templateName, const Ref<Node>& parent) {
    return Instantiate(templateName, parent);
}

Ref<Node> HeadlessGame::Build(const std::string& json, const Ref<Node>& parent) {
    Data("templates/Built.json", json);
    const auto node = TemplateReader::Read("templates/Built.json").Release();
    node->SetParent(parent, Keep::Local);
    return node;
}

void HeadlessGame::Data(const std::string& path, std::string text) {
    overlay[path] = text;
    The<DataFolder>().Put(path, std::move(text));
}
