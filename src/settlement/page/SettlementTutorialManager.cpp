/*
 * Leads the player through the lessons of the village, one stage at each start. StartStage hands
 * the Tutor the steps of this and the earlier stages, while GoThroughStage waits for the stage's
 * lessons in order and marks the current one in turn. The steps read turn to know whether their
 * tip may show, and closing a tip feeds the refused lessons, which in turn lets the routine go on.
 * Lessons are compared by address, so VillageLesson::All must hand out the same objects at every
 * call.
 */
#include "settlement/page/SettlementTutorialManager.h"

#include "app/analytics/AppMetricController.h"
#include "app/analytics/GameEventsService.h"
#include "app/user/User.h"
#include "engine/scene/Node.h"
#include "engine/time/Waits.h"
#include "foundation/log/Log.h"
#include "player/GameData.h"
#include "player/WallKind.h"
#include "settlement/page/VillageLesson.h"
#include "settlement/state/SettlementManager.h"
#include "settlement/walls/ColonyUpgrade.h"

namespace {

constexpr int winsOfANewcomer = 5;

// Kept with the User and not in the village's save, so a refusal outlasts the page but is not part
// of the saved progress.
std::set<std::string>& RefusedLessons() {
    return The<GameData>().Objects.Get<User>()->refusedLessons;
}

void ReportMetric(const VillageLesson& lesson) {
    if (lesson.metric > 0)
        AppMetricController::ReportTutorial(fmt::format("{}_step_castle", lesson.metric));
}

} // namespace

COMPONENT(SettlementTutorialManager, manager, handOfBoost)

void SettlementTutorialManager::Start() {
    The<GameData>().Objects.Registry(*this);
    const auto walls = manager->wallsUpgrade;
    walls->onUpgradeStart.Add(*this, [walls](int, const std::string&) {
        if (walls->CountWall() == 0)
            Log::AddEvent("UpgradeBaza", "StartBuild", "0");
    });
    walls->onUpgradeFinished.Add(*this, [walls](int, const std::string& id) {
        if (walls->CountWall() == 1 && id == WallKind::All().front().id)
            Log::AddEvent("UpgradeBaza", "StartBoost", "0");
    });
}

// Who cannot pay is only told how long the builders need.
void SettlementTutorialManager::Update() {
    handOfBoost->SetActive(manager->wallsUpgrade->CanBoost());
}

bool SettlementTutorialManager::IsWaiting(const SettlementManagerState& village,
                                          const CommanderInfo& player) {
    // A village without any save counts as waiting, whatever its next lesson needs.
    const bool isNew = village.lastSaveUtc == 0;
    const auto* next = VillageLesson::Next(village);
    return isNew || (village.stageTutorialComplete > 0 && next && next->CanCome(village, player));
}

void SettlementTutorialManager::StartStage(int number) {
    // Reset before the early return: a showing that does not restart the stage is still a new
    // visit, with room for one more lesson and one reminder.
    reminder = nullptr;
    hasTaught = false;
    const auto lessons = VillageLesson::All();
    // The exchange comes last, so a number out of range leaves lastRunedStage as it was. With
    // three stages, a finished save holds 4 and stops here.
    if (number < 1 || number > lessons.back().at.first || std::exchange(lastRunedStage, number) == number)
        return;
    std::vector<TutorialStep> steps;
    // Earlier stages are included so that their undone lessons can come back as reminders.
    for (const auto& lesson : lessons)
        if (lesson.at.first <= number) {
            steps.push_back(StepOf(lesson));
            std::ranges::move(lesson.sequel(*manager), std::back_inserter(steps));
        }
    turn = nullptr;
    Teach(std::move(steps));
    Run(GoThroughStage(number));
}

