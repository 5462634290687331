/*
 * Binds each message name to a handler that exchanges a service of the running game, opens a
 * consent window, or passes on the page's configuration. Handlers that touch game need it to have
 * been made before their message comes.
 */
#include "app/analytics/ConsentedAnalytics.h"
#include "app/consent/UserConsentManager.h"
#include "app/social/CreateSocialPlatform.h"
#include "foundation/log/Log.h"
#include "shop/ads/AdmobWrapper.h"
#include "shop/ads/AdvertisementFake.h"
#include "start/StartGame.h"

void StartGame::AnswerMessages() {
    Answer("AuthFreeUser", [this] { SignInWith(TypeAuthorization::None); });
    Answer("AuthGoogleGameUser", [this] { SignInWith(TypeAuthorization::GoogleGameService); });
    Answer("AuthGameCenterUser", [this] { SignInWith(TypeAuthorization::GameCenter); });
    Answer("AuthFacebookUser", [this] { SignInWith(TypeAuthorization::Facebook); });

    Answer("InitAdmob", [this] {
        Log::Info("Start Ads");
        game->Advertisement = Make<AdmobWrapper>();
    });
    Answer("InitAdsFake", [this] { game->Advertisement = Make<AdvertisementFake>(); });

    Answer("AskGDPRConsent", [] { Launch(UserConsentManager::Instance().ShowGdprWindow(true)); });
    Answer("AskCMPConsent", [] { Launch(UserConsentManager::Instance().ShowCmpFromSettings()); });
    Answer("GDPRConsentTrue", [this] { StartConsentedAnalytics(GetNode(), game->Advertisement); });

    for (const char* needless : {"InitAppodeal", "SubcribeNoInternet", "CreateConnectWithGoogleGames"})
        Answer(needless, [] {});

    // The argument has to be exactly a std::string; any_cast throws for any other type, a
    // character pointer included.
    Answer("Config", [this](const std::any& json) { StartFromWeb(std::any_cast<std::string>(json)); });
}

// A type that cannot be built leaves the present platform in place. With none present it falls
// back to None, for which CreateSocialPlatform has to deliver, or the call would repeat itself
// without end.
void StartGame::SignInWith(TypeAuthorization type) {
    AuthorizationID = type;
    if (auto platform = CreateSocialPlatform(LocalID, localUserName, type))
        game->SocialPlatform = std::move(platform);
    else if (!game->SocialPlatform)
        SignInWith(TypeAuthorization::None);
}
