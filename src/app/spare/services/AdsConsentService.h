#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

/// The advertising network's own way of asking for consent. On a desktop none is required.
class AdsConsentService {
public:
    enum class Status { Unknown, NotRequired, Required, Obtained };
    struct FormError {
        int code = 0;
        std::string message;
    };
    struct Parameters {
        bool tagForUnderAgeOfConsent = false;
        /// Hashed ids of the devices that count as standing in the European economic area.
        std::vector<std::string> testDevices;
    };
    using Done = std::function<void(const std::optional<FormError>&)>;

    Status status = Status::NotRequired;
    bool canRequestAds = true;

    virtual ~AdsConsentService() = default;

    /// Brings `status` up to date.
    virtual void Update(const Parameters&, const Done& done) { done({}); }
    virtual void ShowConsentForm(const Done& done) { done({}); }
    virtual void ShowPrivacyOptionsForm(const Done& done) { done({}); }
    virtual void Reset() {}
};
