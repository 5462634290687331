/*
 * Sets up the map of the current level, keeps it in step with the player's record and moves on
 * when the level is won. SetupHexMap loads template and save, after which the map's events drive
 * the rest: battles, bonuses and changes end in SaveCampaign, a fallen red town in LeaveWonLevel
 * and ChangeLevel, which has SetupHexMap run again. standingLevel is 0 while a map is being loaded
 * and holds back its saving until the army is right. agreedHomeArmy is the number of soldiers at
 * home on which map and record last agreed.
 */
#include "app/store/ITessaronStore.h"
#include "app/user/User.h"
#include "engine/ui/UiGroup.h"
#include "lobby/StateOrvikLobby.h"
#include "lobby/hexmap/HexMapLoader.h"
#include "lobby/hexmap/HexMapManager.h"
#include "lobby/hexmap/views/CameraHexMap.h"
#include "lobby/leaders/OrvikLeaderboardRender.h"
#include "lobby/page/OrvikLobbyRender.h"
#include "player/TroopKind.h"
#include "player/local/FakeServerAPI.h"
#include "screens/registry/GameRegister.h"
#include "screens/tabs/DownMenuUI.h"
#include "screens/top/TopMenuUI.h"

namespace {

// Goes into both LoadMap and SaveMap, so that a save is looked up under the same mark it was
// written with.
constexpr auto saveVersion = "1";
constexpr int goldInAChest = 2000;
constexpr int mapWinsForTheGeneral = 4;
constexpr int firstTroopOnTheMap = 2, lastTroop = TroopKind::all.size();

std::string TroopID(int number) {
    return fmt::format("troop{}", number);
}

// "troop5" becomes the bonus of the same name. A troop that has no such bonus gives None.
Hexmap::HexBonusType BonusOfTroop(int number) {
    return EnumValue<Hexmap::HexBonusType>(TroopID(number)).value_or(Hexmap::HexBonusType::None);
}

std::vector<Hexmap::HexBonusType> BonusesOfOwnedTroops(CommanderInfo& player) {
    std::vector<Hexmap::HexBonusType> used;
    for (int number = firstTroopOnTheMap; number <= lastTroop; ++number)
        if (player.Fleet.units.Find(TroopID(number)))
            used.push_back(BonusOfTroop(number));
    return used;
}

/// Only a player who is under way in the older first two levels keeps them.
const std::string& ChooseTemplateSuffix(CommanderInfo& player) {
    // A player on level 2 with 3 victories keeps the stored suffix. With no victory, or from level
    // 3 on, it becomes "_v2" and stays so in the record.
    if (player.Stats.HexMapWinBattle == 0 || player.CurrentLevelHexmap > 2)
        player.LastLoadHexmap = "_v2";
    return player.LastLoadHexmap;
}

void TurnCameraHome(const Hexmap::HexMapManager& map) {
    const auto camera = map.Camera->GetNode().Get<Hexmap::CameraHexMap>();
    const auto* home = FindIf(map.Cells(), [](const auto& cell) {
        return cell->Is(Hexmap::HexOwner::Blue) && cell->State().settlementState;
    });
    if (camera && home && Hexmap::HexMapBonusManager::GetNextTypeBonusForCamera(map.Cells()))
        camera->SetNewXPosition((*home)->Position().x);
}

} // namespace

