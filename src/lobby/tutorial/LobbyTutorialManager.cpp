/*
 * Turns the player's record and the state of the map into the tips of the tutorial. RunTutorial
 * takes both, listens for applied battles and starts the stage that StageOfPlayer works out;
 * StepsOf lists the steps of that stage, and Teach from the base class receives them. The
 * conditions in the steps are asked later, so they see the record as it is then. CanBeFollowed
 * holds back a tip that does not suit the moment on the map.
 */
#include "lobby/tutorial/LobbyTutorialManager.h"

#include "app/analytics/AppMetricController.h"
#include "app/user/User.h"
#include "lobby/hexmap/views/HexBonusObject.h"
#include "lobby/hexmap/views/HexMapPointer.h"
#include "lobby/tutorial/FirstRank.h"
#include "player/GameData.h"
#include "screens/registry/GameRegister.h"
#include "screens/tabs/DownMenuUI.h"
#include "screens/tips/Dialogue.h"
#include "screens/tips/Tip.h"

using Orvik::Hexmap::HexBonusObject;
using Orvik::Hexmap::HexBonusType;

namespace {

constexpr int lastStage = 8;
/// A smaller army is not worth a march.
constexpr int armyToSpare = 11;
/// All others are for times of peace.
constexpr std::array tipsForBattles{"Tip.EnterBattle", "Tip.EnterFight2"};

bool& IsGreeted() {
    return The<GameData>().Objects.Get<User>()->isGreeted;
}

/// A tip without a hand on the map has none to ask.
bool HandFindsWay(const TipBase& tip) {
    return std::ranges::all_of(tip.activateObjects, [](const auto& node) {
        // The word "template" is needed because the type of the node depends on the lambda's
        // argument.
        const auto hand = node->template Get<Orvik::Hexmap::HexMapPointer>();
        return !hand || hand->FindsWay();
    });
}

Ref<DownMenuUI> Tabs() {
    return The<GameData>().Objects.Get<DownMenuUI>();
}

} // namespace

REGISTER_COMPONENT(LobbyTutorialManager);

void LobbyTutorialManager::Awake() {
    The<GameRegister>().Messages.onRegistry.Add(*this, [this](Tracked& posted) {
        // Posts of other kinds give null here and change nothing. Once set, the flag lasts as long
        // as this object, since nothing in the class clears it.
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
            // A battle that leaves the stage as it was does not restart it, so its steps are not
            // told from the beginning again.
            if (StageOfPlayer() != stage)
                StartStage(StageOfPlayer());
        });
        // Stage 0 stops the lessons. With no negative count of wins the player's own stage is at
        // least 1, so the next applied battle starts it again.
        manager->OnRedSettlement.Replace(*this, [this](const auto&) { StartStage(0); });
    }
    StartStage(StageOfPlayer());
}

int LobbyTutorialManager::StageOfPlayer() const {
    // No win gives stage 1 and seven wins give stage 8. Eight wins, or any map after the first,
    // lead past the last stage.
    return user->CurrentLevelHexmap > 1 ? lastStage + 1 : user->Stats.HexMapWinBattle + 1;
}

void LobbyTutorialManager::StartStage(int number) {
    stage = number;
    number >= 1 ? Teach(StepsOf(number)) : Stop();
}

