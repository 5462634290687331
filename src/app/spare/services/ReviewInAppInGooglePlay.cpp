/*
 * Walks through a store review in two steps, request and launch, waiting a frame for each; a
 * failed request ends the routine before the launch.
 */
#include "app/spare/services/ReviewInAppInGooglePlay.h"

#include "platform/Console.h"
#include "platform/device/Device.h"

REGISTER_COMPONENT(ReviewInAppInGooglePlay);

void ReviewInAppInGooglePlay::Awake() {
    Answer("RunReview", [this] { RunReview(); });
}

Routine ReviewInAppInGooglePlay::Review() {
    Console::Info("RunReview");
    if (The<Device>().insideEditor || The<Device>().platform != PlatformKind::Android)
        co_return;
    auto& service = The<ReviewService>();
    co_await NextFrame();
    if (!service.requestError.empty())
        co_return Console::Info("{}", service.requestError);
    Console::Info("RunReview 2");
    Console::Info("{}", service.reviewInfo);
    // Counted before the outcome is read, so a launch that ends in launchError counts too.
    ++service.launches;
    co_await NextFrame();
    Console::Info("{}", service.launchError.empty() ? "RunReview 3" : service.launchError);
}
