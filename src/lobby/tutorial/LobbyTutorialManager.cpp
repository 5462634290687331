#include "lobby/tutorial/LobbyTutorialManager.h"

#include "app/analytics/AppMetricController.h"
#include "app/analytics/GameEventsService.h"
#include "lobby/hexmap/HexMapManager.h"
#include "screens/tips/Dialogue.h"
#include "screens/tips/Tip.h"
#include "screens/widgets/OpenWindow.h"

namespace {

constexpr int lastStage = 8;
/// A smaller army is not worth a march.
constexpr int armyToSpare = 11;
const std::vector<std::string> callsToAttack{"Tip.FirstBattleMoveArmy", "Tip.MoveArmyUnlockLeaderboad",
                                             "Tip.MoveArmy3", "Tip.MoveArmy4"};

void ReportTip(const std::string& event) {
    The<GameEventsService>().Custom(event);
}

void ReportStep(const std::string& step) {
    if (const auto metrics = AppMetricController::Instance())
        metrics->Tutorial(step);
}

/// A tab may have its own tip, and two hands would show two ways.
bool IsAnotherTipInView() {
    return std::ranges::any_of(StoreTips::Tips(),
                               [](const auto& tip) { return tip && tip->IsShown() && tip->IsLive(); });
}

} // namespace

REGISTER_COMPONENT(LobbyTutorialManager);

void LobbyTutorialManager::RunTutorial(std::shared_ptr<CommanderInfo> player,
                                       Ref<Orvik::Hexmap::HexMapManager> map) {
    user = std::move(player);
    manager = std::move(map);
    if (manager) {
        manager->onBattleCreated.Replace(*this, [this](const auto& battle) { OnBattle(*battle); });
        manager->OnRedSettlement.Replace(*this, [this](const auto&) {
            StopRoutines();
            HideTip();
        });
    }
    StartStage(user->Stats.HexMapWinBattle + 1);
}

void LobbyTutorialManager::StartStage(int number) {
    StopRoutines();
    if (number == 1)
        Run(TutorialStage1());
    else if (number == 2)
        Run(TutorialStage2());
    else if (number == 3)
        Run(TutorialStage3());
    else if (number == 4)
        Run(TutorialStage4());
    else if (number > 4 && number <= lastStage)
        Run(TutorialStage5To8(number));
}

Routine LobbyTutorialManager::ShowTip(std::string tag, float delay) {
    co_await GameSeconds(delay);
    co_await Until([] { return !IsWindowOpen() && !IsAnotherTipInView(); });
    lastTip = tag;
    co_await DialogueManager::ShowTip(tag);
}

Routine LobbyTutorialManager::ReportedTip(std::string event, std::string tag, float delay) {
    ReportTip(event);
    co_await ShowTip(tag, delay);
}

void LobbyTutorialManager::HideTip() const {
    if (const auto tip = DialogueManager::Find(lastTip); tip && tip->IsShown())
        tip->Hide();
}

void LobbyTutorialManager::OnBattle(const Orvik::Hexmap::HexBattle& battle) const {
    const auto attacker = manager->FindCellStateById(battle.attackerCellId);
    if (attacker && attacker->owner == Orvik::Hexmap::HexOwner::Blue && Holds(callsToAttack, lastTip))
        HideTip();
}

Routine LobbyTutorialManager::TutorialStage1() {
    co_await ShowTip("Tip.Hello", 0.01f);
    ReportTip("TipFirstBattleMoveArmy");
    ReportStep("01_show_tip_enter_battle");
    if (user->ArmySettlementHex > 1) {
        co_await ShowTip("Tip.FirstBattleMoveArmy", 1);
        ReportTip("TipEnterBattle");
    } else {
        co_await ShowTip("Tip.MoveArmy5", 0.1f);
    }
    const auto map = manager && manager->infoBattle ? manager->currentHexMapState : nullptr;
    if (!map || map->ongoingBattles.empty())
        co_await ShowTip("Tip.MoveArmy5", 0.1f);
    co_await ShowTip("Tip.EnterBattle", 2);
}

Routine LobbyTutorialManager::TutorialStage2() {
    co_await GameSeconds(3);
    ReportTip("TipTakeCardLegioner");
    ReportStep("03_show_tip_card_legioner");
    if (user && !user->Fleet.units.Find("troop2")) {
        co_await ShowTip("Tip.TakeCardLegioner");
        ReportStep("04_took_card_legioner");
    }
    co_await ReportedTip("TipEnterUpgradeTroop", "Tip.EnterUpgradeTroop", 1);
    co_await ReportedTip("TipMoveArmyUnlockLeaderboad", "Tip.MoveArmyUnlockLeaderboad", 1);
    co_await ReportedTip("TipEnterFight2", "Tip.EnterFight2", 2);
}

Routine LobbyTutorialManager::TutorialStage2_IfBattleFail() {
    co_await ShowTip("Tip.FailBattle", 2);
}

Routine LobbyTutorialManager::TutorialStage3() {
    co_await GameSeconds(0.1);
    if (user->Stats.HexMapBattle <= 3)
        co_await ReportedTip("TipEnterBaza", "Tip.EnterBaza", 0.5f);
    co_await ReportedTip("TipMoveArmy3", "Tip.MoveArmy3", 1);
    co_await ReportedTip("TipEnterFight2", "Tip.EnterFight2", 2);
}

Routine LobbyTutorialManager::TutorialStage4() {
    co_await GameSeconds(0.1);
    if (user->Stats.HexMapBattle <= 4)
        co_await ReportedTip("TipEnterBaza2", "Tip.EnterBaza", 0.1f);
    if (user->ArmySettlementHex > 1)
        co_await ReportedTip("TipMoveArmy4", "Tip.MoveArmy4", 1);
    if (user->TotalArmySize >= armyToSpare)
        co_await ReportedTip("TipMoveArmy5", "Tip.MoveArmy5", 0.1f);
}

Routine LobbyTutorialManager::TutorialStage5To8(int stage) {
    co_await GameSeconds(10);
    if (user->TotalArmySize >= armyToSpare)
        co_await ReportedTip(fmt::format("TipMoveArmy{}", stage + 1), "Tip.MoveArmy5", 0.1f);
}
