#pragma once

#include "app/analytics/EventParameters.h"

#include <functional>
#include <optional>

/// Stands in for the social network's service, and answers at once: `The<SocialNetwork>()`.
/// It takes events only once it is initialised.
class SocialNetwork {
public:
    bool IsInitialized() const { return initialized; }
    /// `onHide` hears false while a screen of the service covers the game, and true when the game shows
    /// again.
    void Init(const std::function<void()>& onComplete, std::function<void(bool isGameShown)> onHide = {});
    void ActivateApp();
    /// "LDU" for limited data use, or empty.
    void SetDataProcessingOption(const std::string& option);
    void SetAdvertiserIdCollection(bool enabled);
    void SetAdvertiserTracking(bool enabled);

    void LogAppEvent(const std::string& name, const EventParameters& parameters = {},
                     std::optional<double> valueToSum = {});
    void LogPurchase(double amount, const std::string& currency, EventParameters parameters);

    /// Opens the service's share page in the browser. The error is empty when that worked.
    void ShareLink(const std::string& url, const std::string& title, const std::string& description,
                   const std::string& urlImage,
                   const std::function<void(const std::string& error)>& onAnswer);

private:
    bool initialized = false;
    std::function<void(bool)> onHide;
};
