/*
 * Finds the player's account and loads their record in three steps that hand over through members:
 * Authenticate fills auth, LoadSocialProfile fills userData, and LoadPlayerRecord sends userData
 * to the server. Platform and server answer through callbacks, while the steps wait for what those
 * set. A platform that refuses or stays silent is replaced by the local user. The caller must test
 * Failed after each step, since the next one relies on what the last has filled.
 */
#include "app/states/SignIn.h"

#include "app/analytics/GameEventsService.h"
#include "app/config/RemoteConfig.h"
#include "app/social/LocalPlatform.h"
#include "app/user/User.h"
#include "engine/text/Localization.h"
#include "foundation/log/Log.h"
#include "foundation/ui/progress/LoadingForm.h"
#include "platform/device/Device.h"
#include "player/GameData.h"
#include "player/quests/InitWorld.h"
#include "player/quests/Player.h"
#include "player/server/IServerAPI.h"

namespace {

constexpr auto signInStep = "LoadGame";
// How long the platform may stay silent before a button offers to go on without it.
constexpr double patience = 5;

void ReportSignIn(const std::string& type, const std::string& what) {
    const auto now = The<Clock>().UtcNow().Format("yyyy-MM-dd HH:mm:ss");
    Game::SendLog(type, "Social Platform Authenticate", now + what).Run();
}

/// What an earlier loading has left would be found first, and book the gold of quests a second time.
template <class T> void UnregisterAll() {
    auto& objects = The<GameData>().Objects;
    for (const auto& stale : objects.Gets<T>())
        objects.Unregistry(*stale);
}

} // namespace

template <class Answer> auto SignIn::Then(void (SignIn::*next)(const Answer&)) {
    // The reference tests false once this attempt is destroyed, which is how a late answer gets
    // dropped.
    return [self = Ref(this), next](const Answer& answer) {
        if (self)
            (*self.*next)(answer);
    };
}

bool SignIn::IsLocal() const {
    return static_cast<bool>(game->SocialPlatform.As<LocalPlatform>());
}

void SignIn::Fail(const std::string& messageKey) {
    game->LoadForm->ShowMessage(Localized(messageKey));
    failed = true;
}

Routine SignIn::Authenticate() {
    // Silent unless an existing User has tryChangeUser set; at the first loading there is no User
    // yet.
    const bool silent = !game->User || !game->User->tryChangeUser;
    // Without a platform, the empty answer takes the same path as a refusal and ends at the local
    // user.
    if (game->SocialPlatform)
        game->SocialPlatform->Authenticate(Then(&SignIn::OnAuthenticated), silent);
    else
        OnAuthenticated({});

    Timer offer;
    // On Android the timer stays empty, so no button appears and the wait lasts until an answer
    // comes.
    if (The<Device>().platform != PlatformKind::Android)
        offer = Timer::In(*this, patience,
                          [this] { game->LoadForm->ShowAuthButton(*this, [this] { OnPatienceLost(); }); });
    co_await Until([this] { return responsedServerAuth; });
    offer.Cancel();
    game->LoadForm->HideAuthButton();
    // Reached with no auth when the local user was refused as well.
    if (!auth)
        Fail("Connection error (2)");
}

void SignIn::OnAuthenticated(const std::optional<AuthorizationInfo>& answer) {
    if (responsedServerAuth)
        return; // too late: the player has gone on without this platform
    const auto platform = game->SocialPlatform ? game->SocialPlatform->Name() : "";
    // Taken before any fallback, so it tells of the platform first tried. A refused platform
    // therefore still leaves it true, and OnRecord then sets ShowAuthorizationPropose.
    tryAutorize = game->SocialPlatform && !IsLocal();
    if (answer)
        return Complete(answer);
    ReportSignIn("Error", " Null response " + storedID);
    Log::Info("Error authenticate the user");
    Log::AddEvent(signInStep, "FailAuthenticate", platform);
    TurnToLocalUser("Connection error (Play Service)", &SignIn::Complete);
}

void SignIn::OnPatienceLost() {
    ReportSignIn("Freeze Login", " don't received callback for user " + storedID);
    // Goes straight to TakeAnswer, so that this way out logs no "CompletedAuthenticate" event.
    TurnToLocalUser("Problem with Game Center", &SignIn::TakeAnswer);
}

