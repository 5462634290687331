/*
 * Runs the whole loading as one routine, which OnEnter starts and OnLeave lets go. LoadUserData
 * repeats FindPlayer until its SignIn succeeds; only then is there a player record for
 * advertising, upgrades, achievements and the last choice between first fight and lobby. The
 * virtual steps of the derived state are awaited or called in between. The routine waits on flags
 * that others set, such as gdprAsked in GameInfo and the closing of the update form.
 */
#include "app/states/LoadStateBase.h"

#include "app/achievements/AchievmentTessaron.h"
#include "app/config/Preferences.h"
#include "app/config/RemoteConfig.h"
#include "app/notifications/NotifyController.h"
#include "app/states/SignIn.h"
#include "app/store/ITessaronStore.h"
#include "app/store/ToldItems.h"
#include "app/user/User.h"
#include "engine/sound/Sounds.h"
#include "foundation/info/GameInfo.h"
#include "foundation/log/Log.h"
#include "foundation/ui/progress/LoadingForm.h"
#include "platform/Console.h"
#include "platform/device/Device.h"
#include "platform/device/UrlOpener.h"
#include "platform/storage/Services.h"
#include "platform/storage/Settings.h"
#include "screens/forms/SimpleFormYesNoRender.h"
#include "screens/loading/LoadTipUI.h"
#include "settlement/construction/UpgradeInfoData.h"

namespace {

constexpr auto lastOfferKey = "LastDayRequestOnUpdateGame";
constexpr double timeToReadTip = 2;

} // namespace

void LoadStateBase::OnEnter() {
    StateGameBase::OnEnter();
    // Both forms belong to the game, not to this state, so entering again reuses them.
    if (!game->LoadForm)
        game->LoadForm = Make<LoadingForm>(game->Store->Screen("Loading"), "Canvas", false);
    if (!game->LoadForm2) {
        game->LoadForm2 = Make<LoadingForm>(game->Store->Screen("Loading2"), "Canvas", true);
        game->LoadForm2->Hide();
    }
    loading = StartTask(LoadUserData());
    Preferences::ApplySound();
    The<Sounds>().Play(music, {.volume = 0.5f});
}

void LoadStateBase::OnLeave() {
    StateGameBase::OnLeave();
    // The routine goes first, because it uses the two objects released after it.
    loading.reset();
    signIn.reset();
    updateGameForm.reset();
}

Routine LoadStateBase::LoadUserData() {
    // Each failed attempt leaves its message up for timeToReadFailure, then FindPlayer starts
    // again from zero progress with a new SignIn.
    while (true) {
        co_await FindPlayer();
        if (!signIn->Failed())
            break;
        co_await GameSeconds(timeToReadFailure);
    }
    game->LoadForm->Progress(0.7f, 0.75f);
    StartAdvertising();
    MarkUpgradesAsShown();
    co_await ReportOpenFight();
    game->LoadForm->Progress(0.75f, 0.8f);
    AchievmentTessaron::Load(*game);
    game->LoadForm->Progress(0.8f, 0.9f);
    ScheduleReminders();
    co_await ApplyConsent();
    game->LoadForm->Progress(0.9f, 1);
    Log::AddEvent(where, "Finished");

    co_await TellStory();
    ShowLoadingTip(*game, 0);
    co_await RealSeconds(timeToReadTip); // the long frame that draws its picture counts too
    game->LoadForm->Hide();
    co_await Loading();
}

Routine LoadStateBase::FindPlayer() {
    Log::AddEvent(where, "Start");
    game->LoadForm->Show();
    game->LoadForm->SetPicture("GameStart");
    game->LoadForm->SetVersion(The<GameInfo>().versionClient);
    game->LoadForm->Progress(0);
    // The first value is where the step begins and the second where the next one does: 0, 0.4,
    // 0.45, 0.5 and 0.7 here, after which LoadUserData goes on from 0.7 to 1.
    game->LoadForm->Progress(0, 0.4f);
    co_await OfferNewerVersion();
    Log::Info("Check Internet");
    co_await WaitForInternet();
    // Also takes away the message that a failed earlier attempt may have left.
    game->LoadForm->HideMessage();
    Log::AddEvent(where, "InternetYes");

    Log::Info("Authenticate the user");
    game->LoadForm->Progress(0.4f, 0.45f);
    signIn = Make<SignIn>(game, StoredID());
    co_await signIn->Authenticate();
    if (signIn->Failed())
        co_return;

    Log::Info("Load social profile for the user");
    game->LoadForm->Progress(0.45f, 0.5f);
    co_await signIn->LoadSocialProfile();
    if (signIn->Failed())
        co_return;

    Log::Info("Load server profiler for the user");
    game->LoadForm->Progress(0.5f, 0.7f);
    co_await signIn->LoadPlayerRecord();
}

