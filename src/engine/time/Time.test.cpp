/*
 * Checks routines, tasks, timers and the clock by running a headless game frame by frame. The
 * routines of a small component append letters to a log, so one string shows both what ran and in
 * which order. The expected numbers rest on a step of a sixtieth of a second: 30 frames make half
 * a second.
 */
#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>

namespace {

struct Script : Component {
    std::string log;
    Task task;

    // Logs before it waits, so the first letter comes with the first step and an empty string ends
    // without costing a frame.
    Routine Count(std::string letters) {
        for (const char letter : letters) {
            log += letter;
            co_await NextFrame();
        }
    }
    Routine After(WaitSeconds wait, char letter) {
        co_await wait;
        log += letter;
    }
    Routine Nested() {
        co_await Count("");
        co_await Count("ab");
        log += '!';
    }
    Routine StopItself() {
        // The member is set by now, because a task from StartTask takes its first step on a later
        // frame.
        task->Stop();
        log += "on";
        co_await NextFrame();
        log += "never";
    }
    Routine Fail() {
        co_await NextFrame();
        throw std::runtime_error("tripped");
    }
    Routine Await(Routine inner) {
        co_await inner;
        log += '!';
    }
    Routine Follow() {
        co_await task->WaitFinished();
        log += '!';
    }
};

struct Stage : HeadlessGame {
    Ref<Node> node = Node::Create("Actor");
    Ref<Script> script = node->Add<Script>();
};

} // namespace

TEST_CASE_FIXTURE(Stage, "a component's routine starts at once and ends when its node is switched off") {
    script->Run(script->Count("abc"));
    CHECK(script->log == "a");
    // The second letter comes here; switching the node off then ends the routine for good, so
    // switching it on again brings no "c".
    Frames();
    node->SetActive(false);
    node->SetActive(true);
    Frames(3);
    CHECK(script->log == "ab");
}

// The launch happens in the Input phase of the first frame, whose Routines phase passes the new
// task over. The second frame logs "a", as the empty count takes no time, the third "b" and the
// fourth "!".
TEST_CASE_FIXTURE(Stage, "a task starts on the next frame, also when it is made early in a frame") {
    auto once = Make<Tracked>();
    The<Loop>().On(Phase::Input).Add(*once, [&] {
        Launch(script->Nested());
        once.reset();
    });
    Frames();
    CHECK(script->log == "");
    Frames(2);
    CHECK(script->log == "ab");
    Frames();
    CHECK(script->log == "ab!");
}

TEST_CASE_FIXTURE(Stage, "every wait keeps to its clock") {
    script->Run(script->After(GameSeconds(0.5), 'g'));
    script->Run(script->After(UnscaledSeconds(0.5), 'u'));
    script->Run(script->After(RealSeconds(0.5), 'r'));
    // Game time stands still for these 30 frames while the other two clocks reach their half
    // second. At double speed the game wait then needs only 15 frames.
    The<Clock>().timeScale = 0;
    Frames(29);
    CHECK(script->log == "");
    Frames();
    CHECK(script->log == "ur");
    The<Clock>().timeScale = 2;
    Frames(15);
    CHECK(script->log == "urg");
}

// Half of the one second is used up before the pause. The 2 s of pause push the due moment along,
// so 30 frames are left, and the last of them ends both the inner and the outer routine.
TEST_CASE_FIXTURE(Stage, "a pause freezes the rest of a wait") {
    const auto task = script->Run(script->Await(script->After(GameSeconds(1), 'x')));
    Seconds(0.5);
    task->Pause();
    Seconds(2);
    task->Unpause();
    Frames(29);
    CHECK(script->log == "");
    Frames();
    CHECK(script->log == "x!");
}

// The first step logs "on" and reaches its wait with the task marked as stopping. The next one
// finishes it instead of resuming it, so the listener is told true, "never" is not logged and the
// follower goes on.
TEST_CASE_FIXTURE(Stage,
                  "a task that stops itself runs to its next wait and reports once that it was stopped") {
    script->task = StartTask(script->StopItself());
    script->task->onFinished.Add(*this,
                                 [&](bool stopped) { script->log += stopped ? " stopped" : " ended"; });
    script->Run(script->Follow());
    Frames(4);
    CHECK(script->log == "on stopped!");
    CHECK_FALSE(script->task->Running());
}

