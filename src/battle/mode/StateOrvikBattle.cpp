#include "battle/mode/StateOrvikBattle.h"

#include "app/analytics/AppMetricController.h"
#include "app/analytics/GameEventsService.h"
#include "app/scene/PauseManager.h"
#include "app/start/StartGame.h"
#include "app/store/Store.h"
#include "battle/mode/BattleTroopsMode.h"
#include "battle/mode/BattleTroopsModeRenderSettings.h"
#include "battle/mode/difficulty/StoredDifficulty.h"
#include "battle/mode/lessons/TutorialBattleTroops.h"
#include "battle/mode/state/Armies.h"
#include "battle/mode/state/BattleCircle.h"
#include "engine/input/Input.h"
#include "engine/scene/Templates.h"

namespace {

constexpr int stepOfNewcomer = 5, riseOfWin = 2;
constexpr double secondsToLookAround = 1;
constexpr double realSecondsAwayToLose = 10;
constexpr int fightsWithoutInterstitial = 2;

} // namespace

void StateOrvikBattle::Attack(const std::string& enemyID, int fightNumber, ModeBattle typeMode,
                              const ChooseBonusEvent& bonus, const std::function<void()>& onIntialized) {
    idFight = fightNumber;
    bonuses = bonus;
    if (const auto metrics = AppMetricController::Instance(); metrics && Wins() == 1)
        metrics->Tutorial("08_enter_second_battle");
    The<GameEventsService>().Custom("Battle_StartLoad");
    BeginLoading(enemyID, typeMode, onIntialized);
}

Ref<BattleTroopsMode> StateOrvikBattle::Battle() const {
    return mode.As<BattleTroopsMode>();
}

std::vector<int> StateOrvikBattle::StatsUseTroop(const std::string& kind, std::vector<int> troops) {
    CountUse(TroopKind::IndexOf(kind), troops);
    return troops;
}

Routine StateOrvikBattle::SetUp(Ref<Node> modeScene, ModeBattle typeMode) {
    const bool lesson = Wins() < lessons;
    Fight->ID = idFight;
    CreateMode(modeScene, typeMode);
    if (lesson) {
        StartTutorialMode(modeScene);
    } else {
        co_await GameSeconds(secondsToLookAround);
        Battle()->StartBattle();
        WatchForPause();
    }
    if (const auto metrics = AppMetricController::Instance())
        metrics->LevelStart(Wins(), "classic");
    The<GameEventsService>().Custom("Battle_Start", Player().Stats.FightsStart + 1);
}

void StateOrvikBattle::CreateMode(const Ref<Node>& modeScene, ModeBattle typeMode) {
    BattleTroopsModeData tuning = *game->Store.As<OrvikStore>()->orvikModeData;
    tuning.modePlay = ModePlay::PvE;
    BattleSetup setup{.stats = Player().Stats,
                      .playerExp = Player().Experience,
                      .tutorial = Wins() + 1,
                      .bonusesPlayer1 = bonuses};
    if (setup.IsLesson()) {
        StoredDifficulty::SetLevel(0);
        Armies::MusterForLesson(Player(), *Fight->Player2, setup.tutorial, tuning, setup);
    } else {
        setup.mode = typeMode;
        const int step = BattleCircle::AgedStep(BattleCircle::StoredStep(stepOfNewcomer));
        Armies::Muster(*Fight->Player1, *Fight->Player2, step, tuning, setup);
        ReportAttackList();
        for (const auto& troop : tuning.troopsPlayer1)
            Player().Stats.ShipFavorite = StatsUseTroop(troop.id, Player().Stats.ShipFavorite);
    }
    mode = Make<BattleTroopsMode>(modeScene, std::move(tuning), std::move(setup));
}

void StateOrvikBattle::StartTutorialMode(const Ref<Node>& modeScene) {
    const auto settings = modeScene->Get<BattleTroopsModeRenderSettings>();
    tutorialCanvas = Instantiate(settings->canvasForTutorial);
    tutorialCanvas->name = settings->canvasForTutorial->name;
    auto lesson = Make<TutorialBattleTroops>(settings->LessonOverlay(Wins() + 1), Battle(), Wins() + 1);
    Battle()->StartBattle();
    lesson->Start();
    tutorial = std::move(lesson);
}

bool StateOrvikBattle::EndBattleWith(Verdict verdict) {
    if (!IsFighting() || verdict == Verdict::NONE)
        return false;
    Battle()->Decide(verdict);
    return true;
}

void StateOrvikBattle::Update() {
    BattleStateBase::Update();
    if (!StartGame::IsDebugMode())
        return;
    using enum Verdict;
    for (const auto& [key, verdict] : {std::pair(KeyCode::V, WIN), {KeyCode::F, FAIL}, {KeyCode::D, DRAW}})
        if (The<Input>().KeyReleased(key))
            EndBattleWith(verdict);
}

void StateOrvikBattle::WatchForPause() {
    if (!PauseManager::Instance())
        Node::Create("PauseManager")->Add<PauseManager>();
    PauseManager::Instance()->OnPauseChanged.Add(*Battle(), [this](bool paused) { HandlePause(paused); });
}

void StateOrvikBattle::HandlePause(bool isPaused) {
    pauseWatch = isPaused && IsFighting() && !Battle()->IsPaused() ? StartTask(LoseWhenAway()) : nullptr;
}

Routine StateOrvikBattle::LoseWhenAway() {
    co_await RealSeconds(realSecondsAwayToLose);
    EndBattleWith(Verdict::FAIL);
}

int StateOrvikBattle::StepAfterWin(int step) const {
    return std::min(step, Armies::topStep - riseOfWin) + riseOfWin;
}

void StateOrvikBattle::TearDown() {
    pauseWatch.reset();

    BattleStateBase::TearDown();
}

bool StateOrvikBattle::AllowsInterstitial() const {
    if (const auto metrics = AppMetricController::Instance())
        metrics->TrackAdsAvailable(AdType::Interstitial, Placement::AfterBattle);
    return Player().Stats.FightsStart > fightsWithoutInterstitial;
}

void StateOrvikBattle::EnterLobby() {
    The<GameEventsService>().Custom("LoadHexMap");
    game->enterLobby();
}
