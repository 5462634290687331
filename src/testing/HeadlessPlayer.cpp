#include "testing/HeadlessGame.h"

#include "engine/input/Input.h"
#include "engine/input/PressScript.h"
#include "engine/input/ScriptedFinger.h"
#include "engine/overlay/Overlay.h"

void HeadlessGame::FingerDown(Spot spot) {
    ScriptedFinger::Down(spot.pixel);
    Frames();
}

void HeadlessGame::FingerTo(Spot spot, double seconds) {
    const Vec2 from = The<Input>().PointerPosition();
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
    FingerDown(spot);
    FingerUp();
}

void HeadlessGame::Drag(Spot from, Spot to, double seconds) {
    FingerDown(from);
    FingerTo(to, seconds);
    FingerUp();
}

bool HeadlessGame::CanPress(const std::string& caption) const {
    const auto* debug = TheIfAny<Overlay>();
    return ScriptedFinger::Find(caption) || (debug && debug->CanPress(caption));
}

void HeadlessGame::Press(const std::string& caption, double atMostSeconds) {
    const auto script = Make<PressScript>(std::vector{caption});
    if (!Until([&] { return script->Remaining().empty() && The<Input>().IsIdle(); }, atMostSeconds))
        throw std::runtime_error("\"" + caption + "\" could not be pressed");
}

void HeadlessGame::Type(const std::string& text) {
    The<Input>().Feed({.kind = InputEvent::Kind::Text, .text = text});
    Frames();
}

void HeadlessGame::Key(KeyCode key) {
    for (const auto kind : {InputEvent::Kind::KeyDown, InputEvent::Kind::KeyUp}) {
        The<Input>().Feed({.kind = kind, .key = key});
        Frames();
    }
}

Spot::Spot(Node& node) : pixel(ScriptedFinger::PixelOf(node)) {}
