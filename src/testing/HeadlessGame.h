#pragma once

#include "engine/Engine.h"
#include "engine/core/Loop.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Templates.h"
#include "platform/storage/MemoryFiles.h"
#include "platform/window/InputEvent.h"
#include "testing/LoggedErrors.h"

/// A pixel, or where a node of the interface or of the world is seen.
struct Spot {
    Vec2 pixel;

    Spot(float x, float y) : pixel(x, y) {}
    Spot(Vec2 pixel) : pixel(pixel) {}
    Spot(Node& node);
    Spot(const Ref<Node>& node) : Spot(*node) {}
};

/// The whole game without a window, stepped by the test. It is `Tracked`, so it can own the test's handlers.
class HeadlessGame : public Tracked {
public:
    /// Real seconds a frame.
    double step = 1.0 / 60;

    /// The player's folder as it has been written so far.
    const std::shared_ptr<MemoryFiles::Disk> disk = std::make_shared<MemoryFiles::Disk>();

    explicit HeadlessGame(uint64_t seed = 1);

    /// Ends the engine and starts an empty one with the next seed, on the same files, calendar and `Data`.
    /// `whileOff` may change the files and set the calendar.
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

    /// Minimises the window for that long.
    void LookAway(double seconds);

    // What a player does. Each goes through the real input, and runs the frames that it takes.
    void FingerDown(Spot spot);
    void FingerTo(Spot spot, double seconds = 0);
    void FingerUp();
    void Click(Spot spot);
    void Drag(Spot from, Spot to, double seconds = 0.3);
    /// Waits until a control with that text or node name ("Buy#2": the second) can be reached, and clicks it.
    /// Throws when it does not come to that.
    void Press(const std::string& caption, double atMostSeconds = 10);
    bool CanPress(const std::string& caption) const;
    void Type(const std::string& text);
    void Key(KeyCode key);

    /// For a game that does not get on: throws, and adds what could be pressed and what is waited for.
    [[noreturn]] static void GiveUp(const std::string& why);

private:
    void Start(Clock before);

    uint64_t seed;
    std::map<std::string, std::string> overlay;
    std::optional<Engine> engine;
};
