/*
 * Runs one scripted test against the game and then quits the loop. Start picks the entry of the
 * test list whose name is useTest, and RunScenario takes its steps in order: those that wait for a
 * screen go to the StepPlayer, the others to SetUp. A scenario that needs a ready-made player must
 * prepare it before it starts the game, because StartTheGame stores that player midway through the
 * start. The steps share the chosen test, the prepared player and the global fastFight.
 */
#include "app/consent/ConsentWindow.h"
#include "battle/mode/StateOrvikBattle.h"
#include "debug/PlayersOwnSaves.h"
#include "debug/tester/StepPlayer.h"
#include "debug/tester/TestPlayer.h"
#include "engine/core/Loop.h"
#include "engine/scene/Scene.h"
#include "foundation/log/Log.h"
#include "foundation/ui/elements/UIElementsPool.h"
#include "platform/Console.h"
#include "platform/device/Device.h"
#include "platform/storage/Services.h"
#include "platform/storage/Settings.h"
#include "player/online/ServerCall.h"
#include "start/StartGame.h"

/// Plays one scenario through the real screens, and prints a line for each step. The `StartGame` of its scene
/// is disabled until a step starts the game. A step that fails ends the run with an error.
class FullGameTester : public Component {
public:
    struct TestData {
        std::string name;
        std::string idNewUser;
        /// The `TestPlayer` that the new user is a copy of.
        std::string idOldUser;
        /// Names the run and its screenshots.
        std::string nameSession = "session2";
        // The key by which RunScenario looks up the steps. An unknown one ends the run before a
        // screenshot folder is made.
        std::string nameScenario = "Scenario2";
        FIELDS(name, idNewUser, idOldUser, nameSession, nameScenario)
    };

    // The parent folder of the screenshots. A relative path starts at the working directory.
    std::string pathSaveScr;
    std::string useTest;
    std::string lg = "Russian";
    std::vector<TestData> TestlList;

    void Fields(FieldVisitor& v) override;

    void Start() override {
        Console::Info("{}", The<Clock>().RealTime());
        The<Log>().Verbose = true;
        The<UIElementsPool>().integrationTest = true;
        // Without a test of that name, or when the saves are refused, no routine starts, and so
        // nothing here quits the loop.
        currentTest = FindBy(TestlList, &TestData::name, useTest);
        if (currentTest && !RefusePlayersOwnSaves())
            Run(RunToTheEnd());
    }

private:
    Routine RunToTheEnd() {
        try {
            co_await RunScenario();
        } catch (const std::exception& failure) {
            Console::Error("{}", failure.what());
        }
        // Stands after the catch, so a failed run quits just as a finished one does.
        The<Loop>().Quit();
    }

    Routine RunScenario() {
        const auto* steps = TesterStep::OfScenario(currentTest->nameScenario);
        if (!steps)
            throw std::out_of_range("There is no scenario \"" + currentTest->nameScenario + "\".");
        // The constructor throws for a session name that is not plain, so such a run ends before
        // its first step.
        const ScreenshotFolder screenshots(pathSaveScr, currentTest->nameSession);
        const auto player = Make<StepPlayer>(screenshots);
        for (const auto& step : *steps) {
            fmt::print("{}\n", step.Describe());
            co_await (step.WaitsForAScreen() ? player->Play(step) : SetUp(step));
        }
        Console::Info("The screenshots, where any were taken, are in {}", screenshots.Path().string());
        fmt::print("Scenario finish {}\n", currentTest->nameSession);
    }

    Routine SetUp(TesterStep step) {
        using enum TesterStep::Kind;
        if (step.kind == ClearServerCache) {
            AskAdmin("ClearCache", {{"password", The<Services>().Get("adminPassword")}});
        } else if (step.kind == PrepareTestUser) {
            AskAdmin("CreateTestPlayer",
                     {{"id", currentTest->idNewUser}, {"prevId", currentTest->idOldUser}});
            // Only remembered here. StartTheGame writes the save later, since the start wipes
            // local data.
            preparedPlayer = &TestPlayer::Named(currentTest->idOldUser);
        } else if (step.kind == RemovePlayer) {
            AskAdmin("RemovePlayer", {{"id", currentTest->idNewUser}});
        } else if (step.kind == InitGame) {
            co_await StartTheGame(step.user.empty() ? currentTest->idNewUser : step.user);
        } else if (step.kind == InitFastFight) {
            // EndFastFights reads this before and after its wait, so a later step can change how
            // the following battles end.
            The<GameInfo>().fastFight = step.win ? "win" : "fail";
        }
        co_await NextFrame();
    }