void SignIn::TurnToLocalUser(const std::string& messageKey, OnAnswer next) {
    game->LoadForm->ShowMessage(Localized(messageKey));
    // This message has to leave game->SocialPlatform set, because the next line uses it even where
    // there was no platform before.
    game->startObject->SendMessage("AuthFreeUser");
    game->SocialPlatform->Authenticate(Then(next), true);
}

void SignIn::Complete(const std::optional<AuthorizationInfo>& answer) {
    Log::AddEvent(signInStep, "CompletedAuthenticate", game->SocialPlatform->Name());
    TakeAnswer(answer);
}

void SignIn::TakeAnswer(const std::optional<AuthorizationInfo>& answer) {
    auth = answer;
    // Ends the wait in Authenticate and makes OnAuthenticated ignore whatever arrives later.
    responsedServerAuth = true;
}

Routine SignIn::LoadSocialProfile() {
    UnregisterAll<User>();
    game->User = Make<User>();
    game->SocialPlatform->GetUserProfiler(Then(&SignIn::OnProfile));
    // A failed profile or link never sets userData, so without the second condition the wait would
    // not end.
    co_await Until([this] { return userData || failed; });
    if (userData)
        Log::Info(userData->id);
}

void SignIn::OnProfile(const std::optional<UserData>& profile) {
    if (!profile)
        return Fail("Connection error (2)");
    // A provisional id: for a platform account, LinkAccount replaces it once the server names a
    // linked one.
    The<GameInfo>().idUser = profile->id;
    Log::AddEvent(signInStep, "CompletedLoadSocialProfileUser");
    if (IsLocal())
        userData = profile;
    else
        LinkAccount(*profile);
}

void SignIn::LinkAccount(const UserData& profile) {
    const auto onLinked = [this, profile](const std::string& linkedID) {
        // Set before the test, so an empty linked id is reported but does not fail the attempt:
        // the player goes on under the platform's id. With profile id "A" and linked id "B", both
        // userData and idUser end up with "B", while name and avatar stay those of the profile.
        userData = profile;
        if (linkedID.empty()) {
            Game::SendLog("Error", "SocialLink", "Null response " + profile.id + "  " + storedID).Run();
            return;
        }
        game->User->isConnectSocialPlatform = true;
        The<GameInfo>().idUser = userData->id = linkedID;
    };
    game->Server->SocialLink(profile.id, profile.id, game->SocialPlatform->Name(), storedID)
        .OnOk(*this, onLinked)
        .OnError(*this, [this](const std::string&) { Fail("Connection error (2)"); })
        .Run();
}

Routine SignIn::LoadPlayerRecord() {
    The<GameData>().Server = game->Server;
    const int startMoney = RemoteConfig::Int("StartMoney_int");
    co_await game->Server
        ->LoadPlayerProfile2(userData->id, userData->name, userData->urlAvatar, startMoney, false)
        .OnOk(*this, Then(&SignIn::OnRecord))
        .OnError(*this, [this](const std::string&) { OnRecordError(); })
        .Run()
        ->WaitFinished();
    co_await NextFrame();
}

void SignIn::OnRecord(const std::shared_ptr<CommanderInfo>& record) {
    // The server may answer successfully and still have no record; that counts as an error, with
    // the same message.
    if (!record)
        return OnRecordError();
    // The record must be in place before the quests and the user's own data are loaded below.
    game->User->Info.Force(record);
    if (record->Stats.FightsStart == 0 && record->Experience == 0)
        The<GameEventsService>().Custom("FirstSessionStart0Exp0");

    UnregisterAll<Quests::Player>();
    Quests::InitWorld::Load(record->ID);
    game->User->Load();

    if (game->SocialPlatform->Name() == "googlegame")
        record->AuthorizationType = static_cast<uint8_t>(TypeAuthorization::GoogleGameService);
    if (tryAutorize)
        record->ShowAuthorizationPropose = 1;
    Log::AddEvent(signInStep, "CompletedLoadProfileUser");
}

void SignIn::OnRecordError() {
    Game::SendLog("Error", "LoadPlayerProfile2", "Null response " + userData->id).Run();
    Log::AddEvent(signInStep, "ErrorLoadProfileUser");
    Log::Info("Error load server profiler for the user");
    Fail("Connection error (4)");
}
