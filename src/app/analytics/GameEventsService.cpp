/*
 * Shapes progress, advertising revenue and purchases into JSON objects and writes them to the game
 * events log. The specific methods all go through Custom, which alone checks whether the service
 * is initialized, so a new kind of event should use it too.
 */
#include "app/analytics/GameEventsService.h"

#include "engine/core/Globals.h"
#include "platform/device/AnalyticsLog.h"

void GameEventsService::Custom(const std::string& name, Json value) const {
    // Events that come too early are dropped, not queued for Initialize.
    if (initialized)
        The<AnalyticsLog>().Event(AnalyticsLog::Service::GameEvents, name, std::move(value));
}

// The status is fixed, so only completed stages can be told this way, not starts or failures.
void GameEventsService::Progression(const std::string& environment, const std::string& stage) const {
    Custom("progression",
           AsObject({{"status", "completed"}, {"environment", environment}, {"stage", stage}}));
}

void GameEventsService::AdRevenue(const std::string& adType, const std::string& provider,
                                  const std::string& unit, double revenue) const {
    Custom("ad", AsObject({{"type", adType}, {"provider", provider}, {"unit", unit}, {"revenue", revenue}}));
}

void GameEventsService::Purchase(const std::string& productID, const std::string& currency,
                                 double price) const {
    Custom("purchase", AsObject({{"product", productID}, {"currency", currency}, {"price", price}}));
}
