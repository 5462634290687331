/*
 * Follows events from the log, the play timers and the advertising wrapper to the recorded calls
 * of each analytics service. Bridges holds the objects that listen, so they work for as long as it
 * lives, and its Consent starts the services that wait for permission. Restart begins another run,
 * which shows what is kept between runs. Whole recorded lines are compared, so the order of labels
 * matters too.
 */
#include "app/analytics/AnalyticsRoutes.h"
#include "app/analytics/AppMetricController.h"
#include "app/analytics/ConsentedAnalytics.h"
#include "app/analytics/FacebookActivator.h"
#include "app/analytics/FacebookEventsTracker.h"
#include "app/analytics/GameEventsService.h"
#include "app/user/User.h"
#include "foundation/info/GameInfo.h"
#include "platform/device/AnalyticsLog.h"
#include "platform/device/Device.h"
#include "shop/ads/AdRevenue.h"
#include "shop/ads/AdmobWrapper.h"
#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>

namespace {

using Lines = std::vector<std::string>;
using enum AnalyticsLog::Service;
using Kind = AnalyticsLog::Kind;

Lines Sent(AnalyticsLog::Service service, Kind kind = Kind::Event) {
    return The<AnalyticsLog>().Lines(service, kind);
}

/// What the start of the game puts up.
struct Bridges {
    FacebookActivator activator;
    FirebaseStatistic statistic;
    AnalyticsRoutes routes{statistic};
    AdmobWrapper ads;
    Ref<Node> start = Node::Create("Start");

    // The instance is fetched after the start, which has to have made it.
    AppMetricController& Consent() {
        StartConsentedAnalytics(*start, ads);
        return *AppMetricController::Instance();
    }
};

} // namespace

// Absent labels leave the bare name or, with a price, value and currency alone, while labels that
// are present gain CategoryEvent. Nothing is recorded after CloseApp, so "late" is missing from
// the list.
TEST_CASE("an event carries its category, unless it has no labels at all") {
    HeadlessGame game;
    FirebaseStatistic statistic;
    statistic.ActionEvent(CategoryEvent::User, "bare", std::nullopt);
    statistic.ActionEvent(CategoryEvent::Log, "labelled", IStatistic::Labels{{"a", "1"}});
    statistic.ActionEvent(CategoryEvent::Monetization, "paid", 2.5, "USD", std::nullopt);
    statistic.ScreenEvent(Placement::AfterBattle, "step", 3);
    statistic.CloseApp();
    statistic.ActionEvent(CategoryEvent::User, "late");
    CHECK(Sent(Main) == Lines{"bare", R"(labelled {"a":"1","CategoryEvent":"Log"})",
                              R"(paid {"value":2.5,"currency":"USD"})",
                              R"(screen_view {"AnalyticsParameterScreenName":"AfterBattle"})"});
}

TEST_CASE("a level is finished once, and the levels are counted across runs") {
    HeadlessGame game;
    // Raises the saved count to 1; the lines expected below are those of the second run alone.
    Bridges().Consent().LevelStart(1, "classic");
    game.Restart();
    Bridges bridges;
    auto& metrics = bridges.Consent();
    // No level has begun in this run, so this finish sends nothing.
    metrics.LevelFinish("win");
    metrics.LevelStart(4, "classic");
    // Reported as time 2, without the fraction.
    game.Seconds(2.5);
    // The close decides the result: the win reported after it neither replaces game_closed nor
    // adds a second line.
    metrics.MarkGameClosedPendingFinish();
    metrics.LevelFinish("win");
    const std::string level = R"({"level_number":4,"level_count":2,"game_mode":"classic")";
    CHECK(Sent(Metrics) == Lines{"level_start " + level + "}",
                                 "level_finish " + level + R"(,"result":"game_closed","time":2})"});
}

TEST_CASE("a video is reported under the place where it was last offered") {
    HeadlessGame game;
    Bridges bridges;
    The<Device>().networkOn = false;
    bridges.Consent().TrackAdsAvailable(AdType::Rewarded, Placement::GoldChestSettlement);
    bridges.ads.rewardedVideoFinished.Raise();
    bridges.ads.rewardedVideoClosed.Raise();
    const auto line = [](std::string name, std::string result) {
        return name + R"( {"ad_type":"rewarded","placement":"gold_chest_settlement","result":")" + result +
               R"(","connection":0})";
    };
    CHECK(Sent(Metrics) == Lines{line("video_ads_available", "not_available"),
                                 line("video_ads_watch", "watched"), line("video_ads_watch", "canceled")});
}

