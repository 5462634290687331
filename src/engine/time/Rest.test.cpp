/*
 * Checks when the game rests, what stands still meanwhile, and how time away is reported. The
 * fixture logs pauses and absences in `heard` and counts updates; the tests feed window events
 * through `Tell` and move time on by frames. A presenter is started because `RestsUntouched` does
 * nothing without one.
 */
#include "engine/input/Input.h"
#include "engine/render/Presenter.h"
#include "engine/scene/Node.h"
#include "engine/time/RestsUntouched.h"
#include "engine/time/Timer.h"
#include "platform/device/Notifications.h"
#include "platform/storage/Settings.h"
#include "platform/window/NullWindow.h"
#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>

namespace {

struct RestGame : HeadlessGame {
    Clock& clock = The<Clock>();
    std::string heard;
    int updates = 0;

    RestGame() {
        The<Presenter>().Start();
        The<Loop>().On(Phase::Update).Add(*this, [this] { ++updates; });
        The<Loop>().onPause.Add(*this, [this](bool paused) {
            heard += paused ? "rest " : "back ";
            The<Settings>().SetInt("paused", paused);
        });
        The<Loop>().onAbsence.Add(*this,
                                  [this](double seconds) { heard += fmt::format("{:.0f} s ", seconds); });
        Frames();
    }

    void Tell(InputEvent::Kind kind) {
        The<NullWindow>().events.push_back({.kind = kind});
        Frames();
    }
    int Stored() const {
        // Fresh settings read from the disk see only what was really written, not what the running
        // game holds in memory.
        MemoryFiles written(disk);
        return Settings(written).GetInt("paused", -1);
    }
};

} // namespace

TEST_CASE_FIXTURE(RestGame, "a minimised game stands still, while calendar, reminders and saves go on") {
    using enum InputEvent::Kind;
    const auto noon = clock.UtcNow();
    The<Notifications>().Schedule({.id = 1, .fireTime = noon + TimeSpan::FromHours(1)});
    The<Notifications>().Schedule({.id = 2, .fireTime = noon + TimeSpan::FromHours(9)});
    bool rang = false;
    Timer::In(*this, 5, [&] { rang = true; });

    Tell(Minimized);
    CHECK(Stored() == 1);
    const double played = clock.Now(Clock::Kind::Game), real = clock.Now(Clock::Kind::Real);
    const int updatesBefore = updates;
    // Two hours take 240 frames this way, instead of 432000 at a sixtieth of a second.
    step = 30;
    Seconds(2 * 3600);
    CHECK(The<RecordingNotifier>().shown.size() == 1);
    The<Loop>().Frame(10 * 3600); // the machine slept, too
    // The second reminder, due after nine hours, fell into the ten that were slept through and is
    // not shown.
    CHECK(The<RecordingNotifier>().shown.size() == 1);
    step = 1.0 / 60;
    // Focus alone does not end the rest; the window has to be restored.
    Tell(FocusGained);
    CHECK(updates == updatesBefore);
    CHECK(clock.Now(Clock::Kind::Game) == played);
    CHECK(clock.Now(Clock::Kind::Real) == real);

    Tell(Restored);
    // A repeated event must not bring a second "back".
    Tell(Restored);
    // 2 h awake and 10 h asleep make 43200 s.
    CHECK(heard == "rest back 43200 s ");
    CHECK(clock.Now(Clock::Kind::Game) < played + 1);
    CHECK_FALSE(rang);
    Seconds(5);
    CHECK(rang);
}

TEST_CASE_FIXTURE(RestGame, "a machine that slept is an absence, a slow frame is none") {
    clock.longestStep = 0.1;
    const double played = clock.Now(Clock::Kind::Real);
    The<Loop>().Frame(3);
    CHECK(heard.empty());
    The<Loop>().Frame(3600.1);
    CHECK(heard == "3600 s ");
    // The slow frame counts in full. Of the long one only `longestStep` counts, and the rest is
    // reported: 3 + 0.1 here, 3600 above.
    CHECK(clock.Now(Clock::Kind::Real) == doctest::Approx(played + 3.1));
}

TEST_CASE_FIXTURE(RestGame, "what nobody touches rests after two minutes, and the next touch counts") {
    using enum InputEvent::Kind;
    const auto place = Node::Create("Map");
    place->Add<RestsUntouched>();
    Seconds(100);
    // The key starts the two minutes anew, so 200 s pass without a rest. The pointer's move does
    // not, and 130 s after the key the rest begins.
    Tell(KeyDown);
    Seconds(100);
    Tell(PointerMove);
    CHECK(heard.empty());
    Seconds(30);
    CHECK(heard == "rest ");
    Tell(PointerMove);
    CHECK(The<Loop>().IsResting());

    bool pressed = false;
    The<Loop>().On(Phase::Update).Add(*this, [&] { pressed |= The<Input>().ButtonPressed(); });
    Tell(PointerDown);
    Frames();
    // The touch that wakes the game also reaches it as a press.
    CHECK(pressed);
    Tell(PointerUp);
    Seconds(100);
    CHECK_FALSE(The<Loop>().IsResting());

    // An inactive node gets no updates, so 300 s go by without a rest.
    place->SetActive(false);
    Seconds(300);
    CHECK_FALSE(The<Loop>().IsResting());
}
