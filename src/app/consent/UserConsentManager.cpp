/*
 * Asks the player for consent in the order the settings list the steps. The constructor reads the
 * settings and texts and makes one step for each listed kind, each with a reference to this
 * manager. StartFlow launches a routine that awaits the init step, then goes through the list and
 * awaits whatever is ready. The GDPR window writes its outcome to the shared context, which the
 * CMP checks read as well.
 */
#include "app/consent/UserConsentManager.h"

#include "app/consent/ConsentWindow.h"
#include "engine/data/DataFolder.h"
#include "engine/scene/Templates.h"
#include "foundation/ui/Screen.h"
#include "platform/Console.h"
#include "platform/device/Device.h"

namespace {

const std::string prefix = "[Consent] ";

} // namespace

UserConsentManager::UserConsentManager() {
    const auto& data = The<DataFolder>();
    if (!data.Has(UserConsentSettings::file))
        throw DataError(prefix + "Can't find User Consent Settings under Resources folder!");
    settings = data.Read<UserConsentSettings>(UserConsentSettings::file);
    localization = data.Read<UserConsentLocalization>(UserConsentLocalization::file);

    // A list of {AttStep, GdprStep, CmpStep} passes and keeps that order; {GdprStep, AttStep}
    // throws, since the count for CmpStep is 0.
    for (const auto needed : {ConsentStepKind::GdprStep, ConsentStepKind::CmpStep})
        if (std::ranges::count(settings.steps, needed) == 0)
            throw DataError(prefix +
                            "Can't find GDPR or CMP step in User Consent Settings! They are necessary");
    for (const auto kind : settings.steps)
        steps.push_back(MakeStep(kind));

    Log(fmt::format("{} version initialized!", ManagerVersion));
    Log("Ruleset: " + settings.rulesetId);
}

Owned<BaseStep> UserConsentManager::MakeStep(ConsentStepKind kind) {
    switch (kind) {
    case ConsentStepKind::GdprStep:
        return Make<GdprStep>(*this);
    case ConsentStepKind::CmpStep:
        return Make<CmpStep>(*this);
    case ConsentStepKind::AttStep:
        return Make<AttStep>(*this);
    case ConsentStepKind::PrewarmedAttStep:
        return Make<PrewarmedAttStep>(*this);
    }
    // Reached only by a value outside the four kinds. Flow dereferences each step without a check,
    // so a new kind needs its own case above.
    return {};
}

void UserConsentManager::StartFlow(const Tracked& owner, std::function<void()> onFlowFinished) {
    // The callback is moved into the handler because the flow outlasts this call. An empty
    // function is allowed.
    Launch(Flow())->onFinished.Add(owner, [onFlowFinished = std::move(onFlowFinished)](bool) {
        if (onFlowFinished)
            onFlowFinished();
    });
}

Routine UserConsentManager::Flow() {
    co_await initStep.DoStep();
    for (const auto& step : steps) {
        // Readiness is asked when the turn comes, not when the flow starts, so what an earlier
        // step stored can still decide it.
        if (step->IsStepReadyToDo())
            co_await step->DoStep();
        else
            Log(step->Describe() + " is skipped!");
    }
    Log("UCM flow finished!");
}

void UserConsentManager::RemoveConsent() {
    context.SetGdprConsent(false);
    The<ConsentService>().ClearUserSession();
}

Routine UserConsentManager::ShowGdprWindow(bool fromSettings, std::string languageCode) {
    localization.SetLanguage(languageCode);
    // The window is a fresh instance of the one named in the settings, and the screen owns its
    // node.
    const auto screen = Make<Screen>(OwnNode(Instantiate(settings.window)));
    const auto window = screen->Root()->Get<ConsentWindow>();
    window->Init(settings, localization, fromSettings);
    window->backdrop->SetEnabled(fromSettings); // at the start there is only the title picture behind it
    context.isGdprShownThisTime = true;
    Log("GDPR window is shown! Wait for confirmation");

    // A false result leaves by exception, so the lines below, which store the consent, run only
    // after a true one.
    if (!co_await Next(window->accept->onClick))
        throw CutOff();
    if (!fromSettings) {
        context.SetGdprConsent(true);
        Log("GDPR consent received!");
    }
    screen->Close();
    // The caller goes on only once the screen has closed, so a following step does not start on
    // top of it.
    co_await screen->Closed();
}

bool UserConsentManager::CmpIsReadyButNotShown() const {
    return context.ServiceListsConsents() && !context.CmpInitializationError && !context.CmpEverShown();
}

Routine UserConsentManager::TryShowCmpIfNeverShown() {
    // The same three conditions guard the message and the banner: one failed initialization or one
    // earlier showing is enough to end here.
    if (!CmpIsReadyButNotShown())
        co_return Log("The banner was shown before, or is not ready.");
    Log("The banner was never shown: showing it now.");
    co_await ShowCmpFromSettings();
}

bool UserConsentManager::IsIosAttVersion() {
    return The<Device>().platform == PlatformKind::IOS;
}

void UserConsentManager::Log(const std::string& text) {
    Console::Info("{}{}", prefix, text);
}

void UserConsentManager::LogWarning(const std::string& text) {
    Console::Warning("{}{}", prefix, text);
}

void UserConsentManager::LogError(const std::string& text) {
    Console::Error("{}{}", prefix, text);
}
