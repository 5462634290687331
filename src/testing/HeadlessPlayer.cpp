/*
 * Turns what a player does into input for the engine, and runs the frames in which the game takes
 * it in. Single finger moves, text and keys are put in directly. Clicks, drags and presses are
 * scripts that last several frames, and `PlayToEnd` runs them until they finish or throws.
 */
#include "testing/HeadlessGame.h"

#include "engine/input/Input.h"
#include "engine/input/ScriptedFinger.h"
#include "engine/input/Watchdog.h"

namespace {

void PlayToEnd(HeadlessGame& game, Routine script, const std::string& what, double atMostSeconds = 10) {
    const auto task = Make<RoutineTask>(std::move(script), false);
    task->StartNow();
    if (!game.Until([&] { return task->Finished(); }, atMostSeconds))
        HeadlessGame::GiveUp(what + " did not come to its end");
}

} // namespace

void HeadlessGame::GiveUp(const std::string& why) {
    throw std::runtime_error(why + ". " + DescribeStall());
}

void HeadlessGame::FingerDown(Spot spot) {
    ScriptedFinger::Down(spot.pixel);
    Frames();
}

void HeadlessGame::FingerTo(Spot spot, double seconds) {
    const Vec2 from = The<Input>().PointerPosition();
    // At least one move is made, even for 0 seconds. With 0.3 seconds and a step of 0.1 there are
    // three, at 1/3, 2/3 and exactly on the spot.
    const int frames = std::max(1, Math::RoundToInt(seconds / step));
    for (int frame = 1; frame <= frames; ++frame) {
        ScriptedFinger::MoveTo(glm::mix(from, spot.pixel, static_cast<float>(frame) / frames));
        Frames();
    }
}

void HeadlessGame::FingerUp() {
    ScriptedFinger::Up(The<Input>().PointerPosition());
    Frames(2);
}

void HeadlessGame::Click(Spot spot) {
    PlayToEnd(*this, ScriptedFinger::Click(spot.pixel), "the click");
}

void HeadlessGame::Drag(Spot from, Spot to, double seconds) {
    // The limit grows with the drag, so a slow one of 15 seconds gets 25.
    PlayToEnd(*this, ScriptedFinger::Drag(from.pixel, to.pixel, seconds), "the drag", seconds + 10);
}

bool HeadlessGame::CanPress(const std::string& caption) const {
    return ScriptedFinger::CanPress(caption);
}

void HeadlessGame::Press(const std::string& caption, double atMostSeconds) {
    Frames(); // what was just put up has started then
    PlayToEnd(*this, ScriptedFinger::Press(caption), "pressing \"" + caption + "\"", atMostSeconds);
}

void HeadlessGame::Type(const std::string& text) {
    The<Input>().Feed({.kind = InputEvent::Kind::Text, .text = text});
    Frames();
}

void HeadlessGame::Key(KeyCode key) {
    // Down and up each get a frame of their own, so the key is held across a frame.
    for (const auto kind : {InputEvent::Kind::KeyDown, InputEvent::Kind::KeyUp}) {
        The<Input>().Feed({.kind = kind, .key = key});
        Frames();
    }
}

// The pixel is worked out once, here; a node that moves afterwards is not followed.
Spot::Spot(Node& node) : pixel(ScriptedFinger::PixelOf(node)) {}
