/*
 * Tests the debug consoles without a window, by pressing keys and buttons and reading what they
 * show. The watch is tested first as a plain store and then through its menu. The log console is
 * fed entries while open, closed and disabled, to tell apart what it counts and what it keeps. Two
 * short cases cover drawing on the overlay and the parsing of numbers.
 */
#include <doctest/doctest.h>

#include "debug/console/ConsoleForWatch.h"
#include "debug/console/DebugDraw.h"
#include "debug/console/GameConsoleWithScrollView.h"
#include "debug/console/Watch.h"
#include "testing/HeadlessGame.h"

#include <thread>

namespace {

using Names = std::vector<std::string>;
using ValueWatch = Helpers::Watcher::Watch;

struct Gull : Tracked {};

} // namespace

TEST_CASE_FIXTURE(HeadlessGame, "the watch numbers its objects, and keeps the values of ended ones") {
    auto& watch = The<ValueWatch>();
    int changes = 0;
    watch.onChanged.Add(*this, [&] { ++changes; });
    std::optional<Gull> gull(std::in_place);
    // Ignored, as the watch is not enabled yet; the Remove below then finds an unknown object and
    // raises nothing either.
    watch.Add(*gull, "height", "0");
    watch.enable = true;
    watch.Remove(*gull, "height");
    CHECK(watch.ViewEntity().empty());
    CHECK(watch.ViewInstance("Gull") == Names{""});
    CHECK(changes == 0);

    watch.Add(*gull, "height", "1");
    watch.Add(*gull, "height", "2");
    // Builds a new gull in the same storage, so the address stays and only the object differs. The
    // next Remove must not touch the old one's values.
    gull.emplace();
    watch.Remove(*gull, "height");
    watch.Add(*gull, "height", "3");
    watch.Remove(*gull, "height");
    // Two values for the first gull, then one added and one removed for the second; the Remove in
    // between does not count.
    CHECK(changes == 4);
    CHECK(watch.ViewInstance("Gull") == Names{"1", "2"});
    CHECK(watch.View("Gull", "1")["height"] == "2");
    CHECK(watch.View("Gull", "2").empty());
    CHECK(watch.View("Crab", "1").empty());
}

TEST_CASE_FIXTURE(HeadlessGame,
                  "the watch console can be clicked through while a value changes in every frame") {
    The<Scene>().Load("TestConsoles");
    const auto text = The<Scene>().Get<Helpers::Watcher::ConsoleForWatch>()->text;
    Press("TestConsoles");
    Press("2");
    Frames();
    // Lines stand in the order in which the keys were first added, not by the alphabet.
    CHECK(text->Text() == fmt::format("seconds : 0\nframe : {}\n", The<Clock>().Frame()));

    Key(KeyCode::O);
    CHECK_FALSE(text->IsLive());
    Key(KeyCode::O);
    CHECK(text->IsLive());

    Key(KeyCode::P);
    CHECK_FALSE(text->IsLive());
    CHECK(Until([&] { return CanPress("TestConsoles"); }, 1));
    Gull gull;
    The<ValueWatch>().Add(gull, "height", "1");
    CHECK(Until([&] { return CanPress("Gull"); }, 1));
    // Hiding has to take the menu's buttons away too, not just the values.
    Key(KeyCode::O);
    CHECK_FALSE(CanPress("Gull"));
}

TEST_CASE_FIXTURE(HeadlessGame, "the log console counts errors always, and keeps texts while it is open") {
    const auto console = GameConsoleWithScrollView::Create();
    CHECK(GameConsoleWithScrollView::I() == console);
    Console::Write({Console::Level::Error, "unseen", "here"});

    Key(KeyCode::BackQuote);
    // Written from another thread, because the log may be used from anywhere and the console must
    // take that.
    std::thread([] { Console::Write({Console::Level::Info, "Å", "there"}); }).join();
    Console::Write({Console::Level::Exception, "seen", "here"});
    Frames();
    // 9 characters for the heading line, 2 for Å and its line end, and 5 each for the other two.
    // In bytes it would be 22, as Å takes two.
    CHECK(The<Overlay>().Widgets().front().text == "[errors 2] length: 21");
    CHECK(The<Overlay>().Widgets().back().text == "CONSOLE:\nÅ\nseen\nhere\n");

    Key(KeyCode::BackQuote);
    CHECK(The<Overlay>().Widgets().empty());
    console->show_stack = true;
    Console::Write({Console::Level::Info, "text", "trace"});
    console->SetEnabled(false);
    Console::Write({Console::Level::Error, "unheard", "nowhere"});
    // While the console is closed, show_stack keeps the trace but not the text before it.
    CHECK(console->Text().ends_with("here\ntrace\n"));
    CHECK(console->ErrorCount() == 2);
    // The traces "here", "here" and "nowhere" all contain the word, so this finds one error more
    // than the console, which was disabled for the last.
    CHECK(TakeErrors("here") == 3);
}

TEST_CASE_FIXTURE(HeadlessGame, "what is drawn from DebugDraw is on the overlay") {
    Node::Create("Draw")->Add<DebugDraw>()->onDraw.Add(*this, [] { The<Overlay>().Label("drawn"); });
    Frames(2);
    CHECK(The<Overlay>().Widgets().at(0).text == "drawn");
}

TEST_CASE_FIXTURE(HeadlessGame, "a comma makes no number, unless it is taken for the point first") {
    std::string log;
    const Console::Listener listener([&](const Console::Entry& entry) { log += entry.text + "|"; });
    The<Scene>().Load("TestConvertFloat");
    Frames();
    // The first four are parsed as they stand, where "1,1" fails and logs 0; the last two have had
    // their comma replaced.
    CHECK(log == "True 0.01|True 0.0001|True 0|False 0|True 0.0001|True 1.1|");
}
