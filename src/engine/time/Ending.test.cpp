/*
 * Checks what happens when an object ends while others still wait for it, listen to it or hold
 * parts of it. `Asking` provides a dialog, whose events and routine are waited for, and an asker,
 * whose log shows which code went on. The tests end one side, let frames pass, and then look at
 * the log, the scene or a census for anything left over.
 */
#include "engine/Census.h"
#include "engine/time/Next.h"
#include "engine/tweens/Tween.h"
#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>

namespace {

struct Dialog : Tracked {
    Event<> onYes;
    Event<int, const std::string&> onChoice;

    Routine WaitYes() { co_await Next(onYes); }
};

struct Asker : Tracked {
    std::string log;

    Routine HearChoice(Ref<Dialog> dialog) {
        // The answer is empty where the dialog went away, so the log tells "gone" from a choice.
        // The test passes over numbers below 1.
        const auto choice =
            co_await Next(dialog->onChoice, [](int number, const auto&) { return number > 0; });
        log += choice ? std::get<std::string>(*choice) : "gone";
    }
    Routine ActAfter(Routine asking) {
        co_await asking;
        log += "act";
    }
    Routine ActAfterTask(Ref<RoutineTask> asking) {
        co_await asking->WaitFinished();
        log += "act";
    }
};

struct Asking : HeadlessGame {
    Owned<Dialog> dialog = Make<Dialog>();
    Owned<Asker> asker = Make<Asker>();
};

struct Widget : Tracked {
    OwnNode node = Node::Create("Widget");
};

struct Page : Tracked {
    OwnNode canvas = Node::Create("Canvas");
    Owned<Widget> widget = Make<Widget>();
    OwnedList<Widget> rows;
    std::optional<OwnNode> extra;
};

struct PageHost : Component {
    Owned<Page> page = Make<Page>();
};

} // namespace

TEST_CASE_FIXTURE(Asking, "a routine hears the first raise that it waits for, and no later one") {
    Launch(asker->HearChoice(dialog));
    // A launched routine has not begun yet; the frame brings it to its wait, and only then does it
    // listen.
    Frames();
    dialog->onChoice.Raise(0, "passed over");
    dialog->onChoice.Raise(1, "first");
    // Raised before the routine has gone on, so `Next` is still listening and has to keep the
    // first answer.
    dialog->onChoice.Raise(2, "second");
    Frames();
    dialog->onChoice.Raise(3, "late");
    CHECK(asker->log == "first");
    // The handler belongs to the wait, and ends with it.
    CHECK_FALSE(dialog->onChoice.Any());
}

TEST_CASE_FIXTURE(Asking, "a wait for an event ends, and says so, when the event is gone") {
    Launch(asker->HearChoice(dialog));
    Frames();
    // Destroying the event frees its handler and with it the token that `Next` watches. The
    // routine is the asker's own, so it lives to write "gone".
    dialog.reset();
    Frames();
    CHECK(asker->log == "gone");
}

TEST_CASE_FIXTURE(Asking, "who waits for a routine that is cut off does not go on") {
    Task kept;
    std::string expected;
    SUBCASE("awaited") {
        // `WaitYes` belongs to the dialog and `ActAfter` to the asker. Only the inner one loses
        // its object, and the outer one ends through `CutOff` before it can write.
        Launch(asker->ActAfter(dialog->WaitYes()));
    }
    SUBCASE("as a task that nobody keeps") {
        Launch(asker->ActAfterTask(Launch(dialog->WaitYes())));
    }
    SUBCASE("through a third routine") {
        kept = StartTask(asker->ActAfter(dialog->WaitYes()));
        Launch(asker->ActAfterTask(kept));
    }
    SUBCASE("unless it only attempts it") {
        // `Attempt` catches the `CutOff`, so here "act" is written.
        Launch(asker->ActAfter(Attempt(dialog->WaitYes())));
        expected = "act";
    }
    Frames();
    dialog.reset();
    Frames(3);
    CHECK(asker->log == expected);
    // An empty log alone could also mean that a routine is still waiting.
    CHECK(RoutineTask::CountRunning() == 0);
}

