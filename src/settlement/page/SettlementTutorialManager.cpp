#include "settlement/page/SettlementTutorialManager.h"

#include "app/analytics/AppMetricController.h"
#include "app/user/User.h"
#include "engine/scene/Node.h"
#include "foundation/log/Log.h"
#include "player/GameData.h"
#include "player/WallKind.h"
#include "screens/tips/Tip.h"
#include "settlement/buildings/castle/Castle.h"
#include "settlement/buildings/houses/House.h"
#include "settlement/buildings/storages/Storage.h"
#include "settlement/buildings/storages/StorageRenderer.h"
#include "settlement/buildings/storages/UIStorageInfo.h"
#include "settlement/buildings/workshops/CutBlock.h"
#include "settlement/buildings/workshops/Field.h"
#include "settlement/buildings/workshops/Mill.h"
#include "settlement/people/UnitSpawner.h"
#include "settlement/state/SettlementManager.h"
#include "settlement/walls/ColonyUpgrade.h"
#include "settlement/walls/SlotWallRender.h"

namespace {

using Village = const SettlementManager&;

constexpr int lastTutorialStage = 3;
constexpr int goldForFirstWall = 400;
constexpr double secondsToReadHowLongItTakes = 6, secondsOfPraise = 3;
constexpr int winsOfANewcomer = 5;

/// What a stage may wait for.
struct Means {
    int bread, gold;
    bool isFirstWallUnderWay;
};

/// Also of a village that is out of view, and whose countdowns stand still.
Means MeansOf(const SettlementManagerState& village, const CommanderInfo& player) {
    const auto& places = player.Baza.Structures;
    const auto isUnderWay = [](const auto& place) {
        const auto& build = place.upgrade;
        return build &&
               build->timeStart + TimeSpan::FromSeconds(build->totalDurationSeconds) > The<Clock>().UtcNow();
    };
    return {village.breadStorage->currentBread, player.MoneyPoint,
            std::ranges::none_of(places, &WallKind::Find, &BazaInfo::Structure::id) &&
                std::ranges::any_of(places, isUnderWay)};
}

/// Stage and step, as the save has them.
using Progress = std::pair<int, int>;

Progress ProgressOf(const SettlementManagerState& village) {
    return {village.stageTutorialComplete, village.stepTutorialComplete};
}

/// One thing that a stage teaches. What has no tip in the page is only reported.
struct Lesson {
    int stage, step;
    Progress reaches{stage, step}; ///< Once it is over.
    /// The number under which the analytics know it, and whether they hear of it only when it is over.
    int metric = 0;
    bool isReportedLate = false;
    /// The stage waits for it.
    bool (*comes)(const Means& has) = [](const Means&) { return true; };
    /// Where it cannot be done, the stage goes on without it.
    bool (*canBeDone)(Village) = [](Village) { return true; };
    bool (*isDone)(Village) = [](Village) { return false; };
    /// Until it is done, the later stages tell it, too.
    bool isLasting = false;
    double delay = 0;

