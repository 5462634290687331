#pragma once

#include "app/analytics/EventParameters.h"

/// Stands in for the second analytics service, which takes events once it is activated:
/// `The<MetricsService>()`.
class MetricsService {
public:
    void Activate(const std::string& userProfileID, bool isFirstLaunch);
    bool IsActivated() const { return activated; }
    /// Sends the event at once.
    void Report(const std::string& name, const EventParameters& parameters) const;

private:
    bool activated = false;
};
