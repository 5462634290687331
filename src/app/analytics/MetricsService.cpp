/*
 * Logs the activation settings of the metrics service and, from then on, the events reported to
 * it.
 */
#include "app/analytics/MetricsService.h"

#include "engine/core/Globals.h"
#include "platform/device/AnalyticsLog.h"
#include "platform/storage/Services.h"

// Each call logs the settings again, so callers that want a single activation check IsActivated
// first. The launch flag is inverted: a first launch sends firstActivationAsUpdate as false, a
// later one as true.
void MetricsService::Activate(const std::string& userProfileID, bool isFirstLaunch) {
    activated = true;
    The<AnalyticsLog>().Setup(AnalyticsLog::Service::Metrics, "Activate",
                              AsObject({{"hasKey", !The<Services>().Get("metricsKey").empty()},
                                        {"firstActivationAsUpdate", !isFirstLaunch},
                                        {"crashReporting", true},
                                        {"dataSending", true},
                                        {"sessionTimeout", 300},
                                        {"locationTracking", false},
                                        {"logs", false},
                                        {"userProfileID", userProfileID}}));
}

void MetricsService::Report(const std::string& name, const EventParameters& parameters) const {
    // An event reported before activation is lost, which is why AppMetricController checks
    // IsActivated before it counts a level.
    if (activated)
        The<AnalyticsLog>().Event(AnalyticsLog::Service::Metrics, name, AsObject(parameters));
}
