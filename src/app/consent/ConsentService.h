#pragma once

#include "engine/core/Event.h"

#include <string>

/// The service that knows which consents the player's region asks for, and shows the legal banner.
/// On a desktop it is ready at once and has nothing to collect. It answers on the main thread.
class ConsentService {
public:
    struct Options {
        std::string rulesetId;
        int initTimeoutMillis = 10'000;
        int timeoutMillis = 10'000;
#ifdef NDEBUG
        bool debugMode = false;
#else
        bool debugMode = true;
#endif
        bool consentMediation = true;
        bool disableSystemBackButton = false;
    };
    struct Consent {
        std::string service;
        bool given = false;
    };
    using Consents = std::vector<Consent>;
    struct ReadyStatus {
        bool shouldCollectConsent = false;
        Consents consents;
        bool bannerRequiredAtLocation = false;
        std::string location;
        std::string region;
    };
    /// A service that a consent was handed on to.
    struct Mediation {
        std::string name;
        std::string templateId;
        bool mediated = false;
    };

    Event<const std::vector<Mediation>&> onMediation;

    virtual ~ConsentService() = default;

    virtual void Configure(const Options&) {}
    virtual void Initialize(std::function<void(const ReadyStatus&)> onReady,
                            std::function<void(const std::string&)> /*onError*/) {
        onReady({});
    }
    virtual void ShowFirstLayer(std::function<void(const Consents&)> onAnswer) { onAnswer({}); }
    virtual void ClearUserSession() {}
};