bool StateOrvikLobby::SetupHexMap() {
    auto& me = UserInfo();
    auto& loader = lobbyRender->HexMapLoader();
    if (!loader.LoadHexMapTemplate(me.CurrentLevelHexmap, ChooseTemplateSuffix(me)))
        return false;
    lobbyRender->Show();
    auto& map = *loader.mapManager;
    // The listeners are in place before the map is initialized, so its first events are heard too.
    ListenToMap(map);

    loader.PlayerID = me.ID;
    const auto saved = loader.LoadMap(std::to_string(me.CurrentLevelHexmap), me.ID, saveVersion);
    // Loading raises events, and nothing may be saved before the army is right.
    standingLevel = 0;
    // The record may have gained recruits since the map was saved, so its number for the home army
    // wins over the saved one.
    if (const auto home = saved ? saved->HomeOf(me.ID) : nullptr; home && home->armyState)
        home->armyState->currentSize = me.ArmySettlementHex;
    map.InitializeMap(saved, me.ID, me.ArmySettlementHex, BonusesOfOwnedTroops(me));
    // Whether the level is new or its save was lost, the whole army stands at home.
    if (!saved && me.TotalArmySize > 0)
        map.UpdateSettlement(me.TotalArmySize, me.ID);

    if (const auto home = map.currentHexMapState->HomeOf(me.ID); home && home->armyState) {
        // From here on FollowHomeArmy measures the changes of both sides against this number.
        me.ArmySettlementHex = agreedHomeArmy = home->Soldiers();
        home->armyState->onChangeArmy.Add(map, [this](const Hexmap::ArmyState&) { FollowHomeArmy(); });
    }
    standingLevel = me.CurrentLevelHexmap;
    SaveCampaign();
    topMenuResource->SetArmy(me.TotalArmySize, false);

    ShowPlaceOnTrophy();
    const bool seasoned = me.Stats.HexMapWinBattle >= mapWinsForTheGeneral;
    map.player->SetActiveAI(seasoned);
    if (seasoned)
        TurnCameraHome(map);
    return true;
}

void StateOrvikLobby::ShowPlaceOnTrophy() {
    auto& trophy = *Map()->btnLeaderboad;
    trophy.SetState(UserInfo().CurrentLevelHexmap > 1 ? Hexmap::LeaderboadBtnState::State::Unlocked
                                                      : trophy.currentState,
                    lobbyRender->Leaderboard().UserPosition());
}

void StateOrvikLobby::ListenToMap(Hexmap::HexMapManager& map) {
    map.onToBattle.Add(*this,
                       [this](const Battle& battle) { StartAttack(AttackOn(battle, ModeBattle::Classic)); });
    map.onBattleCreated.Add(*this, [this](const Battle& battle) {
        if (battle != currentBattleSelect && !IsChangingLevel())
            lobbyRender->UnlockStartBattle();
        SaveCampaign();
    });
    map.OnHexBattleCompleted.Add(*this, [this](const Battle& battle) { OnBattleTimedOut(battle); });
    map.onBattleApply.Add(*this, [this](const Battle& battle) { OnBattleApplied(battle); });
    map.onChangeMap.Add(*this, [this] { SaveCampaign(); });
    map.onBonusTake.Add(*this, [this](Hexmap::HexBonusType type) { OnBonusTaken(type); });
    map.OnRedSettlement.Add(
        *this, [this](const Hexmap::HexCellState&) { leavingLevel = StartTask(LeaveWonLevel()); });
    map.btnLeaderboad->onClick.Add(*this, [this](Hexmap::LeaderboadBtnState::State state) {
        if (state == Hexmap::LeaderboadBtnState::State::Unlocked)
            ShowLeaderboard();
    });
}

void StateOrvikLobby::OnBattleTimedOut(const Battle& battle) {
    // The end of the loading settles a battle that was fought. One that was given up waits for another try.
    if (WasFought(battle))
        return;
    Map()->ApplyBattleResult(battle, Map()->GetRandomResult(battle));
    for (const auto action : {TutorialActions::FirstEnterBattle, TutorialActions::SecondEnterBattle,
                              TutorialActions::ThirdEnterBattle})
        The<GameRegister>().Post(action);
    SaveCampaign();
}

void StateOrvikLobby::OnBattleApplied(const Battle& battle) {
    auto& stats = UserInfo().Stats;
    // A draw raises only the count of battles, neither victories nor defeats.
    ++stats.HexMapBattle;
    stats.HexMapWinBattle += battle->outcome == Hexmap::BattleOutcome::Victory;
    stats.HexMapFailBattle += battle->outcome == Hexmap::BattleOutcome::Defeat;
    // Saving recounts TotalArmySize from the map, so it has to come before the top bar shows that
    // number.
    SaveCampaign();
    topMenuResource->SetArmy(UserInfo().TotalArmySize, true);
    OpenEarnedTabs();
    UnlockFightIfDue();
}

