#include "settlement/page/SettlementTutorialManager.h"

#include "app/analytics/AppMetricController.h"
#include "app/analytics/GameEventsService.h"
#include "engine/ui/controls/Toggle.h"
#include "foundation/log/Log.h"
#include "player/GameData.h"
#include "progression/cards/GachaButton.h"
#include "screens/tabs/DownMenuUI.h"
#include "screens/tips/Dialogue.h"
#include "screens/tips/Tip.h"
#include "screens/turns/Speak.h"
#include "screens/widgets/VisibilityGate.h"
#include "settlement/base/CameraBaseSwipe.h"
#include "settlement/buildings/castle/Castle.h"
#include "settlement/buildings/houses/House.h"
#include "settlement/buildings/storages/Storage.h"
#include "settlement/buildings/storages/StorageRenderer.h"
#include "settlement/buildings/storages/UIStorageInfo.h"
#include "settlement/buildings/workshops/CutBlock.h"
#include "settlement/buildings/workshops/Field.h"
#include "settlement/buildings/workshops/Mill.h"
#include "settlement/people/CitizenWaveSpawner.h"
#include "settlement/people/UnitSpawner.h"
#include "settlement/state/SettlementManager.h"
#include "settlement/walls/ColonyUpgrade.h"

namespace {

using Held = ColonyUpgrade::Held;

constexpr int lastTutorialStage = 3;
constexpr int goldForGuidedWall = 400;
constexpr int goldForStorageLesson = 100;
constexpr int breadForRecruitLesson = 4;
constexpr int breadForLastStage = 5;
/// The praise for the first wall goes by itself, or it would stand beside all the tips to come.
constexpr double secondsOfPraise = 3;
constexpr double secondsToReadHowLongItTakes = 6;
/// The tip that closes stage 1.
constexpr int stepOfFieldTip = 15;

/// The numbers under which the analytics know the steps, by stage and step.
const std::map<std::pair<int, int>, int> reportedSteps{{{1, 1}, 11}, {{1, 3}, 12}, {{1, 4}, 13}, {{2, 1}, 14},
                                                       {{2, 2}, 15}, {{2, 3}, 16}, {{2, 4}, 17}, {{3, 2}, 18},
                                                       {{3, 3}, 19}, {{3, 4}, 20}, {{3, 5}, 21}};

std::string TagOfTip(int stage, int step) {
    return fmt::format("tutrialSattlement.stage{}.step{}", stage, step);
}

void ReportEvent(int stage, int step) {
    The<GameEventsService>().Custom(fmt::format("tutorialSattlement_stage{}_step{}", stage, step));
}

void ReportTutorialStep(const std::string& name) {
    if (const auto metrics = AppMetricController::Instance())
        metrics->Tutorial(name);
}

void ReportTutorialStep(int stage, int step) {
    if (const auto number = reportedSteps.find({stage, step}); number != reportedSteps.end())
        ReportTutorialStep(fmt::format("{}_step_castle", number->second));
}

bool HasFreeHands(const SettlementManager& village) {
    return !village.unitSpawner->FreeCitizens().empty();
}

bool CanRecruit(const SettlementManager& village) {
    return village.castle->CanRecruit();
}

bool IsRecruiting(const SettlementManager& village) {
    return village.castle->state->recruiting > 0;
}

// Whoever has just called a settler knows how, and the hand would point at a house that takes no tap.
bool IsCallingSettler(const SettlementManager& village) {
    return std::ranges::any_of(village.houses, &House::IsProduction);
}

/// What a tip asks the player to do: whether he can, and whether he does so already.
struct Deed {
    using Question = bool (*)(const SettlementManager& village);

    int stage, step;
    Question canBeDone;
    Question isDone = [](const SettlementManager&) { return false; };
};

/// The other tips can be followed at any time.
const Deed deeds[]{
    {1, 4, CanRecruit, IsRecruiting},
    {1, stepOfFieldTip, HasFreeHands, [](const auto& village) { return village.fieldGrain->HasWorkers(); }},
    {2, 1, HasFreeHands, [](const auto& village) { return village.mill->HasWorkers(); }},
    {2, 2, HasFreeHands, [](const auto& village) { return village.cutblock->HasWorkers(); }},
    {2, 3, CanRecruit, IsRecruiting},
    {2, 4, [](const auto& village) { return !village.IsFull(); }, IsCallingSettler},
    {3, 4, [](const auto& village) { return village.breadStorage->CanUpgrade(); }},
};

bool IsOpen(const SettlementManager& village, int stage, int step) {
    const auto* deed =
        FindIf(deeds, [=](const Deed& each) { return each.stage == stage && each.step == step; });
    return !deed || (deed->canBeDone(village) && !deed->isDone(village));
}

} // namespace

COMPONENT(SettlementTutorialManager, manager)

void SettlementTutorialManager::Start() {
    The<GameData>().Objects.Registry(*this);
}

