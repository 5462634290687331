/*
 * Builds one troop battle in its scene and starts it. SetUp creates the mode from a copy of the
 * store's tuning, then either hands the field to a tutorial or gives the player a moment to look
 * around before the fight. The number of wins compared with `lessons` decides which way it goes,
 * and CreateMode tests the same condition when it musters the armies, so the two must agree. In an
 * ordinary battle a pause starts a countdown that forfeits the fight unless the pause ends first.
 */
#include "battle/mode/OrvikBattleVisit.h"

#include "app/analytics/AppMetricController.h"
#include "app/analytics/GameEventsService.h"
#include "app/scene/PauseManager.h"
#include "app/store/Store.h"
#include "battle/mode/BattleTroopsMode.h"
#include "battle/mode/BattleTroopsModeRenderSettings.h"
#include "battle/mode/lessons/TutorialBattleTroops.h"
#include "battle/mode/state/Armies.h"
#include "engine/render/scenery/Scenery.h"
#include "engine/scene/Templates.h"

namespace {

constexpr int riseOfWin = 2;
constexpr double secondsToLookAround = 1;
constexpr double realSecondsAwayToLose = 10;

} // namespace

Ref<BattleTroopsMode> OrvikBattleVisit::TroopsMode() const {
    return mode.As<BattleTroopsMode>();
}

// The list comes in by value, so the player's own counts change only when the caller assigns the
// result back, as CreateMode does.
std::vector<int> OrvikBattleVisit::StatsUseTroop(const std::string& kind, std::vector<int> troops) {
    CountUse(TroopKind::IndexOf(kind), troops);
    return troops;
}

Routine OrvikBattleVisit::SetUp(Ref<Node> modeScene, ModeBattle typeMode) {
    if (!layout.empty())
        modeScene->GetInChildren<Scenery>()->layout = layout;
    const bool lesson = Wins() < lessons;
    Fight->ID = idFight;
    CreateMode(modeScene, typeMode);
    if (lesson) {
        StartTutorialMode(modeScene);
    } else {
        co_await GameSeconds(secondsToLookAround);
        TroopsMode()->StartBattle();
        WatchForPause();
    }
    if (const auto metrics = AppMetricController::Instance())
        metrics->LevelStart(Wins(), "classic");
    The<GameEventsService>().Custom("Battle_Start", Player().Stats.FightsStart + 1);
}

void OrvikBattleVisit::CreateMode(const Ref<Node>& modeScene, ModeBattle typeMode) {
    // A copy, because the armies are mustered into it and the store's data must stay free of
    // troops for the next battle.
    BattleTroopsModeData tuning = *game->Store.As<OrvikStore>()->orvikModeData;
    tuning.modePlay = ModePlay::PvE;
    BattleSetup setup{.playerExp = Player().Experience, .bonusesPlayer1 = bonuses};
    if (Wins() < lessons) {
        Armies::MusterForLesson(Player(), *Fight->Player2, Wins() + 1, tuning, setup);
    } else {
        setup.mode = typeMode;
        Armies::Muster(*Fight->Player1, *Fight->Player2, tuning, setup);
        ReportAttackList();
        for (const auto& troop : tuning.troopsPlayer1)
            Player().Stats.ShipFavorite = StatsUseTroop(troop.id, Player().Stats.ShipFavorite);
    }
    // Has to follow the mustering, since it reads the player's troops. Outside lessons its enemy
    // army then replaces the one in the tuning.
    setup.difficulty = Difficulty::Read(Wins(), Wins() + 1, tuning.troopsPlayer1);
    if (!setup.difficulty.IsLesson())
        tuning.troopsPlayer2 = setup.difficulty.EnemyArmy();
    mode = Make<BattleTroopsMode>(modeScene, std::move(tuning), std::move(setup));
}

void OrvikBattleVisit::StartTutorialMode(const Ref<Node>& modeScene) {
    const auto settings = modeScene->Get<BattleTroopsModeRenderSettings>();
    tutorialCanvas = Instantiate(settings->canvasForTutorial);
    tutorialCanvas->name = settings->canvasForTutorial->name;
    auto lesson = Make<TutorialBattleTroops>(settings->LessonOverlay(Wins() + 1), TroopsMode(), Wins() + 1);
    TroopsMode()->StartBattle();
    lesson->Start();
    tutorial = std::move(lesson);
}

// Called for ordinary battles only, so staying away does not lose a lesson.
void OrvikBattleVisit::WatchForPause() {
    if (!PauseManager::Instance())
        Node::Create("PauseManager")->Add<PauseManager>();
    PauseManager::Instance()->OnPauseChanged.Add(*mode, [this](bool paused) { HandlePause(paused); });
}

void OrvikBattleVisit::HandlePause(bool isPaused) {
    // Assigning null drops a running countdown, so nine seconds away cost nothing and the next
    // absence counts from zero. A battle already paused from its menu starts no countdown.
    pauseWatch = isPaused && IsFighting() && !mode->IsPaused() ? StartTask(LoseWhenAway()) : nullptr;
}

Routine OrvikBattleVisit::LoseWhenAway() {
    co_await RealSeconds(realSecondsAwayToLose);
    // Asked again because the fight may have been decided during the wait.
    if (IsFighting())
        mode->Forfeit();
}

int OrvikBattleVisit::StepAfterWin(int step) const {
    // Caps the step before raising it, so the result cannot pass the top. With a top of 12, step
    // 11 gives min(11, 10) + 2 = 12, and step 4 gives 6.
    return std::min(step, Difficulty::topStep - riseOfWin) + riseOfWin;
}
