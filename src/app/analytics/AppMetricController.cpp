/*
 * Turns level, advertising, tutorial and payment moments into named events and hands them to
 * MetricsService. The constructor hooks the wrapper's advertisement events, which are reported
 * under the placement last stored for their type by SetAdsContext or TrackAdsAvailable. LevelStart
 * fills the level number, mode and count, and LevelFinish closes the level that it opened.
 * Advertising, tutorial and payment events pass through ReportWithLevel, which adds those level
 * values where they are set.
 */
#include "app/analytics/AppMetricController.h"

#include "app/analytics/MetricsService.h"
#include "engine/core/Globals.h"
#include "platform/device/Device.h"
#include "platform/storage/Settings.h"
#include "platform/time/Clock.h"
#include "shop/ads/AdmobWrapper.h"

namespace {

// These texts go out as event values and do not follow the enumerators' spelling, so renaming an
// enumerator must leave them alone. The text after the switch is reached only by a value outside
// the four cases.
const char* TextOf(Placement placement) {
    switch (placement) {
    case Placement::MultGoldAfterBattle:
        return "multy_gold_afterbattle";
    case Placement::GoldChestSettlement:
        return "gold_chest_settlement";
    case Placement::SetupEquip:
        return "setup_equip";
    case Placement::AfterBattle:
        return "after_battle";
    }
    return "unknown";
}

} // namespace

// The count resumes from the stored setting, so it runs on across launches instead of starting at
// zero.
AppMetricController::AppMetricController(Ref<AdmobWrapper> wrapper)
    : admob(std::move(wrapper)), levelCount(The<Settings>().GetInt(KeyLevelCount)) {
    // Registered before the wrapper is tested, so Instance() also works where there are no
    // advertisements, and levels and payments can still be reported.
    The<Ref<AppMetricController>>() = this;
    if (!admob)
        return;
    using enum AdType;
    // The handlers read the placement when the event fires, not when they are added, so a later
    // SetAdsContext call takes effect without subscribing again.
    admob->rewardedVideoShown.Add(*this, [this] { VideoAdsStarted(Rewarded, rewardedPlacement, "start"); });
    admob->rewardedVideoFinished.Add(*this,
                                     [this] { VideoAdsWatch(Rewarded, rewardedPlacement, "watched"); });
    admob->rewardedVideoClosed.Add(*this, [this] { VideoAdsWatch(Rewarded, rewardedPlacement, "canceled"); });
    admob->interShown.Add(*this, [this] { VideoAdsStarted(Interstitial, interPlacement, "start"); });
    // An interstitial has no separate finished event here, so closing one counts as watched, while
    // closing a rewarded video is reported as canceled.
    admob->interClosed.Add(*this, [this] { VideoAdsWatch(Interstitial, interPlacement, "watched"); });
}

Ref<AppMetricController> AppMetricController::Instance() {
    return The<Ref<AppMetricController>>();
}

void AppMetricController::LevelStart(int levelNumber, const std::string& gameMode) {
    // Leaving before any field changes means that a level begun without activation is not counted,
    // and its LevelFinish finds no open level.
    if (!The<MetricsService>().IsActivated())
        return;
    currentGameMode = gameMode;
    currentLevelNumber = levelNumber;
    // Incremented before it is stored and reported: with 7 in the settings, this start stores 8
    // and sends level_count 8.
    The<Settings>().SetInt(KeyLevelCount, ++levelCount);
    startTime = The<Clock>().RealTime();
    inLevel = true;
    The<MetricsService>().Report("level_start", Level());
}

void AppMetricController::LevelFinish(const std::string& result) {
    // Reads the flag and clears it in one step. A second finish, or one without a start, returns
    // here, so MarkGameClosedPendingFinish adds nothing after a normal finish.
    if (!std::exchange(inLevel, false))
        return;
    auto parameters = Level();
    parameters["result"] = result;
    // The cast drops the fraction, so 92.7 becomes 92, and the lower bound turns a negative
    // difference into 0.
    parameters["time"] = std::max(0, int(The<Clock>().RealTime() - startTime));
    The<MetricsService>().Report("level_finish", parameters);
}

void AppMetricController::SetAdsContext(AdType adType, Placement placement) {
    (adType == AdType::Rewarded ? rewardedPlacement : interPlacement) = placement;
}

void AppMetricController::TrackAdsAvailable(AdType adType, Placement placement) {
    if (!The<MetricsService>().IsActivated())
        return;
    // Stored whatever the answer below, so the wrapper's later events of this type carry this
    // placement.
    SetAdsContext(adType, placement);
    // The wrapper is tested first because IsLoaded is called through it.
    const bool available = admob && admob->IsLoaded(adType == AdType::Rewarded ? "REWARD" : "INTER") &&
                           The<Device>().IsInternetReachable();
    ReportAd("video_ads_available", adType, placement, available ? "success" : "not_available");
}

void AppMetricController::VideoAdsStarted(AdType adType, Placement placement,
                                          const std::string& result) const {
    ReportAd("video_ads_started", adType, placement, result);
}

void AppMetricController::VideoAdsWatch(AdType adType, Placement placement, const std::string& result) const {
    ReportAd("video_ads_watch", adType, placement, result);
}

void AppMetricController::Tutorial(const std::string& stepName) const {
    ReportWithLevel("tutorial", {{"step_name", stepName}});
}

void AppMetricController::ReportTutorial(const std::string& stepName) {
    if (const auto metrics = Instance())
        metrics->Tutorial(stepName);
}

void AppMetricController::PaymentSucceed(const std::string& inappId, const std::string& currency, float price,
                                         const std::string& inappType, const std::string& inappSource) const {
    ReportWithLevel("payment_succeed", {{"inapp_id", inappId},
                                        {"currency", currency},
                                        {"price", price},
                                        {"inapp_type", inappType},
                                        {"inapp_source", inappSource}});
}

// Used for the level's own events and sends all three values as they are, whereas ReportWithLevel
// leaves out a zero or an empty one.
EventParameters AppMetricController::Level() const {
    return {
        {"level_number", currentLevelNumber}, {"level_count", levelCount}, {"game_mode", currentGameMode}};
}

void AppMetricController::ReportAd(const std::string& name, AdType adType, Placement placement,
                                   const std::string& result) const {
    ReportWithLevel(name, {{"ad_type", adType == AdType::Rewarded ? "rewarded" : "interstitial"},
                           {"placement", TextOf(placement)},
                           {"result", result},
                           {"connection", The<Device>().IsInternetReachable() ? 1 : 0}});
}

// The parameters are taken by value, so the level values are added to a copy. A number of 0 or an
// empty mode means that no level has started in this run. With a stored count of 7 and no level
// yet, an event gains level_count 7 and nothing else.
void AppMetricController::ReportWithLevel(const std::string& name, EventParameters parameters) const {
    if (currentLevelNumber > 0)
        parameters["level_number"] = currentLevelNumber;
    if (levelCount > 0)
        parameters["level_count"] = levelCount;
    if (!currentGameMode.empty())
        parameters["game_mode"] = currentGameMode;
    The<MetricsService>().Report(name, parameters);
}
