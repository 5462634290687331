/*
 * Checks what leaves the game when events, exceptions and payments occur in it. CountedGame puts a
 * Notebook in place of real statistics before StatisticInit, so that events pass through the hooks
 * and end as lines of text to compare. Error reports go to a recording web, whose list of sent
 * requests is then examined.
 */
#include "app/Game.h"

#include "app/config/RemoteConfig.h"
#include "app/spare/GameManager.h"
#include "app/user/User.h"
#include "foundation/log/Log.h"
#include "platform/Console.h"
#include "platform/storage/Services.h"
#include "platform/web/RecordingWeb.h"
#include "player/local/FakeServerAPI.h"
#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>
#include <thread>

namespace {

struct Notebook : Tracked, IStatistic {
    std::vector<std::string> lines;

    void UserProperty(const std::string&, const std::string&) override {}
    void SetUserConsent() override {}
    void ActionEvent(CategoryEvent, const std::string& action) override { lines.push_back(action); }
    void ActionEvent(CategoryEvent, const std::string& action, const std::optional<Labels>& labels) override {
        lines.push_back(action);
        // Labels follow the action as pairs, as in "Map_Close FightStart=2".
        for (const auto& [key, value] : labels.value_or(Labels()))
            lines.back() += " " + key + "=" + value;
    }
};

struct CountedGame : HeadlessGame {
    Game game;

    CountedGame() {
        game.Statistic = Make<Notebook>();
        game.StatisticInit();
    }
};

} // namespace

// Events before the profile has an ID come through without a fight count. The first one after it
// also brings a FirstSession line, and FightStart then follows the profile from 0 to 2. The error
// text of 101 letters is cut to 100.
TEST_CASE_FIXTURE(CountedGame, "events reach the statistics with the number of fights, once that is known") {
    game.User = Make<User>();
    Log::AddEvent("Shop", "Buy", "gold");
    Log::AddEvent("LoadGame", "Start");
    game.User->Profile().ID = "me";
    Log::AddEvent("Map", "Open", {{"level", "3"}});
    game.User->Profile().Stats.FightsStart = 2;
    Log::AddEvent("Map", "Close");
    Log::AddEvent("Shop", "Buy", "gold");
    Log::AddResponseError(std::string(101, 'x'));
    CHECK(game.Statistic.As<Notebook>()->lines ==
          std::vector<std::string>{"Shop_Buy_gold", "LoadGame_Start", "FirstSessionStart0Exp0 level=3",
                                   "Map_Open level=3 FightStart=0", "Map_Close FightStart=2",
                                   "Shop_Buy_gold FightStart=2",
                                   "HTTPError TextError=" + std::string(100, 'x')});
}

TEST_CASE_FIXTURE(CountedGame,
                  "twenty exceptions of a run are reported, from any thread, with their trace cut") {
    The<Services>().Set("errorLogUrl", "https://example.org/log");
    The<RecordingWeb>().Answer("example.org", "noted");
    // An ordinary error must not use up one of the twenty places.
    Console::Error("oops, but no exception");
    std::thread([] {
        // One exception more than the limit and one letter more than a trace may have, so that
        // both cuts show.
        for (int i = 0; i < 21; ++i)
            Console::Write({Console::Level::Exception, "oops", std::string(501, 't')});
    }).join();
    Seconds(5);
    TakeErrors("oops");

    const auto& sent = The<RecordingWeb>().sent;
    REQUIRE(sent.size() == 20);
    // The trace is the last value added to the address, so its 500 letters end it.
    CHECK(sent[0].url.ends_with("val4=" + std::string(500, 't')));
}

TEST_CASE_FIXTURE(CountedGame,
                  "advertising ends only for a player who has paid, and only while the remote flag holds") {
    game.User = Make<User>();
    CHECK_FALSE(game.IsAdsDisable());
    game.User->Profile().Payments = 1;
    CHECK(game.IsAdsDisable());
    // The payment stays as it was; the flag alone brings advertising back.
    The<RemoteConfig>().Set("Ads_PayToDisable_bool", "false");
    CHECK_FALSE(game.IsAdsDisable());
}

TEST_CASE("a game manager hands out its server once that is the local one") {
    HeadlessGame game;
    GameManager manager;
    CHECK(!manager.ServerAPI());
    manager.Server = Make<FakeServerAPI>();
    CHECK(manager.ServerAPI());
}
