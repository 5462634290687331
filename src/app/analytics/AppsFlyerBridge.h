#pragma once

#include "engine/scene/Component.h"

/// The bridge to the attribution service, added to the start node once the player has consented.
class AppsFlyerBridge : public Component {
public:
    void Start() override;

    /// From now on the shop's purchases are reported.
    void SubscribePurchase();
    void LogPurchase(const std::string& productName, const std::string& currency,
                     const std::string& price) const;

private:
    bool initialized = false;
};