    /// Nobody looks at the answer.
    static void AskAdmin(const std::string& method, const Url::Pairs& fields) {
        const auto& address = The<Services>().Get("developerServerUrl");
        // Without a developer server the request is skipped and the scenario goes on.
        if (address.empty())
            return;
        ServerCall call({address, "Admin", method, true});
        for (const auto& [key, value] : fields)
            call.With(key, value);
        call.Get<std::string>().Run();
    }

    Routine StartTheGame(std::string id) {
        const auto start = The<Scene>().Get<StartGame>();
        // The name comes from idNewUser even if the step gives another user: "u1" becomes
        // "u1Name".
        const auto name = currentTest->idNewUser + "Name";
        start->LocalID = id;
        start->localUserName = name;
        start->testLanguage = lg;
        start->connectAdress = ConnectDataForServer::Developer;
        start->clearLocalData = true;
        start->useAuthPlatform = false;
        // Only there the test language counts, and the run stays out of the analytics.
        The<Device>().insideEditor = true;
        for (const char* key : {"Name_TessaronV2", "Name"})
            The<Settings>().SetText(key, name);
        co_await NextFrame();
        // All the values above must be set by now, because enabling the component is what starts
        // the game.
        start->SetEnabled(true);

        // While this window is open, the saves have been wiped and the player is not loaded yet.
        constexpr double patience = 10;
        const double deadline = The<Clock>().Now(Clock::Kind::Unscaled) + patience;
        // The wait ends with the window or after 10 unscaled seconds, so the window is looked up
        // again below to tell which it was.
        co_await Until([&] {
            return The<Scene>().Get<ConsentWindow>() || The<Clock>().Reached(Clock::Kind::Unscaled, deadline);
        });
        const auto consent = The<Scene>().Get<ConsentWindow>();
        if (!consent)
            throw std::runtime_error("Timeout test consent accept");
        // Storing earlier would lose the save to the wipe, and storing after the consent could be
        // too late for the loading.
        if (preparedPlayer)
            StorePreparedPlayer(name);
        co_await NextFrame();
        consent->accept->onClick.Raise();
        // Runs beside the scenario. It loops without end, so awaiting it would hold up all later
        // steps.
        Run(EndFastFights(start));
    }

    void StorePreparedPlayer(const std::string& name) {
        preparedPlayer->Store(currentTest->idNewUser, name);
        // The loading marks every unlocked item as announced, and the first lobby looks right after its tabs
        // are up.
        The<Log>().onShowScreen.Add(*this, [this](const std::string& screen) {
            // The exchange clears the pointer, so later openings of the lobby forget nothing, and
            // another start stores no player unless a step has prepared one again.
            if (screen == "mainload_opened" && preparedPlayer)
                std::exchange(preparedPlayer, nullptr)->ForgetAnnouncements();
        });
    }

    Routine EndFastFights(Ref<StartGame> start) {
        constexpr double secondsOfABattle = 1;
        const auto& fastFight = The<GameInfo>().fastFight;
        // Holds off until a step has asked for fast fights and the game exists, as the loop below
        // uses the game without checking it.
        co_await Until([&] { return !fastFight.empty() && start->GetGame(); });
        for (;; co_await NextFrame()) {
            // The state is fetched anew in each frame, because battles come and go. The continue
            // below still passes through NextFrame, so the loop yields on every round.
            const auto battle = start->GetGame()->StateControllerGame.State().As<StateOrvikBattle>();
            if (!battle || !battle->IsFighting() || fastFight.empty())
                continue;
            co_await UnscaledSeconds(secondsOfABattle);
            // Any value other than "win" loses the battle.
            battle->EndBattleWith(fastFight == "win" ? Verdict::WIN : Verdict::FAIL);
        }
    }

    // Points into TestlList, which must not change while the scenario runs.
    const TestData* currentTest = nullptr;
    // Set by the PrepareTestUser step, and null again once the first lobby has opened.
    const TestPlayer* preparedPlayer = nullptr;
};

COMPONENT(FullGameTester, pathSaveScr, useTest, lg, TestlList)
