#pragma once

#include "shop/ads/IAdNetwork.h"

/// Tells the analytics services what advertisements have earned. A payment of nothing is not reported.
namespace AdRevenue {

struct AdInfo {
    double Revenue = 0; ///< US dollars.
    std::string NetworkName;
    std::string AdFormat;
};

void HandleAdPaidEventInter(const AdPayment& payment);
void HandleAdPaidEventReward(const AdPayment& payment);

/// Tells the social network what an advertisement earned, and of every fifteen their sum.
void SendSocialAdImpression(const AdInfo& adInfo);
/// The record for the attribution service. It calls every format a banner.
void SendImpressionData(double revenue, const std::string& currency);

} // namespace AdRevenue
