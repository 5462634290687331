/*
 * Translates log events, played time and early counts of the player into calls of the analytics
 * services. The constructor subscribes to the log, starts the timer for played time and, for a new
 * player, one timer for each early count. A log event goes through the rules of the social network
 * and then through those of the main statistics, and may match in neither. The player is looked up
 * anew when a count is due, so none has to exist when the routes are made.
 */
#include "app/analytics/AnalyticsRoutes.h"

#include "app/Game.h"
#include "app/analytics/AppMetricController.h"
#include "app/analytics/SocialNetwork.h"
#include "app/social/CreateSocialPlatform.h"
#include "app/user/User.h"
#include "engine/core/Strings.h"
#include "engine/time/Timer.h"
#include "platform/storage/Settings.h"
#include "player/GameData.h"

namespace {

constexpr float playTimeInterval = 30;
constexpr float longestFirstDay = 3400;

int FightsFinished(const User& user) {
    return user.Profile().Stats.FightsFinish;
}

int FightsWon(const User& user) {
    return user.Profile().Stats.FightsWin;
}

int AdsWatched(const User& user) {
    return user.Profile().Stats.ViewRewardAds;
}

int TroopsBuilt(const User& user) {
    return user.BuildShips;
}

/// A count that becomes a property of a new player, if it lies within the bounds after so many minutes.
struct EarlyCount {
    int minutes;
    const char* property;
    int (*count)(const User&);
    int least, most;
};

// Both bounds belong to the range. One property can be sent twice: 2 videos by minute 5 and still
// 2 by minute 10 give ViewAds 5min_2 and then 10min_2, while a single video passes at minute 5
// alone.
constexpr EarlyCount earlyCounts[] = {{3, "PlayFights", FightsFinished, 2, 5},
                                      {5, "ViewAds", AdsWatched, 1, 4},
                                      {10, "ViewAds", AdsWatched, 2, 5},
                                      {10, "FightsWin", FightsWon, 3, 7},
                                      {10, "BuildShip", TroopsBuilt, 1, 499}};

// Gives 0 while there is no player. Each early count asks for at least 1, so a missing player sets
// no property there, but the report at 2400 seconds would read AdsView_0.
int OfPlayer(int (*count)(const User&)) {
    const auto user = The<GameData>().Objects.Get<User>();
    return user ? count(*user) : 0;
}

// Allows for rounding in the timer's float, which a test for equality would not.
bool IsAt(float seconds, int mark) {
    return std::abs(seconds - float(mark)) < 0.001f;
}

Json NumberOrText(const std::string& text) {
    const auto number = Strings::ParseLong(text);
    return number ? Json(*number) : Json(text);
}

// Works on a copy, which the lookups by subscript may change. While the network isn't initialized
// the whole purchase is skipped, metrics and log report included.
void RoutePurchase(Log::Parameters data) {
    auto& network = The<SocialNetwork>();
    if (data.empty() || !network.IsInitialized())
        return;
    // The product is whatever comes last, under whichever key, so nothing may follow ProductID in
    // the parameters.
    const std::string product = std::prev(data.end())->second;
    const std::string currency = data["Currency"], price = data["Price"];
    network.LogAppEvent("purchased");
    // A price of "4.5" goes out as an amount; text that is no number leads to an error report with
    // the raw price instead.
    if (const auto amount = Strings::ParseDouble(price)) {
        network.LogPurchase(*amount, "USD", {{"fb_content_id", product}});
        // There may be no metrics yet, and then the purchase is left out there.
        if (const auto metrics = AppMetricController::Instance())
            metrics->PaymentSucceed(product, currency, float(*amount), "hard", "in-game");
    } else {
        Game::SendLog("AppMetricController.PaymentSucceed exception", "The price is not a number", price)
            .Run();
    }
    Game::SendLog("Purchase", currency, price).Run();
}

void RouteToSocialNetwork(const std::string& where, const std::string& whatDo, const Log::Parameters& data) {
    if (where == "shop" && whatDo == "purchased") {
        RoutePurchase(data);
    } else if (where == "Battle" && whatDo == "CompleteMission10") {
        The<SocialNetwork>().LogAppEvent("CompleteMission10");
        The<SocialNetwork>().LogAppEvent("fb_mobile_level_achieved", {{"fb_level", "10"}});
    }
}

} // namespace

