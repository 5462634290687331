/*
 * Brings the game up and then drives it frame by frame. Begin is a routine that settles the
 * language, the consent and the platform's services in turn and makes the Game. It then signs in
 * and calls InitGame at once or, on a web page, asks the page for its configuration, which
 * StartFromWeb takes to the same InitGame. That builds the store, the server and the rest, and
 * enters the loading state. Messages from the loop can arrive before there is a Game, so Update
 * and the handlers for pausing and destruction test for it.
 */
#include "start/StartGame.h"

#include "app/PlatformDependencies.h"
#include "app/analytics/AnalyticsRoutes.h"
#include "app/analytics/AppMetricController.h"
#include "app/analytics/ConsentedAnalytics.h"
#include "app/analytics/FacebookActivator.h"
#include "app/analytics/FirebaseStatistic.h"
#include "app/analytics/StatisticFake.h"
#include "app/config/Preferences.h"
#include "app/config/RemoteConfig.h"
#include "app/consent/SocialConsent.h"
#include "app/consent/UserConsentManager.h"
#include "app/notifications/NotifyController.h"
#include "app/sharing/ShareContent.h"
#include "app/sharing/ShareFacebook.h"
#include "app/sharing/WebAppHelper.h"
#include "app/sites/UiSiteManager.h"
#include "app/social/CreateSocialPlatform.h"
#include "app/store/Store.h"
#include "battle/mode/StateOrvikBattle.h"
#include "engine/core/Loop.h"
#include "engine/input/Input.h"
#include "engine/render/Atmosphere.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Templates.h"
#include "lobby/StateOrvikLobby.h"
#include "platform/Console.h"
#include "platform/device/Device.h"
#include "platform/storage/Files.h"
#include "platform/storage/Settings.h"
#include "platform/window/Window.h"
#include "player/GameData.h"
#include "player/local/FakeServerAPI.h"
#include "screens/forms/SimpleFormRender.h"
#include "shop/Shop.h"
#include "start/InterfaceLanguage.h"
#include "start/StateOrvikLoadGame.h"

namespace {

constexpr double longestDependencyCheck = 10;
constexpr double secondsToSaveAgain = 5;
/// On a disk that is nearly full, the small files are saved and the next large one is not.
constexpr double secondsToTrustSaving = 30;

// Pausing, quitting and destruction all lead here, so it may run several times in one run. Without
// metrics it does nothing.
void MarkGameClosed() {
    if (const auto metrics = AppMetricController::Instance())
        metrics->MarkGameClosedPendingFinish();
}

} // namespace

COMPONENT(StartGame, LocalID, localUserName, connectAdress, useAuthPlatform, verboseLog, testLanguage,
          clearLocalData, splash)

void StartGame::Awake() {
    AnswerMessages();
    auto& loop = The<Loop>();
    loop.onFocus.Add(*this, [](bool focused) { Game::IsFocus() = focused; });
    loop.onPause.Add(*this, [this](bool paused) { OnPause(paused); });
    loop.onQuit.Add(*this, MarkGameClosed);
}

void StartGame::Start() {
    // Before anything else: a second one must neither wipe the first one's data nor ask for consent again.
    if (The<Scene>().Get<StartGame>() != this)
        return GetNode().Destroy();
    Run(Begin());
}

void StartGame::Update() {
    if (!game)
        return;
    // Apart, so that a state that fails does not keep the frame's messages alive for good.
    Guarded(*game, [this] {
        if (game->Advertisement)
            game->Advertisement->Update();
        game->StateControllerGame.Update();
    });
    WatchBackKey();
    The<GameData>().Update();
}

void StartGame::WatchBackKey() const {
    // Android reports its back key as Escape. The game goes to the background and is not closed.
    if (The<Device>().platform == PlatformKind::Android && The<Input>().KeyReleased(KeyCode::Escape))
        The<Window>().Minimize();
}

// Runs on after startup and alternates between two states: it waits for a failure and tells the
// player, then waits for lasting success and tells that too. Both notices share savingNews, so the
// later one takes the place of the earlier.
Routine StartGame::WatchSaving() {
    const auto tell = [this](const char* news) {
        savingNews = Make<SimpleFormRender>(The<Templates>().Get(news));
        savingNews->Open();
    };
    for (;;) {
        co_await Until([] { return The<Files>().IsFailing(); });
        tell("screens/SavingFails");
        co_await UntilSavingLasts();
        tell("screens/SavingWorks");
    }
}

