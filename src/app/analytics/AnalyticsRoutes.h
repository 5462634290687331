#pragma once

#include "app/analytics/FirebaseStatistic.h"
#include "foundation/log/Log.h"
#include "foundation/time/SessionTimer.h"

/// Turns chosen events of the `Log`, the play time of the first day and the first minutes of a new player
/// into calls of the analytics services, for as long as it lives.
class AnalyticsRoutes : public Tracked {
public:
    explicit AnalyticsRoutes(Ref<FirebaseStatistic> statistic);

private:
    void RouteToMain(const std::string& whatDo, const Log::Parameters& data);
    void ReportPlayTime(const std::string& day, float seconds);
    void ReportFirstDay(float seconds);
    void WatchFirstMinutes();

    Ref<FirebaseStatistic> statistic;
    Owned<SessionTimer> playTime;
};