// The player may have turned the page just before the tabs were locked, and needs a way back.
void SettlementTutorialManager::Update() {
    if (holdsTabs && DownMenu)
        DownMenu->OpenBaza()->interactable = !DownMenu->OpenBaza()->IsOn();
}

void SettlementTutorialManager::VisibleGachaButtons(bool visible) {
    CitizenWaveSpawner::ShowButton(visible, BlockerType::Tutorial);
    GachaButton::ShowButton(visible, BlockerType::Tutorial);
}

void SettlementTutorialManager::StartStage(int number) {
    VisibleGachaButtons(true);
    if (number < 1 || number > lastTutorialStage || std::exchange(lastRunedStage, number) == number)
        return;
    // The last tip of stage 1 may still be there, or wait for its turn.
    StopRoutines();
    DialogueManager::Hide(TagOfTip(1, stepOfFieldTip));
    currentTask = Run(RunStage(number));
}

Routine SettlementTutorialManager::RunStage(int number) {
    co_await NextFrame();
    if (!manager->State || manager->State->stageTutorialComplete != number)
        co_return;
    ColonyUpgrade->TutorialMode = Held::FirstOffer;
    co_await (number == 1 ? TeachWalls() : number == 2 ? TeachWork() : TeachStores());
}

Routine SettlementTutorialManager::TeachWalls() {
    ColonyUpgrade->View()->Draggable = false;
    ReportTutorialStep("10_enter_castle_screen");
    VisibleGachaButtons(false);
    SetTabsUsable(false);

    if (Step() == 0) {
        ReportEvent(1, 1);
        co_await ShowTip(1, 1);
        Step() = 2;
        ReportTutorialStep(1, 1);
    }
    co_await LeadToFirstWall();

    ColonyUpgrade->TutorialMode = Held::Places;
    Report(4);
    if (Step() == 3 && manager->player->ArmySettlementHex() < 2)
        co_await ShowTip(1, 4, 2);

    SetTabsUsable(true);
    EndStage();
    ReportEvent(1, stepOfFieldTip);
    co_await ShowTip(1, stepOfFieldTip, 1);
}

Routine SettlementTutorialManager::LeadToFirstWall() {
    const auto walls = ColonyUpgrade;
    const bool guided = walls->CountWall() == 0 && manager->player->Gold() >= goldForGuidedWall;
    if (!guided) {
        Report(3);
    } else if (Step() == 2 || !walls->IsUpgrading()) {
        // Whoever left the game before he pressed "Build" is led there again: his tabs are locked.
        ReportEvent(1, 3);
        walls->TutorialMode = Held::Places;
        co_await GameSeconds(1);
        walls->TutorialMode = Held::FirstOffer;
        co_await ShowTip(1, 3);
        Step() = 3;
        ReportTutorialStep(1, 3);
        // A panel without a close button is a trap for a player who cannot pay what it offers.
        if (walls->OffersBuild()) {
            HoldBuildPanel();
            tutorial = StartTask(GuideFirstBuild());
            co_await Until([&] { return walls->CountWall() > 0 || tutorial->Finished(); });
        }
    } else {
        // An earlier run has begun the wall, and the page has opened its panel again.
        HoldBuildPanel();
        tutorial = StartTask(GuideFirstBoost());
        co_await Until([&] { return walls->CountWall() > 0 || tutorial->Finished(); });
    }
    Step() = 3;
    manager->Save();
}

Routine SettlementTutorialManager::GuideFirstBuild() {
    const auto walls = ColonyUpgrade;
    co_await NextFrame();
    StoreTips::Show("Tip.Build");
    // His wood and people may go elsewhere meanwhile.
    co_await Until([&] { return walls->IsUpgrading() || !walls->OffersBuild(); });
    StoreTips::Hide("Tip.Build");
    if (!walls->IsUpgrading())
        co_return ReleaseBuildPanel();
    Log::AddEvent("UpgradeBaza", "StartBuild", "0");
    co_await GuideFirstBoost();
}

Routine SettlementTutorialManager::GuideFirstBoost() {
    const auto walls = ColonyUpgrade;
    // The boost button comes before its tip does, so the wall may stand by then.
    co_await GameSeconds(1.5);
    if (walls->IsUpgrading())
        StoreTips::Show("Tip.Boost");
    // Who cannot pay for it is told how long the builders need, and goes on without the wall.
    const auto hand = StoreTips::Find("Tip.Boost")->GetNode().Find("Hand");
    for (double unpaid = 0; walls->IsUpgrading() && unpaid < secondsToReadHowLongItTakes;
         co_await NextFrame()) {
        unpaid = walls->CanBoost() ? 0 : unpaid + The<Clock>().Delta();
        hand->SetActive(walls->CanBoost());
    }
    StoreTips::Hide("Tip.Boost");
    if (walls->IsUpgrading())
        co_return ReleaseBuildPanel();
    Log::AddEvent("UpgradeBaza", "StartBoost", "0");

    StoreTips::Show("Tip.CompleteBuild");
    ReleaseBuildPanel();

    co_await GameSeconds(secondsOfPraise);
    StoreTips::Hide("Tip.CompleteBuild");
}