bool LoadStateBase::IsAmong(const std::string& releaseVersions) const {
    return Strings::Contains(releaseVersions, The<GameInfo>().versionClient);
}

Routine LoadStateBase::OfferNewerVersion() {
    Log::Info("Check Version");
    const int today = The<Clock>().UtcNow().Day();
    if (IsAmong(RemoteConfig::Text("LastVersionGame_string")) ||
        The<Settings>().GetInt(lastOfferKey) == today)
        co_return;
    // Stored before the form opens, so neither a retry nor another loading on the same day offers
    // the update again.
    The<Settings>().SetInt(lastOfferKey, today);

    updateGameForm = Make<SimpleFormYesNoRender>(game->Store->Screen("UpdateGame"), "Canvas");
    updateGameForm->SetSiblingIndex(50);
    updateGameForm->ButtonNo()->onClick.Add(*this, [this] { updateGameForm->CloseAndDestroy(); });
    // On Android this opens the store and leaves the form up, so the wait below goes on; elsewhere
    // the button merely closes the form and loading continues.
    updateGameForm->ButtonYes()->onClick.Add(*this, [this] {
        if (The<Device>().platform == PlatformKind::Android)
            The<UrlOpener>().Open(The<Services>().Get("storeUrl"));
        else
            updateGameForm->CloseAndDestroy();
    });
    updateGameForm->Open();
    co_await Until([this] { return updateGameForm->IsClosing(); });
}

void LoadStateBase::StartAdvertising() {
    // The test is repeated for each message: "InitAdsFake" is sent only if "InitAdmob" has left
    // the game without advertising. On a later loading with advertising in place, neither is sent.
    for (const char* message : {"InitAdmob", "InitAdsFake"})
        if (!game->Advertisement)
            game->startObject->SendMessage(message, game->User->Profile().ID);
}

// From then on the lobby announces them, and knows of each whether the player has seen it.
void LoadStateBase::MarkUpgradesAsShown() {
    const auto& me = game->User->Profile();
    if (!ToldItems::Meet(me.ID))
        return;
    // The comparison is strict: with 100 experience, an upgrade that requires 99 is marked, but
    // one that requires 100 is not and can still be announced.
    for (const auto& upgrade : Upgrades())
        if (upgrade.requiredExp < me.Experience)
            ToldItems::Add(upgrade.id);
}

void LoadStateBase::ScheduleReminders() {
    // Reminders are not essential to loading: an exception is sent to the log and the routine goes
    // on.
    try {
        RestartReturnReminders(*Game::Notify());
    } catch (const std::exception& failure) {
        Game::SendLog("ExceptionNotify", failure.what(), Describe()).Run();
    }
}

Routine LoadStateBase::ApplyConsent() {
    const auto& info = The<GameInfo>();
    if (!info.gdprAsked)
        game->startObject->SendMessage("AskGDPRConsent");
    // The reference sees changes made elsewhere, such as by GDPRConsent::Settle. If the question
    // was answered earlier, no message is sent and the wait ends at once.
    co_await Until([&] { return info.gdprAsked; });
    if (info.gdprConsented && !The<Device>().insideEditor) {
        game->Statistic->SetUserConsent();
        game->startObject->SendMessage("GDPRConsentTrue");
    }
    // Saved for a refusal as well as for consent, and in the editor too, where the two calls above
    // are skipped.
    The<Settings>().SetText("GPRD", Strings::ToText(info.gdprConsented));
}

Routine LoadStateBase::Loading() {
    co_await NextFrame();
    // Needs both the configuration flag and a player with no experience. This way out comes before
    // the music is stopped, so the first fight starts with it still playing.
    if (RemoteConfig::Bool("ShowStartLeaderboad_bool") && game->User->Profile().Experience == 0)
        co_return StartFirstFight("", "Trainer");
    The<Sounds>().Stop(music, 0.5f);
    Log::Info("Finish game load ");
    game->enterLobby();
    Console::Info("Loaded the player {}", game->User->Profile().ID);
}
