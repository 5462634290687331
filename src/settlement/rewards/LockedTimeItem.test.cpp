/*
 * Checks the lock of a gold button by its seconds, its stored record and the text on the button.
 * Chest puts up a button whose lock has it on offer. ComeBackAfter plays a restart: it drops the
 * lock, moves the clock and puts up a new one, which knows the old lock only from the settings.
 * PutUp does not start the timer, so each test calls RunTimer itself.
 */
#include "settlement/rewards/LockedTimeItem.h"

#include "debug/TestConfig.h"
#include "engine/text/Wording.h"
#include "engine/ui/controls/Button.h"
#include "platform/storage/Settings.h"
#include "player/fights/LastFight.h"
#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>

namespace {

struct Chest : HeadlessGame {
    Ref<Node> button;
    Owned<LockedTimeItem> lock;

    Chest() { PutUp(); }
    ~Chest() override { lock.reset(); }

    void PutUp() {
        InstallTestConfig({{"LimitAds_string", "var1"}});
        button = Spawn("village/page/GoldButton", Build(R"({"Canvas": {}})"));
        lock = Make<LockedTimeItem>(button);
        lock->Unlock(true);
    }
    void ComeBackAfter(double seconds) {
        lock.reset();
        Restart();
        The<Clock>().SetUtc(The<Clock>().UtcNow() + TimeSpan::FromSeconds(seconds));
        PutUp();
    }
    std::string Look() const {
        // At most one of the three texts is active at a time. An open button has none, and its
        // look is then the bare word.
        const auto time = button->GetInChildren<LockedTimeItemSettings>()->GetNode().GetInChildren<Wording>();
        return (button->Get<Button>()->interactable ? "open" : "locked") + (time ? " " + time->Text() : "");
    }
};

} // namespace

TEST_CASE_FIXTURE(Chest, "a new lock is the longer the more videos and victories there were") {
    struct Row {
        int wins, count;
        bool payer;
        std::string variant;
        int seconds;
    };
    // In the last row the count 0 equals the one the lock read when it was made, so no lock
    // starts, though the table would give 300. With count 5 the two-hour limit stands in for the
    // table's 14400.
    for (const Row& row : std::vector<Row>{{5, -1, false, "var1", 0},
                                           {5, -1, true, "var1", 60},
                                           {9, 1, false, "var1", 120},
                                           {10, 1, false, "var1", 180},
                                           {19, 3, false, "var1", 3600},
                                           {25, 2, true, "var1", 7920},
                                           {25, 5, true, "var1", 7200},
                                           {25, 2, true, "var2", 300},
                                           {25, 2, false, "var2", 120},
                                           {0, 6, false, "var2", 7200},
                                           {25, 0, true, "var1", 0}}) {
        CAPTURE(row.seconds);
        The<Settings>().Delete("TimeLocked");
        PutUp();
        // PutUp has just installed var1, so the row's variant must come after it.
        InstallTestConfig({{"LimitAds_string", row.variant}});
        lock->RunTimer(row.wins, row.count, row.payer);
        CHECK(lock->SecondsLeft() == row.seconds);
        CHECK(The<Settings>().Has("TimeLocked") == (row.seconds > 0));
    }
}

TEST_CASE_FIXTURE(Chest, "a lock counts down, also while the game is closed, and opens once for each count") {
    lock->RunTimer(15, 3, false);
    CHECK(Look() == "locked 1h 0m");
    CHECK(The<Settings>().GetText("TimeLocked") ==
          R"({"year":2026,"mounth":5,"day":15,"hour":12,"minute":0,"sec":0,"leftSec":3600})");
    // The lock made after the restart reads this count as already seen, and so starts no second
    // lock for it.
    The<Settings>().SetInt(LastFight::videosSinceKey, 3);

    // 3600 - 3535 leaves 65 seconds, which round up to 2 minutes.
    ComeBackAfter(3535);
    lock->RunTimer(15, 3, false);
    CHECK(Look() == "locked 2 min");
    Seconds(62);
    CHECK(Look() == "locked 1 min");
    Seconds(6);
    CHECK(Look() == "open");

    // The first call deletes the expired record; the second finds none, but the count 3 is not
    // new.
    for (int i = 0; i < 2; ++i)
        lock->RunTimer(15, 3, false);
    CHECK(Look() == "open");
    CHECK(!The<Settings>().Has("TimeLocked"));
    lock->Unlock(false);
    CHECK(Look() == "locked Soon");
}

TEST_CASE_FIXTURE(Chest, "a calendar that is set back makes no lock longer") {
    lock->RunTimer();
    ComeBackAfter(-3 * 86'400);
    lock->RunTimer();
    CHECK(Look() == "locked 3h 0m");
    // The call before wrote a new record at the earlier date, so 10800 - 9000 leaves 1800 seconds.
    ComeBackAfter(2.5 * 3600);
    lock->RunTimer();
    CHECK(Look() == "locked 30 min");
}

TEST_CASE_FIXTURE(Chest, "a broken record is deleted") {
    // The first text does not parse; the second does, but its month 13 makes Read throw.
    for (const char* record : {"{", R"({"year":2026,"mounth":13,"day":1,"leftSec":999999999})"}) {
        The<Settings>().SetText("TimeLocked", record);
        lock->RunTimer(0, 0, false);
        CHECK(Look() == "open");
        CHECK(!The<Settings>().Has("TimeLocked"));
    }
}

TEST_CASE_FIXTURE(Chest, "the three-hour lock stays open until its record is deleted") {
    lock->RunTimer();
    CHECK(Look() == "locked 3h 0m");
    ComeBackAfter(3 * 3600);
    lock->RunTimer();
    lock->RunTimer();
    CHECK(Look() == "open");
    The<Settings>().Delete("TimeLocked");
    lock->RunTimer();
    CHECK(Look() == "locked 3h 0m");
}
