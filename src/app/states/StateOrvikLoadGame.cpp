/*
 * Takes the player from the loading screen to the lobby or the first battle in one routine, which
 * OnEnter starts and OnLeave lets go. LoadUserData repeats FindPlayer, which offers an update,
 * checks the connection and signs in, until the attempt succeeds. The steps after it read
 * game->User and so must not come earlier. Short pauses in Reach keep the stages visible, and
 * Loading picks the way out by configuration and experience.
 */
#include "app/states/StateOrvikLoadGame.h"

#include "app/achievements/AchievmentTessaron.h"
#include "app/config/RemoteConfig.h"
#include "app/notifications/NotifyController.h"
#include "app/social/CreateSocialPlatform.h"
#include "app/states/SignIn.h"
#include "app/store/Store.h"
#include "app/user/User.h"
#include "battle/mode/StateOrvikBattle.h"
#include "engine/sound/Sounds.h"
#include "engine/text/Localization.h"
#include "foundation/log/Log.h"
#include "foundation/ui/progress/LoadingForm.h"
#include "platform/Console.h"
#include "platform/device/Device.h"
#include "platform/device/UrlOpener.h"
#include "platform/storage/Services.h"
#include "platform/storage/Settings.h"
#include "player/local/FakeServerAPI.h"
#include "screens/forms/SimpleFormYesNoRender.h"
#include "screens/loading/LoadTipUI.h"
#include "screens/top/TopMenuUI.h"
#include "settlement/walls/ColonyUpgradeData.h"

namespace {

constexpr auto where = "LoadGame";
constexpr auto music = "ambientStart";
constexpr auto lastOfferKey = "LastDayRequestOnUpdateGame";
// The number of finished fights from which a player must be online to load.
constexpr int fightsWithoutInternet = 5;
constexpr int firstFight = 100;

/// Everything here answers at once; without these seconds the first screen would only flicker.
constexpr double glance = 0.2;
constexpr double timeToReadTip = 2;
constexpr double timeToReadFailure = 3;

} // namespace

void StateOrvikLoadGame::OnEnter() {
    StateGameBase::OnEnter();
    // The forms stay with the game when this state is left, so a second entry finds and reuses
    // them.
    if (!game->LoadForm)
        game->LoadForm = Make<LoadingForm>(game->Store->Screen("Loading"), "Canvas", false);
    if (!game->LoadForm2) {
        game->LoadForm2 = Make<LoadingForm>(game->Store->Screen("Loading2"), "Canvas", true);
        game->LoadForm2->Hide();
    }
    loading = StartTask(LoadUserData());
    // A device with no stored volume gets 1.
    The<Sounds>().SetGlobalVolume(The<Settings>().GetFloat("Volume", 1));
    The<Sounds>().Play(music, {.volume = 0.5f});
}

void StateOrvikLoadGame::OnLeave() {
    StateGameBase::OnLeave();
    // The routine is let go before the sign-in and the form that it works with.
    loading.reset();
    signIn.reset();
    updateGameForm.reset();
}

Routine StateOrvikLoadGame::LoadUserData() {
    while (true) {
        co_await FindPlayer();
        // A failed attempt has shown its reason on the loading form; the pause gives time to read
        // it before everything in FindPlayer is repeated.
        if (!signIn->Failed())
            break;
        co_await GameSeconds(timeToReadFailure);
    }
    co_await Reach(0.7f, 0.75f);
    StartAdvertising();
    MarkUpgradesAsShown();
    game->LoadForm->Progress(0.75f, 0.8f);
    AchievmentTessaron::Load(*game);
    co_await Reach(0.8f, 0.9f);
    ScheduleReminders();
    co_await ApplyConsent();
    co_await Reach(0.9f, 1);
    Log::AddEvent(where, "Finished");

    ShowLoadingTip(*game, 0);
    co_await GameSeconds(timeToReadTip);
    game->LoadForm->Hide();
    co_await Loading();
}

Routine StateOrvikLoadGame::FindPlayer() {
    Log::AddEvent(where, "Start");
    game->LoadForm->Show();
    game->LoadForm->SetPicture("GameStart");
    game->LoadForm->SetVersion(The<GameInfo>().versionClient);
    game->LoadForm->Progress(0);
    // The bar moves through 0, 0.4, 0.45, 0.5 and 0.7 in this method; each step's second value is
    // the next one's first.
    co_await Reach(0, 0.4f);
    co_await OfferNewerVersion();
    co_await WaitForInternet();

    Log::Info("Authenticate the user");
    co_await Reach(0.4f, 0.45f);
    // A fresh object for each attempt, since the flags of a failed SignIn are never cleared.
    signIn = Make<SignIn>(game);
    co_await signIn->Authenticate();
    if (signIn->Failed())
        co_return;

    Log::Info("Load social profile for the user");
    co_await Reach(0.45f, 0.5f);
    co_await signIn->LoadSocialProfile();
    if (signIn->Failed())
        co_return;

    Log::Info("Load server profiler for the user");
    game->LoadForm->Progress(0.5f, 0.7f);
    co_await signIn->LoadPlayerRecord();
}

Routine StateOrvikLoadGame::Reach(float progress, float nextProgress) {
    game->LoadForm->Progress(progress, nextProgress);
    // Counted in unscaled time, so a slowed game clock does not stretch it. A loading that
    // succeeds at the first attempt passes here six times, which adds 6 x 0.2 = 1.2 seconds.
    co_await UnscaledSeconds(glance);
}

