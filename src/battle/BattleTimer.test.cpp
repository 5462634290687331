/*
 * Runs the battle clock in a headless game and checks whom it names at the end and which labels it
 * shows on the way. The losses are fixed for each game, so the outcome depends only on them and on
 * the length of the battle.
 */
#include "battle/BattleTimer.h"

#include "engine/scene/Scene.h"
#include "engine/scene/Templates.h"
#include "engine/text/Wording.h"
#include "testing/HeadlessGame.h"
#include "testing/LoggedErrors.h"

#include <doctest/doctest.h>

namespace {

// A game whose clock is already running, with every answer of the callback collected in `leaders`.
struct ClockedGame : HeadlessGame {
    std::vector<Side> leaders;
    Owned<BattleTimer> timer;

    ClockedGame(float seconds, int losses1 = 0, int losses2 = 0) {
        Build(R"({ "name": "CanvasUnscale", "Canvas": {} })");
        timer = Make<BattleTimer>(The<Templates>().Find("battle/Clock"), CounterData{.maxAmount = seconds},
                                  [this](Side leader) { leaders.push_back(leader); });
        timer->Play({[] { return Side::First; }, [=] { return losses1; }},
                    {[] { return Side::Second; }, [=] { return losses2; }});
    }

    static std::string Shown(const char* name) {
        const auto node = The<Scene>().Find(name);
        // A label that the scene cannot find counts as hidden.
        return node ? node->GetInChildren<Wording>()->Text() : "hidden";
    }
};

} // namespace

TEST_CASE("when the time is up the side with fewer losses leads") {
    const struct {
        float seconds;
        int losses1, losses2;
        Side leader;
    } rows[] = {
        {1, 120, 150, Side::First}, {1, 3, 2, Side::Second}, {1, 7, 7, Side::None}, {0, 9, 1, Side::First}};
    for (const auto& row : rows) {
        ClockedGame game(row.seconds, row.losses1, row.losses2);
        game.Seconds(2);
        // Comparing the whole list also proves that the callback came exactly once.
        CHECK(game.leaders == std::vector{row.leader});
    }
}

TEST_CASE("the clock warns at thirty seconds, counts the last ten, and stands still in a pause") {
    // The odd half second keeps each reading away from a whole number, so small errors in summing
    // the frames do not change the text.
    ClockedGame game(65.5f);
    CHECK(game.Shown("Time") == "1:05");
    game.Seconds(34);
    // 65.5 less 34 leaves 31.5, still above the warning.
    CHECK(game.Shown("Time") == "31");
    CHECK(game.Shown("TimeLeft(Special)") == "hidden");
    game.Seconds(2);
    // Now 29.5 are left; the warning was raised on the way past 30 and is still on the screen.
    CHECK(game.Shown("TimeLeft(Special)") == "30");

    game.timer->Pause();
    game.Seconds(20);
    // 34 and 2 seconds were played; the 20 of the pause do not count.
    CHECK(game.timer->TotalDurationTime() == doctest::Approx(36).epsilon(0.01));
    // The warning goes away even though the clock itself stands still.
    CHECK(game.Shown("TimeLeft(Special)") == "hidden");
    CHECK(game.Shown("CountDown(Special)") == "hidden");

    game.timer->Unpause();
    game.Seconds(21);
    // 29.5 less 21 leaves 8.5, cut to 8; eight seconds later 0.5 is cut to 0.
    CHECK(game.Shown("CountDown(Special)") == "8");
    game.Seconds(8);
    CHECK(game.Shown("CountDown(Special)") == "0");
}

TEST_CASE("a clock without its labels complains once and goes on") {
    HeadlessGame game;
    game.Build(R"({ "name": "CanvasUnscale", "Canvas": {} })");
    const auto render = Make<BattleTimerRender>(game.Build(R"({ "name": "Bare" })"));
    render->SetTime(5);
    render->ShowCountdown(5);
    render->ShowTimeLeft(30);
    // Three calls on a node without labels leave a single error.
    CHECK(TakeErrors("Battle timer dont found !") == 1);
}