    bool IsOver(const SettlementManagerState& village) const { return ProgressOf(village) >= reaches; }
};

/// Later he comes for something of his own, and is told no more than one new thing at a time.
bool IsNewcomer(Village village) {
    return village.player->FightComplete() <= winsOfANewcomer;
}
bool HasFreeHands(Village village) {
    return !village.unitSpawner->FreeCitizens().empty();
}
bool CanRecruit(Village village) {
    return village.castle->CanRecruit();
}
bool IsRecruiting(Village village) {
    return village.castle->state->recruiting > 0;
}
// Its tip darkens the village.
bool CanBeginFirstWall(Village village) {
    const auto& walls = *village.wallsUpgrade;
    const bool isWelcome = IsNewcomer(village) || village.State->stageTutorialComplete == 1;
    return isWelcome && village.CanPay(goldForFirstWall) && !walls.OffersBuild() &&
           std::ranges::any_of(walls.Slots(), [&](const auto& slot) { return walls.CanBuild(*slot); });
}
bool HasBegunWall(Village village) {
    return village.wallsUpgrade->CountWall() > 0 || village.wallsUpgrade->IsUpgrading();
}
bool HasFarmer(Village village) {
    return village.fieldGrain->HasWorkers();
}

const Lesson lessons[]{
    {.stage = 1, .step = 1, .reaches = {1, 2}, .metric = 11, .isReportedLate = true},
    {.stage = 1,
     .step = 3,
     .metric = 12,
     .isReportedLate = true,
     .canBeDone = CanBeginFirstWall,
     .isDone = HasBegunWall,
     .isLasting = true,
     .delay = 1},
    {.stage = 1,
     .step = 4,
     .reaches = {2, 0},
     .metric = 13,
     .comes = [](const Means& has) { return !has.isFirstWallUnderWay; },
     .canBeDone = CanRecruit,
     .isDone =
         [](Village village) { return IsRecruiting(village) || village.player->ArmySettlementHex() > 1; },
     .delay = 2},
    {.stage = 1, .step = 15, .canBeDone = HasFreeHands, .isDone = HasFarmer, .isLasting = true, .delay = 1},
    {.stage = 2,
     .step = 1,
     .metric = 14,
     .canBeDone = HasFreeHands,
     .isDone = [](Village village) { return village.mill->HasWorkers(); },
     .isLasting = true},
    {.stage = 2,
     .step = 2,
     .metric = 15,
     .canBeDone = HasFreeHands,
     .isDone = [](Village village) { return village.cutblock->HasWorkers(); },
     .isLasting = true},
    {.stage = 2,
     .step = 3,
     .metric = 16,
     .comes = [](const Means& has) { return has.bread >= 4; },
     .canBeDone = CanRecruit,
     .isDone = IsRecruiting,
     .delay = 1},
    // Whoever has just called a settler knows how, and the hand would point at a house that takes no tap.
    {.stage = 2,
     .step = 4,
     .reaches = {3, 0},
     .metric = 17,
     .canBeDone = [](Village village) { return !village.IsFull(); },
     .isDone = [](Village village) { return std::ranges::any_of(village.houses, &House::IsProduction); },
     .delay = 2},
    {.stage = 2, .step = 5},
    {.stage = 3,
     .step = 2,
     .metric = 18,
     .comes = [](const Means& has) { return has.bread >= 5; },
     .delay = 2},
    {.stage = 3, .step = 3, .metric = 19, .delay = 2},
    {.stage = 3,
     .step = 4,
     .metric = 20,
     .comes = [](const Means& has) { return has.gold >= 100; },
     .canBeDone = [](Village village) { return village.breadStorage->CanUpgrade(); },
     .delay = 2},
    {.stage = 3, .step = 5, .reaches = {4, 0}, .metric = 21, .delay = 2}};

std::set<std::string>& RefusedLessons() {
    return The<GameData>().Objects.Get<User>()->refusedLessons;
}

/// Asks for it. What he refuses though it can be done rests until the next start.
TutorialStep Ask(const Lesson& lesson, Village village) {
    const auto tip = fmt::format("tutrialSattlement.stage{}.step{}", lesson.stage, lesson.step);
    const auto canBeDone = [=, &lesson, &village] {
        return !RefusedLessons().contains(tip) && lesson.canBeDone(village);
    };
    const auto isDone = [&lesson, &village] {
        return (!lesson.isLasting && lesson.IsOver(*village.State)) || lesson.isDone(village);
    };
    return {.tip = tip, .canBeDone = canBeDone, .isDone = isDone, .delay = lesson.delay, .then = [=] {
                if (canBeDone() && !isDone())
                    RefusedLessons().insert(tip);
            }};
}

} // namespace

COMPONENT(SettlementTutorialManager, manager)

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
    if (const auto boost = StoreTips::Find("Tip.Boost"); boost && boost->IsShown())
        boost->GetNode().Find("Hand")->SetActive(manager->wallsUpgrade->CanBoost());
}

