/*
 * Checks how screens close, nest, end and stack, together with the engine services they lean on:
 * requests, heights, frame order and the watchdog. The fixture gives each case a canvas and an
 * `Usher`, whose routines write what they were told into a log. Time moves only through `Seconds`
 * and `Frames`, so a result is read after enough of them have passed.
 */
#include "foundation/ui/Screen.h"

#include "engine/input/Picking.h"
#include "engine/input/Watchdog.h"
#include "engine/ui/Height.h"
#include "foundation/net/Request.h"
#include "screens/forms/SimpleFormYesNoRender.h"
#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>

namespace {

struct Usher : Tracked {
    std::string log;

    // The wait yields a value for the clip's report and nothing for a destroyed screen, which
    // tells the two endings apart.
    Routine SeeOut(Ref<Screen> screen) { log += co_await screen->Closed() ? "closed" : "gone"; }
    Routine Ask(Request<int> request) {
        std::string why;
        // `why` is filled on failure, when there is no answer to log.
        const auto answer = co_await request.Answer(&why);
        log += answer ? std::to_string(*answer) : why;
    }
};

/// Notes where it stands whenever a picture could be drawn.
struct Follower : Component {
    std::string log;

    void Start() override {
        log += "start ";
        The<Loop>().On(Phase::Draw).Add(*this, [this] { log += "draw "; });
    }
    void LateUpdate() override { log += "late "; }
};

struct Windows : HeadlessGame {
    Ref<Node> canvas = Build(R"({ "name": "Canvas", "Canvas": {} })");
    Owned<Usher> usher = Make<Usher>();

    Owned<Screen> Window() { return Make<Screen>(The<Templates>().Get("ui/Window"), "Canvas"); }
};

} // namespace

TEST_CASE_FIXTURE(Windows, "a wait for a closing ends with the clip's report, or with the screen") {
    const auto window = Window();
    Launch(usher->SeeOut(window));
    Seconds(1);
    CHECK(usher->log == "");
    window->Close();
    Seconds(1);
    CHECK(usher->log == "closed");

    // `Close` alone keeps the nodes, so the same window can be waited for once more.
    Launch(usher->SeeOut(window));
    // Lets the routine reach its wait before the window goes.
    Frames();
    window->Destroy();
    Frames();
    CHECK(usher->log == "closedgone");
}

TEST_CASE_FIXTURE(Windows, "a screen that is opened again while it closes stays") {
    const auto window = Window();
    window->CloseAndDestroy();
    // Opening cancels the timer of one second that would have destroyed the window, so the root is
    // still there after two.
    window->Open();
    Seconds(2);
    CHECK(window->Root());
    window->CloseAndDestroy();
    Seconds(2);
    CHECK_FALSE(window->Root());
}

TEST_CASE_FIXTURE(Windows, "a cross dismisses the innermost screen around it, which may choose to be kept") {
    struct Kept : Screen {
        using Screen::Screen;
        void Dismiss() override { Hide(); }
    };
    const auto page = Window();
    // Made after the page and inside it, so the panel takes over its own cross, while the page
    // keeps the other.
    const auto panel = Make<Kept>(The<Templates>().Get("ui/Window"), page->Root());
    const auto press = [](const Screen& screen) { screen.Root()->Find("Close")->Get<Button>()->Click(); };
    press(*panel);
    Seconds(1);
    // The second pair of brackets is needed because doctest cannot take apart an expression with
    // `&&`.
    CHECK((page->Root() && panel->Root() && !panel->Root()->ActiveSelf()));
    press(*page);
    Seconds(1);
    CHECK_FALSE(page->Root());
}

TEST_CASE_FIXTURE(Windows,
                  "a screen that is left to itself ends when it is closed or the canvas is cleared") {
    const auto closed = Screen::PutUp("ui/Window", "Canvas"), cleared = Screen::PutUp("ui/Window", "Canvas");
    // Once the close clip's time is over the root goes, the holding routine ends, and the
    // reference turns null.
    closed->Dismiss();
    Seconds(1);
    CHECK((!closed && cleared));
    Screen::DestroyLeft();
    // The routine that holds the screen needs a frame to notice that its root is gone.
    Frames(2);
    CHECK_FALSE(cleared);
    CHECK(canvas->ChildCount() == 0);

    // A missing canvas is no exception here: the result is null, with one error in the log.
    CHECK_FALSE(Screen::PutUp("ui/Window", "Attic"));
    CHECK(TakeErrors("Attic not found") == 1);
}

TEST_CASE_FIXTURE(Windows, "a routine gets the answer of a request, or its error") {
    Launch(usher->Ask(Request<int>::Ready(7)));
    Launch(usher->Ask(Request<int>::Failed("refused")));
    // Both routines need some frames before their answers arrive.
    Frames(4);
    CHECK(usher->log == "7refused");
}

TEST_CASE_FIXTURE(Windows, "heights decide what is on top, and the order of siblings only within one") {
    const auto sheet = [&](std::string height) {
        return Build(R"({ "at": "fill", "Button": {}, "Height": { "is": ")" + height + R"(" } })", canvas);
    };
    const auto first = sheet("window"), second = sheet("window"), tip = sheet("tip"), page = sheet("page");
    // The topmost comes first. Both windows lie above the tip and the page, though these were made
    // later, and of the two windows the later sibling is on top.
    CHECK(Picking::InterfaceAt({9, 9}) == std::vector{second, first, tip, page});
    // An index beyond the last child puts the sheet at the end. That lifts it over the other
    // window, but would not lift it over a greater height.
    first->SetSiblingIndex(50);
    Height::Set(page, Heights::loading);
    CHECK(Picking::InterfaceAt({9, 9}) == std::vector{page, first, second, tip});
}

TEST_CASE_FIXTURE(Windows, "a template that lacks what its screen needs is refused by name") {
    CHECK_THROWS_WITH(Build(R"({ "PauseBattleRenderSetiings": {} })"), doctest::Contains("needs \"pause\""));
    CHECK_THROWS_WITH(std::ignore = Make<SimpleFormYesNoRender>(The<Templates>().Get("ui/Window"), "Canvas"),
                      doctest::Contains("has no SimpleFormYesNoRenderSettings"));
    // The copy was already on the canvas when the settings were found missing, and it is taken
    // away as the exception leaves the constructor.
    CHECK(canvas->ChildCount() == 0);
}

TEST_CASE_FIXTURE(Windows, "what is made in a frame has started and followed before that frame is drawn") {
    Ref<Follower> follower;
    // The node is made by a timer within the frame, yet `Start` and `LateUpdate` both come before
    // that frame's drawing.
    Timer::InFrames(*this, 1, [&] { follower = Node::Create("Follower")->Add<Follower>(); });
    Frames();
    CHECK(follower->log == "start late draw ");
}

TEST_CASE_FIXTURE(Windows, "a run that is not fed ends, and names what could be pressed") {
    const auto window = Window();
    Watchdog watchdog(2);
    Seconds(1.5);
    watchdog.Feed("waiting for the chest");
    // Three seconds have passed in all, but only 1.5 since the feeding, which is under the limit
    // of two. One more second makes 2.5 and ends the run.
    Seconds(1.5);
    CHECK_FALSE(The<Loop>().Quitting());
    Seconds(1);
    CHECK(The<Loop>().Quitting());
    // The error quotes the last feeding and gives the path of the button within reach.
    CHECK(TakeErrors("\"waiting for the chest\". In reach: Canvas/Window(Clone)/Close") == 1);
}