Routine StateOrvikLoadGame::OfferNewerVersion() {
    Log::Info("Check Version");
    const int today = The<Clock>().UtcNow().Day();
    if (Strings::Contains(RemoteConfig::Text("LastVersionGame_string"), The<GameInfo>().versionClient) ||
        The<Settings>().GetInt(lastOfferKey) == today)
        co_return;
    // Written before the player answers, so a retry after a failed sign-in does not open the form
    // a second time that day.
    The<Settings>().SetInt(lastOfferKey, today);

    updateGameForm = Make<SimpleFormYesNoRender>(game->Store->Screen("UpdateGame"), "Canvas");
    updateGameForm->SetSiblingIndex(50);
    updateGameForm->ButtonNo()->onClick.Add(*this, [this] { updateGameForm->CloseAndDestroy(); });
    // Where the store is opened, the form stays and so does the wait below; on other platforms the
    // button has the same effect as No.
    updateGameForm->ButtonYes()->onClick.Add(*this, [this] {
        if (The<Device>().platform == PlatformKind::Android)
            The<UrlOpener>().Open(The<Services>().Get("storeUrl"));
        else
            updateGameForm->CloseAndDestroy();
    });
    updateGameForm->Open();
    co_await Until([this] { return updateGameForm->IsClosing(); });
}

Routine StateOrvikLoadGame::WaitForInternet() {
    Log::Info("Check Internet");
    const auto online = [] { return The<Device>().IsInternetReachable(); };
    const auto id = StoredUserID();
    // The local record is read only when offline, and must exist then, as it is used without a
    // test. With 4 finished fights the player may go on without a connection; with 5 the loading
    // waits, without a time limit, until the device is online.
    if (!online() && FakeServerAPI::LoadLocalUserInfo(id)->Stats.FightsFinish >= fightsWithoutInternet) {
        Log::AddEvent(where, "InternetNo");
        game->LoadForm->ShowMessage(Localized("NoInternet"));
        co_await Until(online);
    }
    game->LoadForm->HideMessage();
    Log::AddEvent(where, "InternetYes");
}

void StateOrvikLoadGame::StartAdvertising() {
    // The second message is a fallback: it goes out only if advertising is still missing after the
    // first. Both carry the player's id, so the user must be loaded by now.
    for (const char* message : {"InitAdmob", "InitAdsFake"})
        if (!game->Advertisement)
            game->startObject->SendMessage(message, game->User->Profile().ID);
}

void StateOrvikLoadGame::MarkUpgradesAsShown() {
    // Requires the store to be an OrvikStore, since the cast is used untested. An upgrade "x" that
    // requires 50 gets the setting "Showedx" for a player with 51 experience, but not with exactly
    // 50. Repeating this at each loading just writes the same 1 again.
    for (const auto& upgrade : game->Store.As<OrvikStore>()->colonyUpgradeData->upgrades)
        if (upgrade.requiredExp < game->User->Profile().Experience)
            The<Settings>().SetInt("Showed" + upgrade.id, 1);
}

void StateOrvikLoadGame::ScheduleReminders() {
    // A failure to set reminders is logged and must not keep the player out of the game.
    try {
        RestartReturnReminders(*Game::Notify());
    } catch (const std::exception& failure) {
        Game::SendLog("ExceptionNotify", failure.what(), Describe()).Run();
    }
}

Routine StateOrvikLoadGame::ApplyConsent() {
    const auto& info = The<GameInfo>();
    // Once the question has been answered, later loadings send no message and pass the wait below
    // at once.
    if (!info.gdprAsked)
        game->startObject->SendMessage("AskGDPRConsent");
    co_await Until([&] { return info.gdprAsked; });
    // In the editor consent is still saved below, but neither the statistics nor the other
    // components are told.
    if (info.gdprConsented && !The<Device>().insideEditor) {
        game->Statistic->SetUserConsent();
        game->startObject->SendMessage("GDPRConsentTrue");
    }
    The<Settings>().SetText("GPRD", Strings::ToText(info.gdprConsented));
}

Routine StateOrvikLoadGame::Loading() {
    co_await NextFrame();
    // Stopped before the choice, so the music ends on the way to the battle as well as to the
    // lobby.
    The<Sounds>().Stop(music, 0.5f);
    // Both enemy arguments are empty here; StartFirstFight passes the id on to the battle and
    // ignores the name.
    if (RemoteConfig::Bool("ShowStartLeaderboad_bool") && game->User->Profile().Experience == 0)
        co_return StartFirstFight("", "");
    Log::Info("Finish game load ");
    game->enterLobby();
    Console::Info("Loaded the player {}", game->User->Profile().ID);
}

void StateOrvikLoadGame::StartFirstFight(const std::string& idUserEnemy, const std::string&) {
    ShowLoadingTip(*game, game->User->Profile().Experience);
    const auto battle = game->StateControllerGame.SetState<StateOrvikBattle>();
    // The battle and this state share one menu, which starts hidden.
    battle->topMenuRender = topMenu = Make<TopMenuUI>(game->Store->Screen("ResourceInfo"));
    topMenu->Hide();
    battle->Attack(idUserEnemy, firstFight, ModeBattle::Classic, {}, [] {});
}
