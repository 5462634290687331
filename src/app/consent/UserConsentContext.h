#pragma once

#include "app/consent/ConsentService.h"

#include <optional>

/// What the player has answered, in this run and, through the settings store, in earlier ones.
class UserConsentContext {
public:
    static constexpr const char* version = "5.6.1";

    /// As the banner last gave them.
    ConsentService::Consents CmpConsents;
    std::optional<ConsentService::ReadyStatus> readyStatus;
    bool CmpInitializationError = false;
    bool isAttShownThisTime = false, isGdprShownThisTime = false, isCmpShownThisTime = false;

    bool GdprEverAnswered() const;
    bool GdprConsent() const;
    /// Withdrawing forgets that the question was ever asked.
    void SetGdprConsent(bool given);

    bool AttEverAnswered() const;
    void SetAttAnswered();

    bool CmpEverShown() const;
    void SetCmpAnswered();
    void ResetCmpAnswered();
    bool ServiceListsConsents() const { return readyStatus && !readyStatus->consents.empty(); }

    void SaveVersionOfUcmAsCurrent();
};
