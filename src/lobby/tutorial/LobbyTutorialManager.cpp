#include "lobby/tutorial/LobbyTutorialManager.h"

#include "app/analytics/AppMetricController.h"
#include "app/analytics/GameEventsService.h"
#include "app/user/User.h"
#include "lobby/hexmap/views/HexBonusObject.h"
#include "lobby/hexmap/views/HexMapPointer.h"
#include "lobby/tutorial/FirstRank.h"
#include "player/GameData.h"
#include "screens/registry/GameRegister.h"
#include "screens/tabs/DownMenuUI.h"
#include "screens/tips/Dialogue.h"
#include "screens/tips/Tip.h"
#include "screens/turns/Speak.h"

using Orvik::Hexmap::HexBonusObject;
using Orvik::Hexmap::HexBonusType;

namespace {

constexpr int lastStage = 8;
/// A smaller army is not worth a march.
constexpr int armyToSpare = 11;
constexpr double secondsBetweenLooks = 0.2;
/// A tip that only reminds a player who has all pages goes by itself.
constexpr double secondsOfAReminder = 10;

bool& IsGreeted() {
    return The<GameData>().Objects.Get<User>()->isGreeted;
}

void ReportStep(const std::string& step) {
    if (const auto metrics = AppMetricController::Instance(); metrics && !step.empty())
        metrics->Tutorial(step);
}

void Report(const TutorialStep& step) {
    if (!step.event.empty())
        The<GameEventsService>().Custom(step.event);
    ReportStep(step.metric);
}

/// A tip without a hand on the map has none to ask.
bool HandFindsWay(const Dialogue& tip) {
    return std::ranges::all_of(tip.activateObjects, [](const auto& node) {
        const auto hand = node->template Get<Orvik::Hexmap::HexMapPointer>();
        return !hand || hand->FindsWay();
    });
}

Ref<DownMenuUI> Tabs() {
    return The<GameData>().Objects.Get<DownMenuUI>();
}

bool IsAnythingLocked() {
    return Tabs() && Tabs()->HasLockedTab();
}

} // namespace

REGISTER_COMPONENT(LobbyTutorialManager);

void LobbyTutorialManager::Awake() {
    The<GameRegister>().Messages.onRegistry.Add(*this, [this](Tracked& posted) {
        const auto* post = As<TutorialPost>(&posted);
        wasInVillage |= post && post->action == TutorialActions::EnterBaza;
    });
}

void LobbyTutorialManager::RunTutorial(std::shared_ptr<CommanderInfo> player,
                                       Ref<Orvik::Hexmap::HexMapManager> map) {
    user = std::move(player);
    manager = std::move(map);
    if (manager) {
        manager->onBattleApply.Replace(*this, [this](const auto& battle) {
            lostUnled = battle->outcome == Orvik::Hexmap::BattleOutcome::Defeat;
            if (StageOfPlayer() != stage)
                StartStage(StageOfPlayer());
        });
        manager->OnRedSettlement.Replace(*this, [this](const auto&) { StartStage(0); });
    }
    StartStage(StageOfPlayer());
}

int LobbyTutorialManager::StageOfPlayer() const {
    return user->CurrentLevelHexmap > 1 ? lastStage + 1 : user->Stats.HexMapWinBattle + 1;
}

void LobbyTutorialManager::StartStage(int number) {
    StopRoutines();
    HideTip();
    told.clear();
    stage = number;
    if (number >= 1)
        Run(Teach(StepsOf(number)));
}

void LobbyTutorialManager::HideTip() const {
    if (lastTip && lastTip->IsShown())
        lastTip->Hide();
}