TEST_CASE_FIXTURE(Asking,
                  "a running routine tells where it waits, through those that it awaits, and for how long") {
    Launch(asker->ActAfter(Attempt(dialog->WaitYes())));
    // Without a first wait there is no place to tell, only the owner.
    CHECK(RoutineTask::DescribeRunning().ends_with("Asker\n"));
    Seconds(41);
    const std::string line = RoutineTask::DescribeRunning();
    INFO(line);
    CHECK(line.find("Asker: Ending.test.cpp:") != std::string::npos);
    // Places run from the innermost wait outwards. Line numbers are left out, so that edits to
    // either file do not break the test.
    CHECK(line.find(" in WaitYes, from Routine.cpp:") != std::string::npos);
    CHECK(line.find(" in Attempt, from Ending.test.cpp:") != std::string::npos);
    CHECK(line.ends_with(" in ActAfter, for 41 s\n"));
    dialog->onYes.Raise();
    Frames(2);
    CHECK(RoutineTask::DescribeRunning().empty());
}

TEST_CASE_FIXTURE(HeadlessGame, "the nodes and parts of an object end with it, before it is freed") {
    const auto host = Node::Create("Host")->Add<PageHost>();
    const auto neighbour = Make<Widget>();
    host->page->rows.push_back(Make<Widget>());
    host->page->extra = Node::Create("Extra");
    Event<> event;
    event.Add(*host->page->widget, [] { FAIL("a part of an ended page answered"); });

    SUBCASE("let go") {
        host->page.reset();
    }
    SUBCASE("with the component that holds it") {
        host->Destroy();
    }
    // No frame has passed since the end, so the handler of the page's widget must already be
    // silent.
    event.Raise();
    std::string roots;
    for (const Node& root : The<Scene>().Roots())
        roots += root.name + " ";
    // Canvas, Extra and the widgets of the page are gone. The remaining "Widget" is the
    // neighbour's, and "Host" stays even where its component was destroyed.
    CHECK(roots == "Host Widget ");
    CHECK(neighbour->node);
}

TEST_CASE_FIXTURE(HeadlessGame, "a parent that has ended is absent, and the error names what is missing") {
    const auto window = Node::Create("Window"), coin = Node::Create("Coin");
    window->Destroy();
    CHECK_THROWS_AS(Instantiate(coin, window), Absent);
    CHECK_THROWS_AS(Node::Create("Orphan", window), Absent);
    CHECK_THROWS_AS(coin->SetParent(window), Absent);
    // Only the coin is left: the calls that threw left no half-made node behind.
    CHECK(Census::Take().nodes == 1);
    CHECK_THROWS_WITH(window->Destroy(), "the Node that was used has ended");
    CHECK_THROWS_WITH(Ref<Node>()->Destroy(), "the Node that was used is not set");
    // A temporary `Owned` would take its page with it and leave the `Ref` pointing at something
    // that has ended. A named one does convert, as in `HearChoice(dialog)`.
    static_assert(!std::is_convertible_v<Owned<Page>, Ref<Page>>);
}

TEST_CASE_FIXTURE(HeadlessGame, "a walk over children is over when their parent is freed on the way") {
    const auto list = Node::Create("List");
    Node::Create("A", list);
    Node::Create("B", list);
    std::string seen;
    for (const Node& child : list->Children()) {
        seen += child.name;
        list->Destroy();
        // The frame frees the destroyed list while the loop still stands in it; the walk must stop
        // without going on to "B".
        Frames();
    }
    CHECK(seen == "A");
}

TEST_CASE_FIXTURE(Asking, "replacing a handler leaves those of other owners") {
    dialog->onYes.Add(*this, [this] { asker->log += "click "; });
    dialog->onYes.Add(*asker, [this] { asker->log += "old"; });
    dialog->onYes.Replace(*asker, [this] { asker->log += "new"; });
    dialog->onYes.Raise();
    CHECK(asker->log == "click new");
}

TEST_CASE_FIXTURE(Asking, "a census counts what a round leaves, and not what has ended") {
    const auto round = [this] {
        const auto node = Node::Create("Left");
        node->Add<Component>();
        // Nine seconds are far more than the few frames run here, so timer and tween can only end
        // with their node.
        Timer::In(*node, 9, [] {});
        Tween::Scale(node, Math::zero, 9);
        dialog->onYes.Add(*node, [] {});
        // The routine belongs to the dialog, which outlives the node. Its task must therefore end
        // because the component does.
        node->Get<Component>()->Run(dialog->WaitYes());
        return node;
    };
    // One round comes and goes before the count, so that anything set up once on first use is
    // already in `before`.
    round()->Destroy();
    Frames();
    const auto before = Census::Take();
    const auto left = round();
    CHECK(Census::Take() == Census{before.nodes + 1, before.components + 1, before.tasks + 1,
                                   before.timers + 1, before.tweens + 1, before.handlers + 2});
    left->Destroy();
    Frames();
    CHECK(Census::Take() == before);
}