Routine SettlementTutorialManager::GoThroughStage(int number) {
    auto& village = *manager->State;
    const auto& events = The<GameEventsService>();
    if (number == 1)
        AppMetricController::ReportTutorial("10_enter_castle_screen");
    for (const auto& lesson : VillageLesson::All()) {
        // Progress that lies past a lesson skips it, except for an extra one, which is gone
        // through again.
        if (lesson.at.first != number || (lesson.IsOver(village) && !lesson.isExtra))
            continue;
        co_await Until([&] { return IsTurnOf(lesson); });
        turn = &lesson;
        events.Custom(fmt::format("tutorialSattlement_stage{}_step{}", lesson.at.first, lesson.at.second));
        if (!lesson.isReportedLate)
            ReportMetric(lesson);
        // Ends on success, or when the lesson is refused or cannot be done any more. The second
        // way is ignored while the player has a panel open, since the lesson only waits then.
        co_await Until([&] { return lesson.isDone(*manager) || (!IsAtPanel() && !IsLeft(lesson)); });
        if (lesson.isReportedLate)
            ReportMetric(lesson);
        turn = nullptr;
        Reach(lesson.After());
    }
    if (number == 2)
        events.Custom("tutorialSattlement_stage2_step5");
}

TutorialStep SettlementTutorialManager::StepOf(const VillageLesson& lesson) {
    return {.tip = lesson.TipFor(IsNewcomer()),
            .canBeDone =
                [this, &lesson] {
                    return (turn == &lesson || IsReminder(lesson)) && !IsAtPanel() && IsLeft(lesson);
                },
            .isDone = [this, &lesson] { return lesson.isDone(*manager); },
            .delay = lesson.delay,
            .onTold = [this, &lesson] { OnTold(lesson); },
            .then =
                [this, &lesson] {
                    // A tip that closes while its lesson could still be done was refused. With the
                    // player's panel open it merely made way, and is not held against him.
                    if (!IsAtPanel() && IsLeft(lesson))
                        RefusedLessons().insert(lesson.Name());
                }};
}

// Later he comes for something of his own, and is told no more than one new thing at a time.
bool SettlementTutorialManager::IsTurnOf(const VillageLesson& lesson) const {
    // A lesson with nothing left to do passes even after another was taught, so it cannot block
    // the stage for a player of more than 5 wins.
    const bool isWelcome = !hasTaught || lesson.at.first == 1 || IsNewcomer() || !IsLeft(lesson);
    return isWelcome && manager->wallsUpgrade->RootScreen()->ActiveSelf() && !IsAtPanel() &&
           lesson.CanCome(*manager->State, *manager->player->data);
}

bool SettlementTutorialManager::IsReminder(const VillageLesson& lesson) const {
    // Once one reminder was told, only that same lesson qualifies until the next showing.
    return lesson.isLasting && (!reminder || reminder == &lesson) &&
           (lesson.IsOver(*manager->State) || IsFirstWallUnderWay(*manager->player->data));
}

bool SettlementTutorialManager::IsLeft(const VillageLesson& lesson) const {
    return !RefusedLessons().contains(lesson.Name()) && lesson.canBeDone(*manager) &&
           !lesson.isDone(*manager);
}

bool SettlementTutorialManager::IsNewcomer() const {
    return manager->player->FightComplete() <= winsOfANewcomer;
}

bool SettlementTutorialManager::IsAtPanel() const {
    return manager->wallsUpgrade->IsPanelOfPlayer();
}

void SettlementTutorialManager::OnTold(const VillageLesson& lesson) {
    if (turn == &lesson)
        hasTaught = true;
    else
        reminder = &lesson;
    // The page opens the panel of a running build by itself, and the king would stand on it.
    if (!IsAtPanel())
        manager->MakeWayForPanel();
}

void SettlementTutorialManager::Reach(std::pair<int, int> stageAndStep) {
    auto& village = *manager->State;
    // Pairs compare by stage first, so 2.0 is ahead of 1.15 and a late lesson cannot set the
    // progress back. Nothing is saved then either.
    if (std::pair(village.stageTutorialComplete, village.stepTutorialComplete) >= stageAndStep)
        return;
    std::tie(village.stageTutorialComplete, village.stepTutorialComplete) = stageAndStep;
    manager->Save();
}
