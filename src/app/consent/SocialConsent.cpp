/*
 * Passes the answer on at once if the network is initialized, and otherwise hands it to Init() as
 * the callback. Without a FacebookActivator nothing is told.
 */
#include "app/consent/SocialConsent.h"

#include "app/analytics/FacebookActivator.h"
#include "app/analytics/SocialNetwork.h"
#include "engine/core/Globals.h"

void SwitchSocialConsent(bool consent) {
    const auto tell = [consent] {
        if (const auto activator = FacebookActivator::Instance())
            activator->SetUserConsent(consent);
    };
    auto& network = The<SocialNetwork>();
    network.IsInitialized() ? tell() : network.Init(tell);
}
