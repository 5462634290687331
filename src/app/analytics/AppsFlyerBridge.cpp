/*
 * Reports the attribution service's set-up and the shop's purchases to AnalyticsLog. Start sends
 * the settings and then marks the bridge as initialized. SubscribePurchase listens to the game's
 * log and passes matching entries to LogPurchase, but only once Start has run.
 */
#include "app/analytics/AppsFlyerBridge.h"

#include "app/analytics/EventParameters.h"
#include "foundation/log/Log.h"
#include "platform/device/AnalyticsLog.h"
#include "platform/storage/Services.h"

REGISTER_COMPONENT(AppsFlyerBridge);

namespace {

constexpr auto service = AnalyticsLog::Service::Attribution;

} // namespace

void AppsFlyerBridge::Start() {
    auto& log = The<AnalyticsLog>();
    // Only whether a key is present is logged, not the key itself.
    log.Setup(service, "Init",
              AsObject({{"hasKey", !The<Services>().Get("attributionKey").empty()}, {"app", "appID"}}));
    log.Setup(
        service, "Consent",
        AsObject(
            {{"regulated", true}, {"dataUsage", true}, {"adsPersonalization", true}, {"adStorage", true}}));
    // Both consent entries go out before "Start", so they stand ahead of it in the log.
    log.Setup(service, "CollectConsentString", true);
    log.Setup(service, "Start");
    initialized = true;
}

void AppsFlyerBridge::SubscribePurchase() {
    // The data is taken by value, so looking up names with [] works on a copy. A purchase logged
    // before Start has run is dropped, not kept for later.
    The<Log>().onEvent.Add(*this, [this](const auto& where, const auto& whatDo, Log::Parameters data) {
        if (initialized && where == "shop" && whatDo == "purchased" && !data.empty())
            LogPurchase(data["ProductID"], data["Currency"], data["Price"]);
    });
}

void AppsFlyerBridge::LogPurchase(const std::string& productName, const std::string& currency,
                                  const std::string& price) const {
    The<AnalyticsLog>().Event(service, "purchase",
                              AsObject({{"product", productName}, {"price", price}, {"currency", currency}}));
}
