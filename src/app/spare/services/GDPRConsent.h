#pragma once

#include "app/spare/services/AdsConsentService.h"
#include "engine/scene/Component.h"

/// For a scene that lets the advertising network ask for consent, in place of the game's own window.
class GDPRConsent : public Component {
public:
    /// The last form failed.
    bool error = false;
    /// The player has refused personalised advertising.
    bool noAllow = false;

    void Start() override;

    /// Asks again where the last answer was a failure or a refusal.
    void Ask();
    /// Asks again wherever consent is needed at all.
    void RepeatAsk();

private:
    using Outcome = std::optional<AdsConsentService::FormError>;

    void Request();
    void OnConsentInfoUpdated(const Outcome& failure);
    void OnFormDismissed(const Outcome& failure);
    void Settle(bool consented, bool socialConsent);
    AdsConsentService::Done Then(void (GDPRConsent::*next)(const Outcome&));
};