bool SettlementTutorialManager::IsWaiting(const SettlementManagerState& village,
                                          const CommanderInfo& player) {
    const bool isNew = village.lastSaveUtc == 0;
    const auto* next = FindIf(lessons, [&](const auto& lesson) { return !lesson.IsOver(village); });
    return isNew || (village.stageTutorialComplete > 0 && next && next->comes(MeansOf(village, player)));
}

void SettlementTutorialManager::StartStage(int number) {
    hasTaught = false;
    if (number >= 1 && number <= lastTutorialStage && std::exchange(lastRunedStage, number) != number)
        Teach(StepsOf(number));
}

std::vector<TutorialStep> SettlementTutorialManager::StepsOf(int stage) {
    std::vector<TutorialStep> steps;
    if (stage == 1)
        steps.push_back({.metric = "10_enter_castle_screen"});
    for (const auto& lesson : lessons) {
        const bool isOver = lesson.IsOver(*manager->State);
        if (lesson.stage > stage || (isOver && !lesson.isLasting))
            continue;
        const auto metric = lesson.metric > 0 ? fmt::format("{}_step_castle", lesson.metric) : "";
        auto asking = Ask(lesson, *manager);
        asking.onTold = [this] {
            MakeWay();
            hasTaught = true;
        };
        if (!isOver)
            steps.push_back(
                {.canBeDone =
                     [=, this, &lesson] {
                         const bool isTurn =
                             !hasTaught || lesson.stage == 1 || IsNewcomer(*manager) || !IsOpen(asking);
                         return isTurn && IsInView() &&
                                lesson.comes(MeansOf(*manager->State, *manager->player->data));
                     },
                 .event = fmt::format("tutorialSattlement_stage{}_step{}", lesson.stage, lesson.step),
                 .metric = lesson.isReportedLate ? "" : metric});
        steps.push_back(std::move(asking));
        if (!isOver)
            steps.push_back({.metric = lesson.isReportedLate ? metric : "",
                             .then = [this, &lesson] { Reach(lesson.reaches); }});
        if (lesson.isDone == HasBegunWall && manager->wallsUpgrade->CountWall() == 0)
            std::ranges::move(StepsOfFirstWall(), std::back_inserter(steps));
    }
    return steps;
}

std::vector<TutorialStep> SettlementTutorialManager::StepsOfFirstWall() {
    const auto walls = manager->wallsUpgrade;
    const auto isUnderWay = [=] { return walls->IsUpgrading() && walls->CountWall() == 0; };
    // Who does not pay has three minutes to spare.
    auto meanwhile = Ask(*FindBy(lessons, &Lesson::isDone, HasFarmer), *manager);
    meanwhile.canBeDone = [=, canBeDone = meanwhile.canBeDone] { return isUnderWay() && canBeDone(); };
    return {{.tip = "Tip.Build",
             .canBeDone = [=] { return walls->OffersBuild() && walls->CountWall() == 0; },
             .delay = 0},
            {.tip = "Tip.Boost",
             .canBeDone = [=] { return isUnderWay() && walls->ShowsPanel(); },
             .delay = 1.5,
             .seconds = secondsToReadHowLongItTakes},
            std::move(meanwhile),
            {.tip = "Tip.CompleteBuild",
             .canBeDone = [=] { return walls->CountWall() > 0; },
             .delay = 0,
             .seconds = secondsOfPraise}};
}

// The page opens the panel of a running build by itself, and the king would stand on it.
void SettlementTutorialManager::MakeWay() const {
    manager->MakeWayForPanel();
    if (const auto panel = manager->breadStorage->view->UpgradeUI())
        panel->HideInfo();
}

void SettlementTutorialManager::Reach(std::pair<int, int> stageAndStep) {
    auto& village = *manager->State;
    if (stageAndStep <= ProgressOf(village))
        return;
    std::tie(village.stageTutorialComplete, village.stepTutorialComplete) = stageAndStep;
    manager->Save();
}

bool SettlementTutorialManager::IsInView() const {
    return manager->wallsUpgrade->RootScreen()->ActiveSelf();
}
