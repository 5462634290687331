#pragma once

#include "engine/time/Routine.h"

class UserConsentManager;

enum class ATTManagerAuthorizationStatus { NotDetermined, Authorised, Denied, Restricted };

/// One step of asking for consent.
class BaseStep : public Tracked {
public:
    explicit BaseStep(UserConsentManager& manager) : manager(manager) {}

    virtual bool IsStepReadyToDo() const { return true; }
    virtual Routine DoStep() = 0;

protected:
    /// Shows the service's banner and keeps its answer.
    Routine AskByBanner();

    UserConsentManager& manager;
};

/// Wakes the consent service, without waiting for it.
class InitStep : public BaseStep {
public:
    using BaseStep::BaseStep;
    Routine DoStep() override;
};

/// Shows the game's own window, unless the player has accepted it before.
class GdprStep : public BaseStep {
public:
    using BaseStep::BaseStep;
    Routine DoStep() override;
};

/// Waits a while for the service, and shows its banner where the region asks for one.
class CmpStep : public BaseStep {
public:
    static constexpr float MaxTimeWaitingCmp = 20;

    using BaseStep::BaseStep;
    Routine DoStep() override;
};

/// Shows the banner because the player asks for it.
class SettingsCmpStep : public BaseStep {
public:
    using BaseStep::BaseStep;
    bool IsStepReadyToDo() const override;
    Routine DoStep() override;

private:
    bool isShowing = false;
};

/// Asks whether the player may be tracked across apps, which only iOS wants to know.
class AttStep : public BaseStep {
public:
    /// Whether the flow at the start leaves the question about tracking out.
    bool callAttOnlyOnDemand = false;

    using BaseStep::BaseStep;
    bool IsStepReadyToDo() const override;
    Routine DoStep() override;

protected:
    virtual void TakeAnswer(ATTManagerAuthorizationStatus status);
};

/// The same question for a moment that the game chooses; it keeps the answer.
class PrewarmedAttStep : public AttStep {
public:
    ATTManagerAuthorizationStatus attConsent = ATTManagerAuthorizationStatus::NotDetermined;

    using AttStep::AttStep;

private:
    void TakeAnswer(ATTManagerAuthorizationStatus status) override {
        AttStep::TakeAnswer(attConsent = status);
    }
};
