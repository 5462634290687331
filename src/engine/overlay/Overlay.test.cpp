/*
 * Runs one panel through the overlay, first with presses by caption and no picture, then drawn off
 * screen with pointer events put into a window. The panel logs what it is told, so the order of
 * the answers can be checked too.
 */
#include "engine/Devices.h"
#include "engine/Display.h"
#include "engine/input/PointerRouter.h"
#include "engine/overlay/DebugPanel.h"
#include "engine/render/Presenter.h"
#include "engine/render/Renderer.h"
#include "engine/scene/Node.h"
#include "platform/window/NullWindow.h"
#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>

namespace {

class Bench : public DebugPanel {
public:
    std::string log;
    bool loud = false;

    void Start() override { log = "started "; }
    void OnOverlay(Overlay& overlay) override {
        // Holds the overlay to its rule that a panel is not asked before its Start has run.
        CHECK(log.starts_with("started"));
        if (overlay.Button("Fire", {200, 100}))
            log += "left ";
        if (overlay.Button("Fire"))
            log += "right ";
        overlay.Toggle("Loud", loud);
        overlay.Label("Shots: 3, выстрелы");
        overlay.Gap(30);
        overlay.TextArea(log);
        overlay.LabelAt({300, 570}, "Console");
        overlay.ScrollView({300, 600}, {400, 400}, [&] {
            if (overlay.Button("Leave"))
                GetNode().Destroy();
            overlay.TextArea(std::string(900, 'x') + "\nend");
        });
    }
};

} // namespace

TEST_CASE("without a picture the overlay's buttons are pressed by their caption") {
    HeadlessGame game;
    const auto bench = Node::Create("Bench")->Add<Bench>();
    for (const char* caption : {"Fire#2", "Fire", "Loud"})
        game.Press(caption);
    game.Frames(3);
    // Right comes first because Fire#2 names the second button; the plain caption takes the first.
    CHECK(bench->log == "started right left ");
    CHECK(bench->loud);
    CHECK(game.CanPress("Leave"));
    // Fire#3 is past the two there are, numbers start at 1, and a label like Console cannot be
    // pressed.
    for (const char* absent : {"Water", "Fire#3", "Fire#0", "Console"})
        CHECK(!game.CanPress(absent));

    bench->SetEnabled(false);
    game.Frames();
    CHECK(!game.CanPress("Leave"));
    bench->SetEnabled(true);
    game.Press("Leave");
    CHECK(!bench);
    CHECK(The<Overlay>().Widgets().empty());
}

TEST_CASE("the overlay is drawn, and keeps the taps that land on it") {
    HeadlessGame game;
    ProvideWindow({.offScreen = true});
    The<Display>().size = {540, 960};
    const auto bench = Node::Create("Bench")->Add<Bench>();
    const Pixels bare = The<Renderer>().Shot();
    game.Frames(5);
    const Pixels shown = The<Renderer>().Shot();
    // With 540 pixels for 720 units, 20, 20 falls at about 27, 27 on the first button, and 500 at
    // 667, right of the column.
    CHECK(shown.At(20, 20)[2] != bare.At(20, 20)[2]);
    CHECK(shown.At(500, 20)[2] == bare.At(500, 20)[2]);

    int seenByGame = 0;
    The<PointerRouter>().onAnyDown.Add(game, [&](const auto&) { ++seenByGame; });
    auto& window = Provide<Window, NullWindow>(glm::ivec2(540, 960));
    The<Presenter>().Start();
    for (const Vec2 pixel : {Vec2(500, 20), Vec2(20, 100)}) {
        window.events = {{InputEvent::Kind::PointerDown, pixel}, {InputEvent::Kind::PointerUp, pixel}};
        // Press and release reach the library in separate frames, and the panel hears of the click
        // in the one after.
        game.Frames(5);
    }
    // Only the tap beside the column got through; 20, 100 is about 27, 133 in units, on the second
    // Fire.
    CHECK(seenByGame == 1);
    CHECK(bench->log == "started right ");

    // A script plays the same whether or not the overlay is drawn.
    game.Click({20, 100});
    CHECK(seenByGame == 2);
}