std::vector<TutorialStep> LobbyTutorialManager::StepsOf(int number) const {
    // This is copied into the steps. It holds the manager and not the value, so a march made
    // during the stage counts at once.
    const auto isAtHome = [this] { return user->ArmySettlementHex > 1; };
    const auto isVillageOpen = [] { return !Tabs() || Tabs()->OpenBaza()->interactable; };
    const auto isTroopPageOpen = [] { return !Tabs() || Tabs()->OpenUnitUpgrader()->interactable; };
    const auto mayEnterVillage = [=, this] {
        // In stage 3, after two wins, the village is offered up to the third battle and no longer
        // from the fourth. Without a tab bar the page counts as open.
        return isVillageOpen() && user->Stats.HexMapBattle <= number && !wasInVillage;
    };
    // A step without a tip carries just an event, so the report does not depend on the tip being
    // seen.
    const TutorialStep reportVillage{.canBeDone = mayEnterVillage,
                                     .event = number == 3 ? "TipEnterBaza" : "TipEnterBaza2"};
    // Who has seen it is called there only while it has something for him.
    const TutorialStep village{.tip = "Tip.EnterBaza",
                               .words = [=] { return number == 3 ? "Tip.EnterBaza" : "Tip.EnterBaza2"; },
                               .canBeDone = mayEnterVillage,
                               .isDone = [] { return Tabs() && !Tabs()->CallsToBaza(); },
                               .delay = 0.5};
    const TutorialStep legion{.tip = "Tip.TakeCardLegioner",
                              .canBeDone = [this] { return LegionWaits(); },
                              .delay = 3,
                              .then = [] { AppMetricController::ReportTutorial("04_took_card_legioner"); }};
    // An army of 11 may march and one of 10 may not. Up to stage 4 the tip comes almost at once,
    // later after ten seconds. Stage 4 reports "TipMoveArmy5", one number above its own.
    const TutorialStep march{
        .tip = "Tip.MoveArmy5",
        .words = [=] { return isAtHome() && isVillageOpen() ? "Tip.MoveArmy5" : "Tip.March"; },
        .canBeDone = [this] { return user->TotalArmySize >= armyToSpare; },
        .delay = number > 4 ? 10 : 0.1,
        .event = fmt::format("TipMoveArmy{}", number + 1)};
    const TutorialStep marchOn{.tip = "Tip.MoveArmy3", .event = "TipMoveArmy3"};
    const TutorialStep strike{.tip = "Tip.MoveArmy4", .canBeDone = isAtHome, .event = "TipMoveArmy4"};
    const TutorialStep lead{.tip = "Tip.EnterBattle", .delay = 2, .event = "TipEnterBattle"};
    // It has no event, and stays shut unless the last applied battle was a defeat.
    const TutorialStep leadNext{
        .tip = "Tip.EnterBattle", .canBeDone = [this] { return lostUnled; }, .delay = 2};
    const TutorialStep toBattle{.tip = "Tip.EnterFight2", .delay = 2, .event = "TipEnterFight2"};

    switch (number) {
    case 1:
        // The two march tips exclude each other: with ArmySettlementHex at 2 the call to attack
        // can be done and "Tip.MoveArmy5" counts as done, with 1 it is the other way round.
        return {{.tip = "Tip.Hello",
                 .isDone = [] { return IsGreeted(); },
                 .delay = 0.01,
                 .then = [] { IsGreeted() = true; }},
                {.event = "TipFirstBattleMoveArmy", .metric = "01_show_tip_enter_battle"},
                {.tip = "Tip.FirstBattleMoveArmy", .canBeDone = isAtHome},
                {.tip = "Tip.MoveArmy5", .words = march.words, .isDone = isAtHome, .delay = 0.1},
                lead};
    case 2:
        // The report stands apart from the legion's own step, so it also goes out for a player who
        // has the legion already and for whom LegionWaits is false.
        return {{.event = "TipTakeCardLegioner", .metric = "03_show_tip_card_legioner"},
                legion,
                {.tip = "Tip.EnterUpgradeTroop",
                 .canBeDone = [=, this] { return isTroopPageOpen() && CanBuyFirstRank(*user); },
                 .event = "TipEnterUpgradeTroop",
                 .onTold = [] { StoreTips::Hide("Tip.EnterUpgradeShip"); }},
                {.tip = "Tip.MoveArmyUnlockLeaderboad", .event = "TipMoveArmyUnlockLeaderboad"},
                leadNext,
                toBattle};
    case 3:
        return {legion, reportVillage, village, marchOn, leadNext, toBattle};
    case 4:
        return {legion, reportVillage, village, strike, march, leadNext};
    default:
        // Stages 5 to 8 share one list. Both branches name the vector, as bare braces cannot stand
        // in a conditional expression.
        return number > lastStage ? std::vector{leadNext} : std::vector{legion, march, leadNext};
    }
}

bool LobbyTutorialManager::LegionWaits() const {
    // Without a map the list is empty and the answer is no. Otherwise the legion must be missing
    // from the fleet and lie on a cell whose bonus is unlocked.
    const auto bonuses = manager ? manager->bonusManager->Bonuses() : std::vector<Ref<HexBonusObject>>();
    return !user->Fleet.units.Find("troop2") && std::ranges::any_of(bonuses, [](const auto& bonus) {
        return bonus->ownCellRender->State().bonusType == HexBonusType::TROOP2 && !bonus->IsBonusLocked();
    });
}

bool LobbyTutorialManager::CanBeFollowed(const TipBase& tip) const {
    if (!manager || !manager->IsLive())
        return false;
    const bool isBattle = manager->battles->Any();
    // Both sides must agree: while a battle is on, "Tip.EnterBattle" passes and "Tip.MoveArmy3"
    // does not; in peace it is the reverse.
    return isBattle == Holds(tipsForBattles, tip.tag) && HandFindsWay(tip);
}

// Who has all pages finds his way.
bool LobbyTutorialManager::IsNeeded() const {
    // Without a tab bar the answer is no as well.
    return Tabs() && Tabs()->HasLockedTab();
}

Routine LobbyTutorialManager::TutorialStage2_IfBattleFail() {
    co_await DialogueManager::ShowTip("Tip.FailBattle", 2);
}
