/*
 * Feeds key events to a headless game and checks which commands the shortcuts hand to a receiver.
 * The receiver collects one letter for each command, so the text shows both how often and in what
 * order they fired.
 */
#include "app/spare/InputManager.h"

#include "engine/input/Input.h"
#include "testing/HeadlessGame.h"

using namespace InputSystem;

namespace {

struct Letter : ICommand {
    char letter;
    Letter(char letter) : letter(letter) {}
};

struct Typist : Tracked, IReceiver {
    std::string typed;
    // The cast holds because this manager creates only `Letter` commands.
    void SetCommand(const ICommand& command) override { typed += static_cast<const Letter&>(command).letter; }
};

} // namespace

TEST_CASE("shortcuts fire once a press or in every frame, and only with their modifiers") {
    HeadlessGame game;
    Typist typist;
    InputManager<Typist, Letter> shortcuts(typist);
    shortcuts.AddKey({.toggle = false, .keyCodes = KeyCode::S, .leftCtrl = true}, 's');
    shortcuts.AddKey({.keyCodes = KeyCode::W}, 'w');
    shortcuts.AddKey({.leftShift = true, .leftAlt = true}, '^');
    // With neither key nor modifier it can never fire, so no '?' may turn up.
    shortcuts.AddKey({}, '?');

    const auto holdForThreeFrames = [&](std::vector<KeyCode> keys) {
        for (const auto key : keys)
            The<Input>().Feed({.kind = InputEvent::Kind::KeyDown, .key = key});
        for (int frame = 0; frame < 3; ++frame) {
            game.Frames();
            shortcuts.ProcessKeys();
        }
        for (const auto key : keys)
            The<Input>().Feed({.kind = InputEvent::Kind::KeyUp, .key = key});
        // Lets the releases take effect without processing shortcuts, so that the next run starts
        // with no keys held.
        game.Frames(3);
        return std::exchange(typist.typed, {});
    };

    CHECK(holdForThreeFrames({KeyCode::S}) == "");
    CHECK(holdForThreeFrames({KeyCode::LeftControl, KeyCode::S}) == "s");
    CHECK(holdForThreeFrames({KeyCode::LeftShift}) == "^^^");
    // The first frame gives "sw" in the order of adding, and the next two give "w" each, as only W
    // repeats.
    CHECK(holdForThreeFrames({KeyCode::LeftControl, KeyCode::W, KeyCode::S}) == "swww");
}
