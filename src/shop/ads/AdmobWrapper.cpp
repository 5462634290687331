#include "shop/ads/AdmobWrapper.h"

#include "app/analytics/FacebookEventsTracker.h"
#include "app/analytics/SocialNetwork.h"
#include "engine/core/Globals.h"
#include "engine/core/Strings.h"

AdmobWrapper::AdmobWrapper() {
    IntervalShowInterAds = 70;
    The<FacebookEventsTracker>().LoadFbEventsBuffer();
}

void AdmobWrapper::Load(const std::string&, const std::string&, Callback, OnFail onFail) {
    if (onFail)
        onFail("No advertising network serves this device");
}

void AdmobWrapper::SendFacebookAdImpression(const AdInfo& adInfo) {
    auto& network = The<SocialNetwork>();
    const auto format = Strings::ToLower(adInfo.AdFormat);
    if (format == "banner" || format == "leader" || !network.IsInitialized())
        return;
    const double value = std::max(adInfo.Revenue, 0.01);
    network.LogAppEvent("ad_revenue_max",
                        {{"value", value},
                         {"fb_num_items", 1},
                         {"fb_currency", "USD"},
                         {"fb_content_type", adInfo.AdFormat},
                         {"fb_content_id", adInfo.NetworkName}},
                        value);

    auto& tracker = The<FacebookEventsTracker>();
    auto& buffer = tracker.fbPurchaseEvents;
    buffer.push_back({adInfo.Revenue});
    if (tracker.IsBufferFull()) {
        double sum = 0;
        for (const auto& impression : buffer)
            sum += impression.revenue;
        network.LogPurchase(sum, "USD",
                            {{"fb_num_items", int(buffer.size())}, {"fb_content_type", "ad_revenue"}});
        buffer.clear();
    }
    tracker.SaveFbEventsBuffer();
}