// Ends after thirty seconds in a row without a failure. Each frame that sees one starts the count
// again: if the last is seen at second 12, the wait ends at 42, but a retry that fails at 40 moves
// the end to about 70.
Routine StartGame::UntilSavingLasts() {
    double failedAt = The<Clock>().RealTime(), triedAt = failedAt;
    for (double now = failedAt; now < failedAt + secondsToTrustSaving; now = The<Clock>().RealTime()) {
        if (The<Files>().IsFailing())
            failedAt = now;
        // Retries go on every five seconds even while nothing is failing, so that the success is
        // put to the test.
        if (now >= triedAt + secondsToSaveAgain) {
            triedAt = now;
            The<Files>().Retry();
        }
        co_await NextFrame();
    }
}

void StartGame::OnDestroy() {
    // A second StartGame is destroyed before it has a game, and must not mark the first one's run
    // as closed.
    if (game)
        MarkGameClosed();
}

void StartGame::OnPause(bool paused) {
    if (socialNetwork)
        socialNetwork->OnApplicationPause(paused);
    // Stands before the return, so that coming back is recorded as well as leaving.
    The<GameInfo>().appIsPausing = paused;
    if (!paused)
        return;
    MarkGameClosed();
    // The player may never come back to this run.
    if (const auto server = game ? game->Server.As<FakeServerAPI>() : nullptr)
        server->Save();
}

Routine StartGame::Begin() {
    Log::Info(fmt::format("Started after {} s", The<Clock>().RealTime()));
    // Has to precede the choice of language, which already reads the stored preferences.
    if (clearLocalData) {
        The<Settings>().DeleteAll();
        FakeServerAPI("").DeleteAccount("", "").Run();
    }
    ChooseLanguage();
    // Must be over before the statistics are set up, because they read the answer.
    co_await AskConsent();
    co_await CheckDependencies();

    game = Make<Game>(GetNode());
    game->welcomeNewPlayer = [this] { return WelcomeNewPlayer(); };
    Log::Info("Start Game");
    The<Log>().Verbose = verboseLog || The<Device>().insideEditor;
    // Must come before InitGame, which hands the client's version to the remote config.
    FillGameInfo();
    The<Atmosphere>().fog = false;

    // An empty answer means a web page, where the page itself says who the player is and which
    // server to use.
    if (const auto type = ChooseAuthorization()) {
        socialNetwork = Make<FacebookActivator>();
        SetUpStatistics();
        AuthorizationID = *type;
        The<GameInfo>().caching = false;
        game->Configuration(connectAdress);
        InitGame();
    } else {
        // Only asks. InitGame waits for StartFromWeb, while this routine goes on to its end.
        WebAppHelper::GetConfigurationFromWeb(GetNode().name);
    }
    Log::Info(GameInfo::ToString());
    Run(WatchSaving());
}

void StartGame::ChooseLanguage() const {
    // The system's language serves as the default for a player who has stored none.
    const auto stored = Preferences::Language(InterfaceLanguage(The<Device>().systemLanguage));
    const auto& wanted = The<Device>().insideEditor ? testLanguage : stored;
    // A stored or test language that the game does not speak gives way to English.
    The<Localization>().SetLanguage(Speaks(wanted) ? wanted : Localization::english);
}

Routine StartGame::AskConsent() {
    // Both ways out of the consent flow go through here. It has to set gdprAsked, since the wait
    // below ends on nothing else.
    const auto settle = [](bool consented) {
        The<GameInfo>().gdprConsented = consented;
        The<GameInfo>().gdprAsked = true;
        SwitchSocialConsent(consented);
    };
    try {
        UserConsentManager::Instance().StartFlow(
            *this, [settle] { settle(UserConsentManager::Instance().GdprConsent()); });
    } catch (const DataError& error) {
        Console::Error("{}", error.what());
        // A consent flow that cannot start counts as a refusal, and the game goes on.
        settle(false);
    }
    // There is no time limit, so the player may take as long as the question needs.
    co_await Until([] { return The<GameInfo>().gdprAsked; });
}

Routine StartGame::CheckDependencies() {
    // Shared with the callback, because an answer may come after the ten seconds, when this
    // routine's frame is gone.
    const auto status = std::make_shared<std::optional<DependencyStatus>>();
    The<PlatformDependencies>().Check([status](DependencyStatus answer) { *status = answer; });
    const double giveUpAt = The<Clock>().RealTime() + longestDependencyCheck;
    co_await Until([&] { return *status || The<Clock>().RealTime() >= giveUpAt; });
    // An empty optional is unequal to any status, so a missing answer is logged like a bad one.
    // Neither stops the game.
    if (*status != DependencyStatus::Available)
        Console::Error("The game goes on without the platform's services: {}",
                       *status ? EnumName(**status) : "no answer");
}

void StartGame::FillGameInfo() const {
    auto& info = The<GameInfo>();
    info.useNetwork = NetworkMode::Online;
    info.useLoadGame = LoadGameMode::StreamingNative;
    info.versionClient = The<Device>().version;
    info.versionNetworkProtocol = 0;
    info.developLogin = false;
}

