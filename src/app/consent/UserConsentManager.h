#pragma once

#include "app/consent/ConsentSteps.h"
#include "app/consent/UserConsentContext.h"
#include "app/consent/UserConsentSettings.h"

/// Asks the player for consent before any service may collect data, and remembers the answers.
class UserConsentManager : public Tracked {
public:
    static constexpr const char* ManagerVersion = UserConsentContext::version;

    UserConsentSettings settings;
    UserConsentLocalization localization;
    UserConsentContext context;

    /// Throws `DataError` where the settings are missing or lack the window or the banner.
    UserConsentManager();
    static UserConsentManager& Instance() { return The<UserConsentManager>(); }

    /// Returns at once. The callback runs however the steps end, also when one of them fails.
    void StartFlow(const Tracked& owner, std::function<void()> onFlowFinished);
    bool GdprConsent() const { return context.GdprConsent(); }
    void RemoveConsent();

    /// Ends when the player confirms. Opened from the settings, it changes no stored answer.
    Routine ShowGdprWindow(bool fromSettings, std::string languageCode = {});
    Routine ShowCmpFromSettings() { return settingsCmpStep.DoStep(); }
    bool NeedShowCmpButton() const { return context.ServiceListsConsents() && context.CmpEverShown(); }
    bool CmpIsReadyButNotShown() const;
    Routine TryShowCmpIfNeverShown();

    static bool IsIosAttVersion();
    void CheckATTStatus(const std::function<void(ATTManagerAuthorizationStatus)>& callback) const {
        callback(ATTManagerAuthorizationStatus::Authorised);
    }
    Routine ShowAtt() { return prewarmedAttUcmStep.DoStep(); }

    static void Log(const std::string& text);
    static void LogWarning(const std::string& text);
    static void LogError(const std::string& text);

private:
    Owned<BaseStep> MakeStep(ConsentStepKind kind);
    Routine Flow();

    InitStep initStep{*this};
    SettingsCmpStep settingsCmpStep{*this};
    PrewarmedAttStep prewarmedAttUcmStep{*this};
    OwnedList<BaseStep> steps;
};
