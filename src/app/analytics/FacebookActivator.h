#pragma once

#include "app/analytics/EventParameters.h"
#include "engine/core/Event.h"
#include "engine/core/Ref.h"

/// Whether the player allows tracking across apps, which only iOS asks: `The<TrackingPermission>()`.
struct TrackingPermission {
    bool ATTrackingEnableStatus = false;
    Event<bool> onTrackChange;
};

/// Starts the social network's service and keeps it told about consent and pauses.
class FacebookActivator : public Tracked {
public:
    FacebookActivator();

    /// The last one built; null before that.
    static Ref<FacebookActivator> Instance();

    void SetUserConsent(bool consent);
    void SetAdvertiserTrackingEnabled(bool enable);
    void LogEvent(const std::string& eventName, const EventParameters& parameters = {});
    void OnApplicationPause(bool paused);

private:
    void Activate();
    void OnInitialized();
};