AnalyticsRoutes::AnalyticsRoutes(Ref<FirebaseStatistic> main) : statistic(std::move(main)) {
    The<Log>().onEvent.Add(*this, [this](const auto& where, const auto& whatDo, const auto& data) {
        RouteToSocialNetwork(where, whatDo, data);
        RouteToMain(whatDo, data);
    });
    playTime = Make<SessionTimer>(
        playTimeInterval, longestFirstDay, [this](float seconds) { ReportFirstDay(seconds); },
        [this](float seconds) {
            statistic->UserProperty("DayOnePlayedTime", "D2_" + Strings::ToText(seconds));
            ReportPlayTime("DayTwo", seconds);
        });
    // A saved key means a player who has been here before, and the early counts are for new ones.
    if (!The<Settings>().Has(seaUserKey))
        WatchFirstMinutes();
}

// The place of the event isn't looked at, so an "earn" counts wherever it happened. An event that
// lacks a parameter it needs is dropped.
void AnalyticsRoutes::RouteToMain(const std::string& whatDo, const Log::Parameters& data) {
    const auto *rank = data.Find("rank"), *level = data.Find("level"), *item = data.Find("nameItem");
    const auto *currency = data.Find("currency"), *value = data.Find("value");
    if (whatDo == "RANK" && rank)
        statistic->UserProperty("Rank", *rank);
    else if (whatDo == "levelup" && level)
        statistic->StandardEvent("level_up", {{"character", "Player"}, {"level", NumberOrText(*level)}});
    else if (whatDo == "earn" && currency && value)
        statistic->StandardEvent("earn_currency", {{"value", NumberOrText(*value)}, {"currency", *currency}});
    else if (whatDo == "spend" && currency && value && item)
        statistic->StandardEvent("spend_currency",
                                 {{"item", *item}, {"value", NumberOrText(*value)}, {"currency", *currency}});
}

// One report matches at most one mark: on the first day 600 seconds send DayOnePlayedTime_600 to
// both services, and 630 send nothing.
void AnalyticsRoutes::ReportPlayTime(const std::string& day, float seconds) {
    for (const int mark : {600, 1200, 2400}) {
        if (!IsAt(seconds, mark))
            continue;
        const auto name = fmt::format("{}PlayedTime_{}", day, mark);
        statistic->ActionEvent(CategoryEvent::GameDesign, name);
        The<SocialNetwork>().LogAppEvent(name);
    }
}

void AnalyticsRoutes::ReportFirstDay(float seconds) {
    // Lets the report at 600 through and stops the one at 630.
    if (seconds < 601)
        statistic->UserProperty("DayOnePlayedTime", "D1_" + Strings::ToText(seconds));
    ReportPlayTime("DayOne", seconds);
    if (IsAt(seconds, 600))
        The<SocialNetwork>().LogAppEvent("fb_mobile_achievement_unlocked", {{"fb_content_id", "D1-600"}});
    else if (IsAt(seconds, 1200))
        The<SocialNetwork>().LogAppEvent("fb_mobile_content_view", {{"fb_content_id", "D1-1200"}});
    else if (IsAt(seconds, 2400))
        statistic->ActionEvent(CategoryEvent::GameDesign, fmt::format("AdsView_{}", OfPlayer(AdsWatched)));
}

void AnalyticsRoutes::WatchFirstMinutes() {
    for (const EarlyCount& early : earlyCounts)
        Timer::In(*this, early.minutes * 60, [this, early] {
            // Read when the timer fires, so the count is the one reached by that minute.
            if (const int count = OfPlayer(early.count); count >= early.least && count <= early.most)
                statistic->UserProperty(early.property, fmt::format("{}min_{}", early.minutes, count));
        });
}
