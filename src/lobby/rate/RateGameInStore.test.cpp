/*
 * Checks when the rating question is due and what each answer to it does. The first test builds a
 * user for whom it is due, and every subcase then spoils one condition. The second presses each
 * button in a fresh game and counts the pages that were opened.
 */
#include "lobby/rate/RateGameInStore.h"

#include "app/user/User.h"
#include "engine/scene/Templates.h"
#include "platform/device/Device.h"
#include "platform/device/UrlOpener.h"
#include "platform/storage/Services.h"
#include "testing/StagedGame.h"

#include <doctest/doctest.h>

TEST_CASE("a rating is asked for after a long win of a seasoned player, where a yes leads somewhere") {
    StagedGame game;
    const auto user = Make<User>();
    user->Profile().ID = "me";
    // One above the limit of 3, as the 121 seconds below are one above 120.
    user->Profile().Stats.FightsWin = 4;
    user->lastFight = std::make_shared<ResultBattle>(
        ResultBattle{.idWinner = "me", .verdict = Verdict::WIN, .duration = 121});
    // The staged device has no review of its own and no address is set, so a yes would lead
    // nowhere.
    CHECK_FALSE(RateGameInStore::IsDue(*user));
    The<Device>().platform = PlatformKind::Android;
    REQUIRE(RateGameInStore::IsDue(*user));

    // doctest runs the test from its top for each subcase, so the changes do not add up.
    SUBCASE("three wins") {
        user->Profile().Stats.FightsWin = 3;
    }
    SUBCASE("two minutes") {
        user->lastFight->duration = 120;
    }
    SUBCASE("a draw") {
        // The winner's id stays the player's, so the verdict alone must rule the fight out.
        user->lastFight->verdict = Verdict::DRAW;
    }
    SUBCASE("a defeat") {
        user->lastFight->idWinner = "other";
    }
    SUBCASE("asked before") {
        // Opening is enough to set the mark; nobody answers here.
        Make<RateGameInStore>(The<Templates>().Get("screens/Review"), nullptr)->Open();
    }
    CHECK_FALSE(RateGameInStore::IsDue(*user));
}

TEST_CASE("only a yes opens the review page, and every answer closes the question") {
    for (const std::string answer : {"Yes", "No", "Already", "Close"}) {
        CAPTURE(answer);
        StagedGame game;
        // Needed because the staged platform has no review of its own.
        The<Services>().Set("reviewUrl", "https://example.org/review");
        const auto prompt = Make<RateGameInStore>(The<Templates>().Get("screens/Review"), nullptr);
        prompt->Open();
        game.Press(answer);
        game.Seconds(0.5);
        CHECK_FALSE(game.CanPress("Yes"));
        CHECK(dynamic_cast<RecordingUrlOpener&>(The<UrlOpener>()).opened.size() == (answer == "Yes" ? 1 : 0));
    }
}