std::optional<TypeAuthorization> StartGame::ChooseAuthorization() const {
    const auto id = StoredUserID();
    // The stored profile is looked at only outside the editor and with platform sign-in switched
    // on. Type 0 there means that the player stays with the local user.
    if (The<Device>().insideEditor || !useAuthPlatform ||
        FakeServerAPI::LoadLocalUserInfo(id)->AuthorizationType == 0)
        return TypeAuthorization::None;
    switch (The<Device>().platform) {
    case PlatformKind::IOS:
        return TypeAuthorization::GameCenter;
    case PlatformKind::Android:
        return TypeAuthorization::GoogleGameService;
    case PlatformKind::WebPage:
        return std::nullopt;
    case PlatformKind::Desktop:
        // Leaves the switch for the error below, and ends with the local user as well.
        break;
    }
    Console::Error("There is no platform to sign in to here: the game goes on with the local user.");
    return TypeAuthorization::None;
}

void StartGame::SetUpStatistics() {
    if (The<Device>().insideEditor) {
        game->Statistic = Make<StatisticFake>();
        // Returns before any AnalyticsRoutes are made, so analytics stays empty in the editor, and
        // CountAnew relies on that.
        return game->StatisticInit();
    }
    game->Statistic = Make<FirebaseStatistic>();
    // The consent is passed on before StatisticInit, so that the statistics start with it.
    if (The<GameInfo>().gdprConsented)
        game->Statistic->SetUserConsent();
    game->StatisticInit();
    analytics = Make<AnalyticsRoutes>(game->Statistic.As<FirebaseStatistic>());
}

// Does for a web page what Begin does elsewhere, with the user's platform and the server taken
// from the page. It uses the Game without a test, so Begin must have made it.
void StartGame::StartFromWeb(const std::string& json) {
    Log::Info(json);
    const auto config = FromJson<ConfigGame>(json);
    // Without a readable configuration InitGame is not reached, and the splash stays up.
    if (!config)
        return Console::Error("The page's configuration cannot be read.");
    Log::Info("idUser : " + config->idUser);
    SetUpStatistics();
    AuthorizationID = WebAppHelper::GetTypeAuthorization(config->platform);
    game->Configuration(config->server);
    InitGame();
}

void StartGame::SetUpRemoteConfig() {
    Preferences::ApplyVibration();
    The<RemoteConfig>().Set("LastVersionGame_string", The<GameInfo>().versionClient);
    The<RemoteConfig>().Fetch();
}

// Both ways of starting end here, after the authorization and the server's address have been set.
// The states are entered last, because they are handed this game and expect its store, server and
// shop.
void StartGame::InitGame() {
    SetUpRemoteConfig();
    game->Store = FindStore();
    game->Server = MakeServer();
    siteManager = Make<UiSiteManager>();
    game->Share = Make<ShareContent>(Game::IsFocus);
    game->ShareFB = Make<ShareFacebook>(Game::IsFocus);
    SignInWith(AuthorizationID);
    Game::Notify() = Make<NotifyController>();
    game->Shop = Make<Shop>(game);

    EnterStates(*game);
    // Stays up until the loading state has been set.
    if (splash)
        splash->SetActive(false);
}

// Renews only what is there: without metrics or in the editor, the matching part is skipped.
void StartGame::CountAnew() {
    if (AppMetricController::Instance())
        StartConsentedAnalytics(GetNode(), game->Advertisement);
    if (analytics)
        analytics = Make<AnalyticsRoutes>(game->Statistic.As<FirebaseStatistic>());
}

Routine StartGame::WelcomeNewPlayer() {
    CountAnew();
    if (splash)
        splash->SetActive(true);
    // The splash covers the screen behind the consent window and goes when the player has
    // answered.
    co_await UserConsentManager::Instance().ShowGdprWindow(false);
    if (splash)
        splash->SetActive(false);
}

Owned<IServerAPI> StartGame::MakeServer() {
    // The entry must exist by now, which is why both callers configure the game before InitGame.
    return Make<FakeServerAPI>(The<GameInfo>().server.at("Main"));
}

Ref<ITessaronStore> StartGame::FindStore() const {
    return The<Scene>().Get<OrvikStore>();
}

void StartGame::EnterStates(Game& started) {
    auto& states = started.StateControllerGame;
    states.AddState(Make<StateOrvikLoadGame>(started));
    states.AddState(Make<StateOrvikMain>(started));
    states.AddState(Make<StateOrvikLobby>(started));
    states.AddState(Make<StateOrvikBattle>(started));
    // The callback holds a reference to the states, which belong to the same Game as the callback
    // itself.
    started.enterLobby = [&states] { states.SetState<StateOrvikLobby>(); };
    // Comes after all the states have been added, so that loading can pass on to any of them.
    states.SetState<StateOrvikLoadGame>();
}
