/*
 * Initialises the social network's service, or activates the app if that is already done, and
 * passes consent on to it. Activate runs on construction and on each return from a pause. When
 * initialisation answers, OnInitialized activates the app and applies a consent decision made
 * earlier.
 */
#include "app/analytics/FacebookActivator.h"

#include "app/analytics/SocialNetwork.h"
#include "foundation/info/GameInfo.h"
#include "platform/Console.h"
#include "platform/device/Device.h"
#include "platform/time/Clock.h"

namespace {

bool IsIOS() {
    return The<Device>().platform == PlatformKind::IOS;
}

} // namespace

// Subscribing and registering come before Activate, because the service may answer at once and run
// OnInitialized inside this constructor.
FacebookActivator::FacebookActivator() {
    The<TrackingPermission>().onTrackChange.Add(
        *this, [this](bool enable) { SetAdvertiserTrackingEnabled(enable); });
    The<Ref<FacebookActivator>>() = this;
    Activate();
}

Ref<FacebookActivator> FacebookActivator::Instance() {
    return The<Ref<FacebookActivator>>();
}

void FacebookActivator::Activate() {
    auto& network = The<SocialNetwork>();
    if (network.IsInitialized())
        return network.ActivateApp();
    // The second callback stops game time while the service covers the game, with scale 0, and
    // sets it back to 1 afterwards.
    network.Init(
        [self = Ref(this)] {
            // The reference is tested because the activator may be gone by the time the answer
            // comes.
            if (self)
                self->OnInitialized();
        },
        [](bool isGameShown) { The<Clock>().timeScale = isGameShown ? 1 : 0; });
}

void FacebookActivator::OnInitialized() {
    if (The<SocialNetwork>().IsInitialized())
        The<SocialNetwork>().ActivateApp();
    else
        Console::Info("The social network's service failed to initialise");
    // If the player has not been asked yet, no consent setting is sent; SetUserConsent has to be
    // called after the answer.
    if (The<GameInfo>().gdprAsked)
        SetUserConsent(The<GameInfo>().gdprConsented);
}

void FacebookActivator::SetUserConsent(bool consent) {
    // On iOS the id is collected only with both consent and the tracking permission; elsewhere
    // consent alone decides. A consenting iOS player without the permission gets collection off,
    // yet no limited data use, since that option follows consent only.
    const bool collect = consent && (!IsIOS() || The<TrackingPermission>().ATTrackingEnableStatus);
    The<SocialNetwork>().SetDataProcessingOption(consent ? "" : "LDU");
    The<SocialNetwork>().SetAdvertiserIdCollection(collect);
    Console::Info("Collection of the advertiser id is {}", collect ? "on" : "off");
}

void FacebookActivator::SetAdvertiserTrackingEnabled(bool enable) {
    if (IsIOS())
        The<SocialNetwork>().SetAdvertiserTracking(enable);
}

void FacebookActivator::LogEvent(const std::string& eventName, const EventParameters& parameters) {
    The<SocialNetwork>().LogAppEvent(eventName, parameters);
}

void FacebookActivator::OnApplicationPause(bool paused) {
    if (!paused)
        Activate();
}