void StateOrvikLobby::OnBonusTaken(Hexmap::HexBonusType type) {
    if (type == Hexmap::HexBonusType::CHEST)
        lobbyRender->ShowScreenGoldClaim(*game->Store, game->User->Info.Get(), *topMenuResource,
                                         goldInAChest);
    for (int number = firstTroopOnTheMap; number <= lastTroop; ++number)
        if (type == BonusOfTroop(number))
            GiveTroop(number);
    SaveCampaign();
}

void StateOrvikLobby::GiveTroop(int number) {
    lobbyRender->ShowScreenNewCard(*game->Store, UserInfo().ID, game->Server, TroopID(number));
}

// The castle adds its recruits to the record, and marches and battles change the map. Both may happen between
// two looks, so each side's change is carried over, not its number.
void StateOrvikLobby::FollowHomeArmy() {
    const auto map = Map();
    const auto home = map && standingLevel > 0 ? map->currentHexMapState->HomeOf(UserInfo().ID) : nullptr;
    int& recorded = UserInfo().ArmySettlementHex;
    // Leaving when both numbers agree also ends the recursion: the update of the settlement and
    // SaveCampaign below can lead back here, with nothing more to carry over.
    if (!home || !home->armyState || (home->Soldiers() == agreedHomeArmy && recorded == agreedHomeArmy))
        return;
    // If 20 were agreed on, 5 marched off and 3 recruits joined, home has 15 and the record 23.
    // Both become 15 + 23 - 20 = 18. The result never falls below 0.
    recorded = agreedHomeArmy = std::max(home->Soldiers() + recorded - agreedHomeArmy, 0);
    if (home->Soldiers() != recorded)
        map->UpdateSettlement(recorded, UserInfo().ID);
    SaveCampaign();
}

void StateOrvikLobby::SaveCampaign() {
    if (Map() && standingLevel > 0) {
        FollowHomeArmy();
        auto& me = UserInfo();
        const auto state = Map()->currentHexMapState;
        me.TotalArmySize = state->SoldiersOf(Hexmap::HexOwner::Blue);
        // During a level change the record is already one level ahead of the map on the screen.
        // The won map is then not written, neither under its own level nor under the next. The
        // record itself is saved in any case.
        if (standingLevel == me.CurrentLevelHexmap)
            lobbyRender->HexMapLoader().SaveMap(state, std::to_string(standingLevel), me.ID, saveVersion);
    }
    SaveRecord();
}

Routine StateOrvikLobby::LeaveWonLevel() {
    // A town that fell in an earlier run is reported while the pages are still being built.
    co_await Until([this] { return !IsLoading() && Map()->IsLive(); });
    if (UserInfo().CurrentLevelHexmap == 2)
        for (const int number : {5, 6})
            GiveTroop(number);
    ChangeLevel();
}

void StateOrvikLobby::ChangeLevel() {
    const int level = ++UserInfo().CurrentLevelHexmap;
    SaveCampaign();
    lobbyRender->LockStartBattle();
    LockTabs(true);
    // The loader gets two callbacks, one to set up the new map and one that hears whether there is
    // a map. Until the second has run, the fight button and the tabs stay locked.
    lobbyRender->HexMapLoader().ChangeLevel(
        level, [this] { return SetupHexMap(); }, [this](bool hasMap) { OnLevelChanged(hasMap); });
}

void StateOrvikLobby::OnLevelChanged(bool hasMap) {
    LockTabs(false);
    lobbyRender->UnlockStartBattle();
    // Without a map for the new level the player gets the leaderboard instead.
    if (!hasMap)
        ShowLeaderboard();
}

void StateOrvikLobby::LockTabs(bool locked) {
    // One group over the whole menu switches its tabs together, and is reused on the next call.
    renderDownMenu->Root()->GetOrAdd<UiGroup>()->interactable = !locked;
}
