/*
 * Runs the single steps of asking for consent, as routines that share their state through
 * manager.context. InitStep starts the service and returns without waiting for it. The service's
 * callbacks fill in readyStatus or CmpInitializationError, and CmpStep polls for them, so InitStep
 * has to run first. GdprStep and both banner steps wait for the player, while AttStep puts its
 * question and leaves the answer to a callback.
 */
#include "app/consent/ConsentSteps.h"

#include "app/analytics/FacebookActivator.h"
#include "app/consent/UserConsentManager.h"
#include "engine/core/Strings.h"
#include "engine/time/Next.h"
#include "platform/device/Device.h"

namespace {

constexpr float waitWhenOffline = 5;

template <class... A> void Say(std::string_view pattern, const A&... values) {
    UserConsentManager::Log(Strings::Format(pattern, values...));
}

void SayMediation(const std::vector<ConsentService::Mediation>& applied) {
    Say("Consent Mediation: here we go!");
    for (const auto& service : applied)
        Say("Applied to: {0} with id {1}. Mediated: {2}", service.name, service.templateId, service.mediated);
    Say("Consent Mediation: thats all!");
}

} // namespace

Routine BaseStep::AskByBanner() {
    // Shared with the callback, so that the event still exists if the service answers after this
    // routine is gone.
    const auto answered = std::make_shared<Event<const ConsentService::Consents&>>();
    // Listens before the banner is shown, since a service may answer inside ShowFirstLayer(), as
    // the default one does. There is no time limit: without an answer the routine does not go on.
    Next answer(*answered);
    manager.context.isCmpShownThisTime = true;
    The<ConsentService>().ShowFirstLayer([answered](const auto& consents) { answered->Raise(consents); });
    Say("Waiting for CMP consent.");
    const auto consents = co_await answer;
    Say("Waiting for CMP consent is done.");

    Say("CMP consents received {0}", std::ssize(*consents));
    std::ranges::copy(*consents, std::back_inserter(manager.context.CmpConsents));
    manager.context.SetCmpAnswered();
}

Routine InitStep::DoStep() {
    if (manager.settings.rulesetId.empty()) {
        UserConsentManager::LogError("The ruleset id is missing.");
        manager.context.CmpInitializationError = true; // or the next step would wait for the service in vain
        co_return;
    }
    manager.context.SaveVersionOfUcmAsCurrent();
    auto& service = The<ConsentService>();
    service.Configure({.rulesetId = manager.settings.rulesetId,
                       .disableSystemBackButton = The<Device>().platform == PlatformKind::Android});
    service.onMediation.Set(*this, SayMediation);
    co_await NextFrame();

    // Either callback may come after this routine has ended, so they hold the manager rather than
    // the step, and only record the outcome for CmpStep.
    service.Initialize(
        [owner = Ref(&manager)](const ConsentService::ReadyStatus& status) {
            owner->context.readyStatus = status;
            Say("Ready. Should collect: {0}; banner required: {1}; consents: {2}; location: {3}; region: {4}",
                status.shouldCollectConsent, status.bannerRequiredAtLocation, std::ssize(status.consents),
                status.location, status.region);
        },
        [owner = Ref(&manager)](const std::string& error) {
            UserConsentManager::LogWarning(error);
            owner->context.CmpInitializationError = true;
        });
}

Routine GdprStep::DoStep() {
    Say("GDPR step started.");
    if (manager.context.GdprEverAnswered())
        Say("Found GDPR consent, skip the step.");
    else
        co_await manager.ShowGdprWindow(false);
}

Routine CmpStep::DoStep() {
    const bool online = The<Device>().IsInternetReachable();
    if (!online)
        Say("CMP step waiting is set to 5, since there is no internet connection.");
    const auto& context = manager.context;
    // Unscaled time runs on while the game's time is slowed or stopped. A step that starts at
    // second 12 gives up at 32, or at 17 when offline.
    const float giveUpAt = The<Clock>().UnscaledTime() + (online ? MaxTimeWaitingCmp : waitWhenOffline);
    co_await Until([&] {
        return context.readyStatus || context.CmpInitializationError ||
               The<Clock>().UnscaledTime() >= giveUpAt;
    });

    if (context.CmpInitializationError)
        co_return Say("CMP step skipped: the service did not start.");
    // Past this check readyStatus is certain to hold a value, which the lines below rely on.
    if (!context.readyStatus)
        co_return Say("CMP step skipped because of timeout. Probably poor internet connection.");
    Say("Should collect: {0}; banner required: {1}", context.readyStatus->shouldCollectConsent,
        context.readyStatus->bannerRequiredAtLocation);
    if (!context.readyStatus->shouldCollectConsent)
        co_return Say("CMP step skipped: this region needs no banner.");
    co_await AskByBanner();
}

bool SettingsCmpStep::IsStepReadyToDo() const {
    return manager.context.ServiceListsConsents();
}

Routine SettingsCmpStep::DoStep() {
    // Sets the flag and tests its old value in one go: the first call gets false and proceeds, a
    // second one before the answer gets true and leaves.
    if (std::exchange(isShowing, true))
        co_return Say("Another instance of settings is showing, or preparing to show!");
    Say("Show CMP not from start flow!");
    co_await AskByBanner();
    isShowing = false;
}

bool AttStep::IsStepReadyToDo() const {
    return UserConsentManager::IsIosAttVersion() && !callAttOnlyOnDemand &&
           !manager.context.AttEverAnswered();
}

Routine AttStep::DoStep() {
    if (!UserConsentManager::IsIosAttVersion())
        co_return;
    manager.context.isAttShownThisTime = true;
    // The callback uses this step, so the step must live until the player has answered.
    manager.CheckATTStatus([this](ATTManagerAuthorizationStatus status) { TakeAnswer(status); });
}

void AttStep::TakeAnswer(ATTManagerAuthorizationStatus status) {
    // Any status counts as answered, a refusal too, so IsStepReadyToDo() is false from now on. The
    // permission is set before the event is raised, so that listeners already find the new value
    // there.
    manager.context.SetAttAnswered();
    auto& permission = The<TrackingPermission>();
    permission.ATTrackingEnableStatus = status == ATTManagerAuthorizationStatus::Authorised;
    permission.onTrackChange.Raise(permission.ATTrackingEnableStatus);
}
