/*
 * Asks for consent to advertising through AdsConsentService and records the outcome in GameInfo,
 * where gdprAsked marks that an answer exists. Start schedules Request, which settles at once or
 * updates the consent information; that answer leads to the consent form or straight to Settle,
 * and the form ends in Settle or in the error flag. Ask and RepeatAsk enter the same chain again
 * later.
 */
#include "app/spare/services/GDPRConsent.h"

#include "app/Game.h"
#include "app/analytics/FacebookActivator.h"
#include "app/consent/SocialConsent.h"
#include "engine/core/Strings.h"
#include "platform/Console.h"
#include "platform/device/Device.h"
#include "platform/storage/Services.h"

namespace {

using Status = AdsConsentService::Status;

void Report(const AdsConsentService::FormError& failure) {
    Console::Error("{}", failure.message);
    Game::SendLog("Error", failure.message, std::to_string(failure.code)).Run();
}

} // namespace

REGISTER_COMPONENT(GDPRConsent);

void GDPRConsent::Start() {
    Timer::In(*this, 1, [this] { Request(); });
}

void GDPRConsent::Request() {
    // On iOS without the tracking status no form is shown: consent is recorded at once, but social
    // consent is switched with false.
    if (The<Device>().platform == PlatformKind::IOS && !The<TrackingPermission>().ATTrackingEnableStatus)
        return Settle(true, false);
    auto testDevices = Strings::Split(The<Services>().Get("adTestDevices"), ',');
    // An empty entry, such as a trailing comma may leave, would otherwise be passed on as a test
    // device.
    std::erase(testDevices, "");
    The<AdsConsentService>().Update({.testDevices = testDevices}, Then(&GDPRConsent::OnConsentInfoUpdated));
}

void GDPRConsent::Ask() {
    if ((error || noAllow) && The<AdsConsentService>().status == Status::Obtained)
        RepeatAsk();
}

void GDPRConsent::RepeatAsk() {
    auto& service = The<AdsConsentService>();
    if (service.status == Status::NotRequired)
        return;
    service.Reset();
    // The answer goes where that of Update goes, so a status of Required still opens the consent
    // form.
    service.ShowPrivacyOptionsForm(Then(&GDPRConsent::OnConsentInfoUpdated));
}

void GDPRConsent::OnConsentInfoUpdated(const Outcome& failure) {
    if (failure)
        return Report(*failure);
    if (The<AdsConsentService>().status == Status::Required)
        return The<AdsConsentService>().ShowConsentForm(Then(&GDPRConsent::OnFormDismissed));
    Settle(true, true);
}

void GDPRConsent::OnFormDismissed(const Outcome& failure) {
    if (!failure)
        return Settle(The<AdsConsentService>().canRequestAds, The<AdsConsentService>().canRequestAds);
    // Unlike Settle, this leaves gdprAsked and noAllow as they were.
    error = true;
    The<GameInfo>().gdprConsented = false;
    Report(*failure);
}

void GDPRConsent::Settle(bool consented, bool socialConsent) {
    error = false;
    noAllow = !consented;
    The<GameInfo>().gdprConsented = consented;
    The<GameInfo>().gdprAsked = true;
    SwitchSocialConsent(socialConsent);
}

AdsConsentService::Done GDPRConsent::Then(void (GDPRConsent::*next)(const Outcome&)) {
    // The service may answer after this component is gone; the reference then tests false and the
    // answer is dropped.
    return [self = Ref(this), next](const Outcome& outcome) {
        if (self)
            (*self.*next)(outcome);
    };
}
