/*
 * Turns what an advertisement paid into reports for several analytics services. An interstitial is
 * reported to the game's events, the social network and the attribution service; a rewarded video
 * to the first two, by a simpler event. Interstitial payments are also collected in a buffer that
 * belongs to the Facebook tracker and is saved after each addition. When it is full, their sum is
 * sent as one purchase and the buffer starts again.
 */
#include "shop/ads/AdRevenue.h"

#include "app/analytics/FacebookEventsTracker.h"
#include "app/analytics/GameEventsService.h"
#include "app/analytics/SocialNetwork.h"
#include "engine/core/Strings.h"
#include "foundation/log/Log.h"
#include "platform/device/AnalyticsLog.h"

namespace {

constexpr auto networkName = "AdMob";

// Payments come in millionths of the currency: 2500 micros are 0.0025.
float RevenueOf(const AdPayment& payment) {
    return static_cast<float>(payment.micros) / 1'000'000;
}

} // namespace

void AdRevenue::HandleAdPaidEventInter(const AdPayment& payment) {
    const float revenue = RevenueOf(payment);
    if (revenue <= 0)
        return;
    The<GameEventsService>().AdRevenue("interstitial", networkName, "inter", revenue);
    SendSocialAdImpression({revenue, networkName, "inter"});
    SendImpressionData(revenue, payment.currency);
}

// Does not go through the buffer, so rewarded videos are not part of the sums sent as purchases.
void AdRevenue::HandleAdPaidEventReward(const AdPayment& payment) {
    const float revenue = RevenueOf(payment);
    if (revenue <= 0)
        return;
    The<GameEventsService>().AdRevenue("rewarded", networkName, "reward", revenue);
    The<SocialNetwork>().LogAppEvent(
        "AdImpression", {{"ad_type", "reward"}, {"ad_network", networkName}, {"revenue", revenue}});
}

void AdRevenue::SendSocialAdImpression(const AdInfo& adInfo) {
    auto& network = The<SocialNetwork>();
    // Lower case serves the comparison alone; the format is sent as it was given.
    const auto format = Strings::ToLower(adInfo.AdFormat);
    // Before the network is ready an impression is dropped altogether: it is not put into the
    // buffer for later.
    if (format == "banner" || format == "leader" || !network.IsInitialized())
        return;
    // The event carries at least one cent. A payment of 0.004 is sent as 0.01, while the buffer
    // below keeps 0.004, so the sums stay exact.
    const double value = std::max(adInfo.Revenue, 0.01);
    network.LogAppEvent("ad_revenue_max",
                        {{"value", value},
                         {"fb_num_items", 1},
                         {"fb_currency", "USD"},
                         {"fb_content_type", adInfo.AdFormat},
                         {"fb_content_id", adInfo.NetworkName}},
                        value);
    Log::Info(fmt::format("Impression of {} from {}: {}, earned {}", adInfo.AdFormat, adInfo.NetworkName,
                          value, adInfo.Revenue));

    auto& tracker = The<FacebookEventsTracker>();
    auto& buffer = tracker.fbPurchaseEvents;
    // Added before the question whether the buffer is full, so the payment that fills it is part
    // of the sum.
    buffer.push_back({adInfo.Revenue});
    if (tracker.IsBufferFull()) {
        double sum = 0;
        for (const auto& impression : buffer)
            sum += impression.revenue;
        network.LogPurchase(sum, "USD",
                            {{"fb_num_items", int(buffer.size())},
                             {"fb_currency", "USD"},
                             {"fb_content_type", "ad_revenue"}});
        Log::Info(fmt::format("{} impressions of {} earned {}", buffer.size(), adInfo.AdFormat, sum));
        // Cleared last, as both the purchase and the log line above still need its size.
        buffer.clear();
    } else {
        Log::Info(fmt::format("{} of {} impressions collected", buffer.size(),
                              FacebookEventsTracker::FbPurchaseEventsBufferSize));
    }
    // Saved on both paths: a part-filled buffer outlasts a restart, and one that was sent is not
    // sent again.
    tracker.SaveFbEventsBuffer();
}

// Nothing but the currency and the revenue varies between calls; the other values are fixed.
void AdRevenue::SendImpressionData(double revenue, const std::string& currency) {
    The<AnalyticsLog>().Event(AnalyticsLog::Service::Attribution, "ad_revenue",
                              AsObject({{"network", "monetizationNetworkEx"},
                                        {"mediation", networkName},
                                        {"currency", currency},
                                        {"revenue", revenue},
                                        {"ad_type", "Banner"},
                                        {"placement", "place"}}));
}
