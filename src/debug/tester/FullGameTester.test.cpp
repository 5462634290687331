/*
 * Tests the tester from outside: each scenario is written as JSON, run by a real FullGameTester in
 * a game without a window, and judged by the number of presses, the logged errors and whether the
 * loop quits. The test feeds screens by logging them, and the button answers each press with a
 * screen of its own. The last case drives ScreenshotFolder directly, with an off-screen window.
 */
#include "debug/tester/StepPlayer.h"
#include "engine/Devices.h"
#include "engine/Display.h"
#include "foundation/log/Log.h"
#include "foundation/ui/elements/UIElementsPool.h"
#include "testing/HeadlessGame.h"
#include "testing/TemporaryFolder.h"

#include <doctest/doctest.h>

#include <fstream>

namespace {

/// A tester that plays those steps on one button, which logs the screen "pressed" at once.
class TesterOnAButton : public HeadlessGame {
public:
    int presses = 0;

    explicit TesterOnAButton(const std::string& steps, const std::string& session = "run") {
        // The steps go in front of a closing FinishTest step, so they must not be empty, or the
        // list would begin with a comma.
        Data("tables/tester-scenarios.json", R"({"Scenario2": [)" + steps + R"(, {"kind": "FinishTest"}]})");
        Build(R"({"FullGameTester": {"useTest": "t", "TestlList": [{"name": "t", "nameSession": ")" +
              session + "\"}]}}");
        Build(R"({"Button": {}, "ButtonInfo": {"tag": "go"}})")->Get<Button>()->onClick.Add(*this, [this] {
            ++presses;
            Log::ShowScreen("pressed");
        });
    }

    // The frames before let the tester reach its wait, and those after let it take the screen and
    // press, which happens a frame later.
    void Shows(const std::string& screen) {
        Frames(2);
        Log::ShowScreen(screen);
        Frames(3);
    }
    bool Ends() {
        return Until([] { return The<Loop>().Quitting(); }, 3);
    }
};

constexpr auto pressAtOpening = R"({"event": "opened", "element": "go", "timeout": 2})";

} // namespace

TEST_CASE("a step whose screen never comes fails the run, and no later step is played") {
    TesterOnAButton game(std::string(pressAtOpening) + R"(, {"element": "go"})");
    game.Shows("another");
    // Still within the timeout of 2 seconds, so the run must not have ended yet. The second step
    // waits for no screen and would press at once if it were reached.
    game.Seconds(1.8);
    CHECK_FALSE(The<Loop>().Quitting());
    CHECK(game.Ends());
    CHECK(TakeErrors("Timeout test opened go") == 1);
    CHECK(game.presses == 0);
}

TEST_CASE("a control that is not there fails the run") {
    TesterOnAButton game(R"({"element": "missing"})");
    CHECK(game.Ends());
    CHECK(TakeErrors("Element not found missing") == 1);
}

TEST_CASE("a step sees what the press before it caused at once, and nothing older") {
    TesterOnAButton game(std::string(pressAtOpening) +
                         R"(, {"event": "pressed", "element": "go", "timeout": 2},
                                                           {"event": "old", "element": "go", "timeout": 2})");
    // The first step drops "old" along with "opened". Its press logs "pressed", which the second
    // step finds waiting, and that makes two presses. The third step then waits in vain for "old".
    game.Shows("old");
    game.Shows("opened");
    CHECK(game.Ends());
    CHECK(game.presses == 2);
    CHECK(TakeErrors("Timeout test old go") == 1);
}

TEST_CASE("a repeating step presses after each of its screens until the last one comes") {
    // With 0 screens "closed" comes first and ends the step without a press. With 3 there is one
    // press for each "item" and none for "closed".
    for (const int screens : {0, 3}) {
        TesterOnAButton game(R"({"event": "item", "element": "go", "until": "closed", "timeout": 2})");
        for (int i = 0; i < screens; ++i)
            game.Shows("item");
        CHECK_FALSE(The<Loop>().Quitting());
        game.Shows("closed");
        CHECK(game.Ends());
        CHECK(game.presses == screens);
    }
}

TEST_CASE("a run whose name leads to another folder is refused") {
    // These fail for being empty, for the dots and for the slash.
    for (const char* name : {"", "..", "a/b"}) {
        TesterOnAButton game(R"({"element": "go"})", name);
        CHECK(game.Ends());
        CHECK(TakeErrors("no plain name") == 1);
        CHECK(game.presses == 0);
    }
}

TEST_CASE("a run replaces its own screenshots and leaves other files alone") {
    const TemporaryFolder folder;
    HeadlessGame game;
    // Prepare and Take touch no file unless the graphics draw, so this test needs a window.
    ProvideWindow({.offScreen = true});
    The<Display>().size = {90, 160};
    ScreenshotFolder screenshots(folder.Path(), "run");
    screenshots.Prepare();
    // Only the first has both the prefix "run_" and the ending ".png", so only it is deleted.
    for (const char* file : {"run_7_old.png", "run_notes.txt", "other_1_old.png"})
        std::ofstream(screenshots.Path() / file) << "earlier";
    screenshots.Prepare();
    screenshots.Take("lobby_opened");
    std::set<std::string> files;
    for (const auto& entry : std::filesystem::directory_iterator(screenshots.Path()))
        files.insert(entry.path().filename());
    CHECK(files == std::set<std::string>{"other_1_old.png", "run_1_lobby_opened.png", "run_notes.txt"});
}