std::vector<TutorialStep> LobbyTutorialManager::StepsOf(int number) const {
    using enum TutorialStep::Time;
    const auto isAtHome = [this] { return user->ArmySettlementHex > 1; };
    const auto isVillageOpen = [] { return !Tabs() || Tabs()->OpenBaza()->interactable; };
    const auto isTroopPageOpen = [] { return !Tabs() || Tabs()->OpenUnitUpgrader()->interactable; };
    const TutorialStep village{
        .tip = "Tip.EnterBaza",
        .canBeDone = [=, this] { return isVillageOpen() && user->Stats.HexMapBattle <= number; },
        .isDone = [this] { return wasInVillage; },
        .delay = 0.5,
        .event = number == 3 ? "TipEnterBaza" : "TipEnterBaza2"};
    const TutorialStep legion{.tip = "Tip.TakeCardLegioner",
                              .canBeDone = [this] { return LegionWaits(); },
                              .delay = 3,
                              .event = "TipTakeCardLegioner",
                              .metric = "03_show_tip_card_legioner",
                              .then = [] { ReportStep("04_took_card_legioner"); }};
    const TutorialStep march{
        .tip = "Tip.MoveArmy5",
        .words = [=] { return isAtHome() && isVillageOpen() ? "Tip.MoveArmy5" : "Tip.March"; },
        .canBeDone = [this] { return user->TotalArmySize >= armyToSpare; },
        .delay = number > 4 ? 10 : 0.1,
        .event = fmt::format("TipMoveArmy{}", number + 1)};
    const TutorialStep lead{.tip = "Tip.EnterBattle", .time = Battle, .delay = 2, .event = "TipEnterBattle"};
    const TutorialStep leadNext{
        .tip = "Tip.EnterBattle", .time = Battle, .canBeDone = [this] { return lostUnled; }, .delay = 2};
    const TutorialStep toBattle{
        .tip = "Tip.EnterFight2", .time = Battle, .delay = 2, .event = "TipEnterFight2"};

    switch (number) {
    case 1:
        return {{.tip = "Tip.Hello",
                 .isDone = [] { return IsGreeted(); },
                 .delay = 0.01,
                 .then = [] { IsGreeted() = true; }},
                {.tip = "Tip.FirstBattleMoveArmy",
                 .canBeDone = isAtHome,
                 .event = "TipFirstBattleMoveArmy",
                 .metric = "01_show_tip_enter_battle"},
                {.tip = "Tip.MoveArmy5", .words = march.words, .isDone = isAtHome, .delay = 0.1},
                lead};
    case 2:
        return {legion,
                {.tip = "Tip.EnterUpgradeTroop",
                 .canBeDone = [=, this] { return isTroopPageOpen() && CanBuyFirstRank(*user); },
                 .event = "TipEnterUpgradeTroop",
                 .relieves = "Tip.EnterUpgradeShip"},
                {.tip = "Tip.MoveArmyUnlockLeaderboad", .event = "TipMoveArmyUnlockLeaderboad"},
                leadNext,
                toBattle};
    case 3:
        return {legion, village, {.tip = "Tip.MoveArmy3", .event = "TipMoveArmy3"}, leadNext, toBattle};
    case 4:
        return {legion,
                village,
                {.tip = "Tip.MoveArmy4", .canBeDone = isAtHome, .event = "TipMoveArmy4"},
                march,
                leadNext};
    default:
        return number > lastStage ? std::vector{leadNext} : std::vector{legion, march, leadNext};
    }
}

bool LobbyTutorialManager::LegionWaits() const {
    const auto bonuses = manager ? manager->bonusManager->Bonuses() : std::vector<Ref<HexBonusObject>>();
    return !user->Fleet.units.Find("troop2") && std::ranges::any_of(bonuses, [](const auto& bonus) {
        return bonus->ownCellRender->State().bonusType == HexBonusType::TROOP2 && !bonus->IsBonusLocked();
    });
}

bool LobbyTutorialManager::IsOpen(const TutorialStep& step) const {
    const auto tip = DialogueManager::Find(step.tip);
    if (!tip || !manager || !manager->IsLive())
        return false;
    const bool isBattle = !manager->currentHexMapState->ongoingBattles.empty();
    return isBattle == (step.time == TutorialStep::Time::Battle) && HandFindsWay(*tip) && step.canBeDone() &&
           !step.isDone();
}

Routine LobbyTutorialManager::Teach(std::vector<TutorialStep> steps) {
    for (;; co_await GameSeconds(secondsBetweenLooks)) {
        // Who has all pages is told of nothing twice.
        if (IsAnythingLocked())
            for (const auto& step : steps)
                if (!IsOpen(step))
                    told.erase(step.tip);
        const auto* next =
            FindIf(steps, [this](const auto& step) { return !told.contains(step.tip) && IsOpen(step); });
        if (next)
            co_await Tell(*next);
    }
}

Routine LobbyTutorialManager::Tell(TutorialStep step) {
    co_await GameSeconds(step.delay);
    if (!IsOpen(step))
        co_return;
    const auto tip = lastTip = DialogueManager::Find(step.tip);
    if (step.words && tip->text)
        tip->text->AddValue(step.words(), true);
    const Task speaking = StartTask(Speak(Page::Map, tip));
    co_await Until([&] { return tip->IsShown() || !IsOpen(step); });
    if (!tip->IsShown())
        co_return;
    StoreTips::Hide(step.relieves);
    Report(step);
    told.insert(step.tip);

    const double end = The<Clock>().Time() + secondsOfAReminder;
    while (tip->IsShown() && IsOpen(step) && (IsAnythingLocked() || The<Clock>().Time() < end))
        co_await GameSeconds(secondsBetweenLooks);
    const bool wasClosed = !tip->IsShown();
    HideTip();
    if (wasClosed && step.then)
        step.then();
}

Routine LobbyTutorialManager::TutorialStage2_IfBattleFail() {
    co_await DialogueManager::ShowTip("Tip.FailBattle", 2);
}
