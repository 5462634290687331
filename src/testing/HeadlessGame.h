#pragma once

#include "engine/Engine.h"
#include "engine/core/Loop.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Templates.h"
#include "platform/storage/MemoryFiles.h"
#include "testing/LoggedErrors.h"

/// The whole game without a window, stepped by the test. It is `Tracked`, so it can own the test's handlers.
class HeadlessGame : public Tracked {
public:
    /// Real seconds a frame.
    double step = 1.0 / 60;

    /// The player's folder as it has been written so far.
    const std::shared_ptr<MemoryFiles::Disk> disk = std::make_shared<MemoryFiles::Disk>();

    explicit HeadlessGame(uint64_t seed = 1);

    /// Ends the engine and starts an empty one with the next seed, on the same files, calendar and `Data`.
    void Restart(const std::function<void()>& whileOff = {});

    void Frames(int count = 1);
    /// Runs the frames of that many real seconds.
    void Seconds(double seconds);
    /// Runs frames until the condition holds, and answers whether it came to that in time.
    [[nodiscard]] bool Until(const std::function<bool()>& condition, double atMostSeconds = 10);

    Ref<Node> Spawn(const std::string& templateName, const Ref<Node>& parent = {});
    /// Puts up a template that the test spells out itself, under the name it has there.
    Ref<Node> Build(const std::string& json, const Ref<Node>& parent = {});
    /// Lays a file over `data/`.
    void Data(const std::string& path, std::string text);

private:
    void Start(const Clock& before);

    uint64_t seed;
    std::map<std::string, std::string> overlay;
    std::optional<Engine> engine;
};