// Six letters need more than the two frames run here, so neither routine can have finished by
// itself. The letters go to the other script's log; a "!" in this one would show that the waiting
// routine had wrongly gone on.
TEST_CASE_FIXTURE(Stage, "a routine ends with its object, and so does one that awaited it") {
    const auto other = Node::Create("Other")->Add<Script>();
    const auto task = Launch(other->Count("abcdef"));
    script->Run(script->Await(other->Count("abcdef")));
    Frames();
    other->GetNode().Destroy();
    Frames();
    CHECK_FALSE(task);
    CHECK(script->log.empty());
}

// The exception passes through the co_await, so the outer routine never logs its "!", and the
// failure is reported once and not once for each routine.
TEST_CASE_FIXTURE(Stage, "what an inner routine throws ends the outer one and is logged with its node") {
    script->Run(script->Await(script->Fail()));
    Frames(2);
    CHECK(script->log == "");
    CHECK(TakeErrors("Script on Actor") == 1);
}

// The call after 2 frames is first. Those at 0.102 and 0.101 s both fall into the seventh frame
// and run as they were set, "a" before "b". The three repeats follow at 0.2, 0.3 and 0.4 s, and
// "c" comes once at 0.5 s because it cancels itself.
TEST_CASE_FIXTURE(Stage,
                  "timers fire in order, repeat, can be cancelled from inside, and end with their owner") {
    std::string calls;
    Timer endless;
    Timer::In(*this, 0.102, [&] { calls += 'a'; });
    Timer::In(*this, 0.101, [&] { calls += 'b'; }); // in the same frame, and set later
    Timer::In(*this, 0.1, [&] { calls += '?'; }).CancelInvoke("any name");
    Timer::In(*this, 0.1, nullptr);
    const auto thrice = Timer::In(*this, 0.2, [&] { calls += 'r'; }, 3, 0.1);
    endless = Timer::In(*this, 0.5, [&] { calls += 'c', endless.Cancel(); }, 100);
    const auto orphan = Timer::In(*node, 0.1, [&] { calls += '?'; });
    Timer::InFrames(*this, 2, [&] { calls += 'f'; });
    node->Destroy();
    CHECK(thrice.IsInvoking());
    CHECK_FALSE(orphan.IsInvoking());
    Seconds(2);
    CHECK(calls == "fabrrrc");
    CHECK_FALSE(thrice.IsInvoking());
}

// Within its own call the first timer still counts as running and adds 1; the other adds 1 at 1, 3
// and 5 s, which makes 4. Its delays add up to 9 s, so it is still running at about 8.9 s and over
// at about 9.1 s.
TEST_CASE_FIXTURE(Stage, "a timer counts as running through its call, and for the sum of its delays") {
    int calls = 0;
    Timer once;
    once = Timer::In(*this, 1, [&] { calls += once.IsInvoking(); });
    const auto thrice = Timer::In(*this, 1, [&] { ++calls; }, 3, 2);
    REQUIRE(Until([&] { return calls > 0; }));
    CHECK_FALSE(once.IsInvoking());
    Seconds(7.9);
    CHECK(thrice.IsInvoking());
    Seconds(0.2);
    CHECK_FALSE(thrice.IsInvoking());
    CHECK(calls == 4);
}

TEST_CASE_FIXTURE(Stage, "the calendar moves with the frames, also after a hitch that game time leaves out") {
    auto& clock = The<Clock>();
    clock.longestStep = 0.1;
    const auto before = clock.UtcNow();
    // One frame of 60 s moves the calendar by all of it, but game time only by the longest step.
    The<Loop>().Frame(60);
    CHECK((clock.UtcNow() - before).TotalSeconds() == 60);
    CHECK(clock.Time() == doctest::Approx(0.1));
}

// The timer is queued as due at 0 and the wait is shortened to nothing. That "b" still comes after
// its second shows that the queue is not blocked.
TEST_CASE_FIXTURE(Stage, "a time that is no number is over at once and holds nothing up") {
    Timer::In(*this, NAN, [this] { script->log += 'a'; });
    Timer::In(*this, 1, [this] { script->log += 'b'; });
    script->Run(script->After(GameSeconds(NAN), 'w'));
    Seconds(2);
    CHECK(script->log == "wab");
}