TEST_CASE("the services that need consent hear nothing before it, and nothing twice after it") {
    HeadlessGame game;
    The<GameInfo>().gdprAsked = true;
    Bridges bridges;
    const auto buy = [] {
        Log::AddEvent("shop", "purchased", {{"Currency", "eur"}, {"Price", "4.5"}, {"ProductID", "gold1"}});
        The<GameEventsService>().Custom("bought");
    };
    // Bought once before consent and once after it. The social network reports the first at once,
    // while the lists of the other services hold a single purchase, the second.
    buy();
    CHECK(Sent(Social, Kind::Setup) ==
          Lines{"ActivateApp", "DataProcessing \"LDU\"", "AdvertiserIdCollection false"});
    CHECK(Sent(Social) ==
          Lines{"purchased", R"(purchase {"fb_content_id":"gold1","currency":"USD","valueToSum":4.5})"});

    // Consent given twice must not start the listeners twice, which would double the lines below.
    bridges.Consent();
    bridges.Consent();
    game.Frames();
    buy();
    CHECK(Sent(GameEvents) == Lines{"bought"});
    CHECK(Sent(Attribution) == Lines{R"(purchase {"product":"gold1","price":"4.5","currency":"eur"})"});
    CHECK(Sent(Metrics) == Lines{R"(payment_succeed {"inapp_id":"gold1","currency":"eur","price":4.5,)"
                                 R"("inapp_type":"hard","inapp_source":"in-game"})"});
}

TEST_CASE("the first ten minutes are reported as they pass, and once more on the next day") {
    HeadlessGame game;
    game.step = 1;
    {
        const auto user = Make<User>();
        user->Profile().Stats.FightsFinish = 2;
        user->Profile().Stats.FightsWin = 8;
        user->BuildShips = 12;
        const Bridges bridges;
        // Long enough for the report at 600 seconds, too short for the one at 630.
        game.Seconds(610);
    }
    auto properties = Sent(Main, Kind::Property);
    CHECK(std::erase_if(properties, [](auto& line) { return line.starts_with("DayOnePlayedTime \"D1_"); }) ==
          21);
    // At 3 minutes 2 fights lie within 2 to 5, and at 10 minutes 12 ships lie within 1 to 499.
    // Eight wins exceed the 7 allowed and no videos were watched, so FightsWin and ViewAds send
    // nothing.
    CHECK(properties == Lines{"PlayFights \"3min_2\"", "BuildShip \"10min_12\""});
    CHECK(Sent(Social) ==
          Lines{"DayOnePlayedTime_600", R"(fb_mobile_achievement_unlocked {"fb_content_id":"D1-600"})"});

    The<Clock>().SetUtc(The<Clock>().UtcNow() + TimeSpan::FromDays(1));
    game.Restart();
    const Bridges bridges;
    Log::AddEvent("Leaderboads", "earn", {{"value", "3"}, {"currency", "partship_attack"}});
    // Has no nameItem, so it isn't passed on.
    Log::AddEvent("Leaderboads", "spend", {{"value", "3"}});
    // The 600 is the play time kept from the day before.
    CHECK(Sent(Main, Kind::Property) == Lines{"DayOnePlayedTime \"D2_600\""});
    CHECK(Sent(Main) == Lines{R"(DayTwoPlayedTime_600 {"CategoryEvent":"GameDesign"})",
                              R"(earn_currency {"value":3,"currency":"partship_attack"})"});
}

TEST_CASE("advertising revenue adds up across runs and is reported with the fifteenth") {
    HeadlessGame game;
    // A file broken off in the middle must be put aside as damaged, and the sum must still start
    // from nothing.
    game.disk->files["fb.data"] = "[{\"reven";
    {
        Bridges bridges;
        for (int count = 0; count < 14; ++count)
            AdRevenue::SendSocialAdImpression({0.5, "net", "inter"});
        // The banner's 9 counts neither as an impression nor as money: 14 times 0.5 plus 0.25
        // makes 7.25 with the fifteenth.
        AdRevenue::SendSocialAdImpression({9, "net", "Banner"});
    }
    game.Restart();
    const Bridges restarted;
    AdRevenue::SendSocialAdImpression({0.25, "net", "reward"});
    game.Frames();
    CHECK(
        Sent(Social).back() ==
        R"(purchase {"fb_num_items":15,"fb_currency":"USD","fb_content_type":"ad_revenue","currency":"USD","valueToSum":7.25})");
    CHECK(game.disk->files["fb.data"] == "[]\n");
    CHECK(game.disk->files.contains("fb.data.damaged"));
}
