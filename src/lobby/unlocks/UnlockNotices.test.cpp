/*
 * Plays the progress bar and the item windows in a staged game and reads the outcome from labels,
 * fill and callbacks. The first case runs the bar between 100 and 300 in four situations, the
 * second checks `Around` and a list that is used up, and the third the queue of windows together
 * with what counts as told.
 */
#include "lobby/unlocks/UnlockNotices.h"

#include "engine/paint/Box.h"
#include "engine/paint/Label.h"
#include "engine/scene/Templates.h"
#include "lobby/unlocks/NewItemWindows.h"
#include "testing/LoggedErrors.h"
#include "testing/StagedGame.h"

#include <doctest/doctest.h>

namespace {

const std::vector<UnlockNotices::Item> walls{{"wall1", "Walls.Name.wall1", 100},
                                             {"wall2", "Walls.Name.wall2", 300},
                                             {"wall3", "Walls.Name.wall3", 900}};

struct WayGame : StagedGame {
    Owned<ProgressUnlockItemRender> way =
        Make<ProgressUnlockItemRender>(The<Templates>().Get("screens/ProgressUnlockItem"));
    bool reported = false;

    void Open(int fightScore, int before, int now) {
        way->Open(walls[0], walls[1], fightScore, before, now, [this] { reported = true; });
    }

    /// "Wins to go: 2, 50 / 200, 0.25"
    std::string Seen() const {
        const auto text = [&](const char* path) { return way->Root()->Find(path)->Get<Label>()->Text(); };
        return fmt::format("{}, {}, {:.2f}", text("Words/Title/Fights"), text("Words/Bar/Label"),
                           way->Root()->Find("Words/Bar/Fill")->Get<Box>()->fill);
    }
};

} // namespace

TEST_CASE("the bar grows by the last fight, and celebrates only an item that was passed") {
    WayGame game;
    SUBCASE("on the way") {
        // 150 is 50 of 200 on the way, and the 150 still missing take two fights of 100. At 250
        // one fight is left and the share is 150 / 200.
        game.Open(100, 150, 250);
        CHECK(game.Seen() == "Wins to go: 2, 50 / 200, 0.25");
        // The growth takes 1.5 seconds, so one second is too early for the report and two are
        // enough.
        game.Seconds(1);
        CHECK_FALSE(game.reported);
        game.Seconds(1);
        CHECK(game.Seen() == "Wins to go: 1, 150 / 200, 0.75");
        CHECK(game.reported);
    }
    SUBCASE("not at all after a defeat") {
        game.Open(100, 150, 150);
        const auto atFirst = game.Seen();
        game.Seconds(2);
        CHECK(atFirst == "Wins to go: 2, 50 / 200, 0.25");
        CHECK(game.Seen() == atFirst);
    }
    SUBCASE("past the item") {
        game.Open(100, 250, 350);
        CHECK_FALSE(game.way->Root()->Find("Words/Title/Fights")->ActiveSelf());
        game.Seconds(2);
        // The bar has grown by now, but `onOpened` still waits for the clip "Done".
        CHECK_FALSE(game.reported);
        CHECK(Strings::Contains(game.Seen(), "200 / 200"));
        game.Seconds(1);
        CHECK(game.reported);
    }
    SUBCASE("before the first fight") {
        // A fight score of 0 is replaced by 300, so the 200 missing points are one fight away.
        game.Open(0, 100, 100);
        game.Seconds(1);
        CHECK(game.Seen() == "Wins to go: 1, 0 / 200, 0.00");
    }
    // doctest runs the case anew for each subcase, so the closing is checked after each of them.
    bool closed = false;
    game.way->Close([&] { closed = true; });
    CHECK(game.way->IsOpen());
    CHECK(game.Until([&] { return closed && !game.way->IsOpen(); }));
}

TEST_CASE("the bar stays closed once everything is unlocked") {
    WayGame game;
    const UnlockNotices::Around between(walls, 300), beyond(walls, 901);
    CHECK(between.beforeLast.idItem + between.last.idItem + between.next.idItem == "wall1wall2wall3");
    CHECK(beyond.next.unlockScore == UnlockNotices::nothingLeft);
    // `next` is no item of the list, so `ShowItem` finds no picture for it and `Open` returns
    // early.
    game.way->Open(beyond.last, beyond.next, 100, 801, 901);
    CHECK_FALSE(game.way->IsOpen());
}

TEST_CASE(
    "an item is announced until the player has confirmed it, and one without a picture holds nobody up") {
    StagedGame game;
    const auto untold = [] {
        std::string ids;
        for (const auto& item : UnlockNotices::Untold(walls))
            ids += item.idItem + " ";
        return ids;
    };
    const auto windows = Make<NewItemWindows>();
    for (const auto& item : {walls[0], UnlockNotices::Item{"moat"}, walls[1]})
        UnlockNotices::Present(*windows, The<Templates>().Get("screens/NewBuilding"), item.idItem);
    const Task waiter = StartTask(windows->WaitUntilDone());
    CHECK(untold() == "wall1 wall2 wall3 ");
    game.Press("Ok");
    game.Seconds(1);
    CHECK_FALSE(game.CanPress("Ok"));
    CHECK(untold() == "wall2 wall3 ");
    game.Press("Ok");
    // The item between the two was logged and skipped, and needed no press of its own.
    CHECK(TakeErrors("moat") == 1);
    // The last window must be gone, not just confirmed, before the waiter ends.
    CHECK(waiter->Running());
    CHECK(game.Until([&] { return waiter->Finished(); }));
    CHECK(untold() == "wall3 ");
}
