#pragma once

#include "app/analytics/IStatistic.h"
#include "app/notifications/INotifyController.h"
#include "app/sharing/IShareContent.h"
#include "app/social/ISocialPlatformExt.h"
#include "engine/core/Owned.h"
#include "foundation/ads/IMyAdvertisement.h"
#include "foundation/net/Request.h"

/// The services of a run. The start component makes it and fills it; every state holds it.
class Game : public Tracked {
public:
    Owned<ISocialPlatformExt> SocialPlatform;
    Owned<IMyAdvertisement> Advertisement;
    Owned<IStatistic> Statistic;
    Owned<IShareContent> Share;
    Owned<IShareContent> ShareFB;
    Owned<IDynamicLinkReciever> DynamicLink;

    static bool& IsFocus();
    static Owned<INotifyController>& Notify();

    /// An error report for the caller to run. It goes out only where an address is set for it.
    static Request<std::string> SendLog(const std::string& type, const std::string& condition,
                                        const std::string& trace);
};
