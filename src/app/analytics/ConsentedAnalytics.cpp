/*
 * Brings up the analytics services in a fixed order: game events, the attribution bridge, metrics,
 * and last the controller that reports through metrics. The bridge and the metrics activation are
 * each guarded by a check, while the controller is built anew on every call.
 */
#include "app/analytics/ConsentedAnalytics.h"

#include "app/analytics/AppMetricController.h"
#include "app/analytics/AppsFlyerBridge.h"
#include "app/analytics/GameEventsService.h"
#include "app/analytics/MetricsService.h"
#include "app/social/CreateSocialPlatform.h"
#include "app/user/User.h"
#include "engine/scene/Node.h"
#include "platform/storage/Settings.h"
#include "player/GameData.h"
#include "shop/ads/AdmobWrapper.h"

namespace {

// Falls back to the stored ID when there is no user object or its profile has no ID yet.
std::string PlayerID() {
    const auto user = The<GameData>().Objects.Get<User>();
    return user && !user->Profile().ID.empty() ? user->Profile().ID : StoredUserID();
}

void ActivateMetrics() {
    constexpr auto activatedBefore = "am_activated";
    // The setting must be looked up before the next line writes it, or no launch would ever count
    // as the first.
    The<MetricsService>().Activate(PlayerID(), !The<Settings>().Has(activatedBefore));
    The<Settings>().SetInt(activatedBefore, 1);
}

} // namespace

void StartConsentedAnalytics(Node& startNode, const Ref<IMyAdvertisement>& advertisement) {
    The<GameEventsService>().Initialize();
    if (!startNode.Get<AppsFlyerBridge>())
        startNode.Add<AppsFlyerBridge>()->SubscribePurchase();
    if (!The<MetricsService>().IsActivated())
        ActivateMetrics();
    The<Owned<AppMetricController>>() = Make<AppMetricController>(advertisement.As<AdmobWrapper>());
}