void SettlementTutorialManager::HoldBuildPanel() {
    ColonyUpgrade->TutorialMode = Held::Panel;
    ColonyUpgrade->UpdateBtnClose(false);
}

// The wall stands by then, and the next step may already hold something else.
void SettlementTutorialManager::ReleaseBuildPanel() {
    if (ColonyUpgrade->TutorialMode == Held::Panel)
        ColonyUpgrade->TutorialMode = Held::FirstOffer;
    ColonyUpgrade->UpdateBtnClose(true);
}

Routine SettlementTutorialManager::TeachWork() {
    ColonyUpgrade->View()->Draggable = false;
    ColonyUpgrade->TutorialMode = Held::Places;
    if (Step() == 0) {
        co_await Teach(1, 0);
        Step() = 1;
    }

    if (Step() <= 1)
        co_await Teach(2, 0);
    else
        Report(2);
    Step() = 2;
    manager->Save();

    if (manager->breadStorage->Stock() < breadForRecruitLesson)
        co_return FreePlayer();
    co_await Teach(3, 1);
    Step() = 3;
    co_await Teach(4, 2);
    EndStage();
    ReportEvent(2, 5);
}

Routine SettlementTutorialManager::TeachStores() {
    const auto walls = ColonyUpgrade;
    if (Step() == 0) {
        walls->TutorialMode = Held::Places;
        if (manager->breadStorage->Stock() < breadForLastStage) {
            co_await ShowTip(2, 2, 2);
            co_return FreePlayer();
        }
        co_await Teach(2, 2);
        Step() = 2;
        manager->Save();
    }
    if (Step() != 2)
        co_return FreePlayer();

    walls->View()->Draggable = false;
    walls->TutorialMode = Held::Places;
    co_await Teach(3, 2);
    Step() = 3;
    manager->Save();
    walls->TutorialMode = Held::FirstOffer;
    if (manager->player->Gold() < goldForStorageLesson) {
        VisibleGachaButtons(true);
        co_return FreePlayer();
    }

    co_await Teach(4, 2);
    Step() = 4;
    if (const auto panel = manager->breadStorage->view->UpgradeUI())
        panel->HideInfo();
    manager->Save();
    co_await Teach(5, 2);
    VisibleGachaButtons(true);
    EndStage();
}

Routine SettlementTutorialManager::ShowTip(int stage, int step, float delay) {
    co_await GameSeconds(delay);
    const auto tip = DialogueManager::Find(TagOfTip(stage, step));
    const Task speaking = StartTask(Speak(Page::Village, tip));
    const auto isOver = [&] { return speaking->Finished() || !IsOpen(*manager, stage, step); };
    co_await Until([&] { return isOver() || tip->IsLive(); });
    // The page opens the panel of a running build by itself, and the king would stand on it.
    if (ColonyUpgrade->TutorialMode != Held::Nothing)
        ColonyUpgrade->MakeWay();
    co_await Until(isOver);
    if (tip && tip->IsShown())
        tip->Hide();
}

void SettlementTutorialManager::Report(int step) const {
    ReportEvent(lastRunedStage, step);
    ReportTutorialStep(lastRunedStage, step);
}

Routine SettlementTutorialManager::Teach(int step, float delay) {
    Report(step);
    if (!IsOpen(*manager, lastRunedStage, step))
        co_return;
    VisibleGachaButtons(false);
    co_await ShowTip(lastRunedStage, step, delay);
    CitizenWaveSpawner::ShowButton(true, BlockerType::Tutorial);
}

void SettlementTutorialManager::EndStage() {
    ++manager->State->stageTutorialComplete;
    Step() = 0;
    FreePlayer();
    manager->Save();
}

void SettlementTutorialManager::FreePlayer() {
    ColonyUpgrade->TutorialMode = Held::Nothing;
    ColonyUpgrade->View()->Draggable = true;
}

void SettlementTutorialManager::SetTabsUsable(bool usable) {
    if (!DownMenu)
        return;
    holdsTabs = !usable;
    for (const auto& tab : {DownMenu->OpenBaza(), DownMenu->OpenMap(), DownMenu->OpenUnitUpgrader()})
        tab->interactable = usable;
    // The backpack hides the page, and the locked tabs would leave no way back to it.
    if (const auto backpack = DownMenu->OpenBackpack(); !usable)
        holdsBackpack = std::exchange(backpack->interactable, false);
    else if (std::exchange(holdsBackpack, false))
        backpack->interactable = true;
}

int& SettlementTutorialManager::Step() const {
    return manager->State->stepTutorialComplete;
}
