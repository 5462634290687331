/*
 * Leads from the lobby map into a battle and hands out what the map gives. The fight button and a
 * tap on a battle both end in AttackOn, which waits for the loading, drops a battle that is over,
 * and launches the fight once the versus window is answered. OnLevel ties the visit to the events
 * of a map, so results, bonuses and the fall of a red town come in there. The routines that hand
 * out rewards wait until these are taken before anything else goes on.
 */
#include "app/store/ITessaronStore.h"
#include "app/user/User.h"
#include "battle/mode/StateOrvikBattle.h"
#include "lobby/LobbyHeader.h"
#include "lobby/LobbyVisit.h"
#include "lobby/page/OrvikLobbyRender.h"
#include "player/server/IServerAPI.h"
#include "screens/prematch/StartMatchRender.h"
#include "screens/top/TopMenuUI.h"

namespace {

constexpr int goldInAChest = 2000;
constexpr int fightOffTheMap = 100;
constexpr double secondsToSeeTheArmiesMeet = 1;

} // namespace

Owned<Screen> LobbyVisit::OpenVersus(const FlagStats& enemy, std::function<void(bool)> answer) const {
    auto versus = Make<StartMatchRender>(game->Store->Screen("Attack"));
    const auto closeWith = [&](bool attacks) {
        return [window = Ref<StartMatchRender>(versus), answer, attacks] {
            window->Close();
            answer(attacks);
        };
    };
    const auto& me = Me();
    // The refusal goes in before the attack. Both have the same type, so the compiler would not
    // notice a swap.
    versus->Open(closeWith(false), closeWith(true), me.Name, enemy.NameUser, me.AvatarURL, me.Experience,
                 enemy.Score);
    return versus;
}

Routine LobbyVisit::AttackByButton() {
    // The tester also presses a locked button. Before the end of the loading a battle that was won is still
    // there.
    co_await Until([this] { return !IsLoading(); });
    Battle battle;
    if (const auto map = Map()) {
        const auto ongoing = map->battles->All();
        // An ongoing battle comes first, and a new one is made only if there is none. Without a
        // map the battle stays empty, which AttackOn accepts.
        battle = ongoing.empty() ? map->AutoCreateBattle() : ongoing.front();
        if (ongoing.empty())
            co_await GameSeconds(secondsToSeeTheArmiesMeet);
    }
    co_await AttackOn(battle, ModeBattle::Classic);
}

Routine LobbyVisit::AttackOn(Battle battle, ModeBattle mode) {
    co_await Until([this] { return !IsLoading(); });
    // The wait may have ended with this very battle being settled, so it is looked up again. An
    // empty battle passes: it stands for a fight off the map and gets the number 100.
    if (IsChangingLevel() || (battle && !Map()->battles->IsOngoing(battle)))
        co_return;
    const int idFight = battle ? battle->id : fightOffTheMap;
    const std::string field = Map() ? Map()->battlefield : "";
    // Everything is copied in, because this runs in the battle's state and not in the lobby.
    const auto begin = [=, id = defultUserForAttack.IDUser](StateOrvikBattle& state) {
        state.battlefield = field;
        state.Attack(id, idFight, mode, {}, [] {});
    };
    co_await attack->GoToAttack(defultUserForAttack, mapPage->StartFight().GetNode(), [=, this] {
        Hexmap::Campaign::BeginFight(idFight);
        Launch(EnterBattle<StateOrvikBattle>(game, header->Bar(), begin));
    });
}

void LobbyVisit::OnLevel(Hexmap::HexMapManager& map) {
    using Hexmap::LeaderboadBtnState;
    header->Bar()->SetArmy(Me().TotalArmySize, false);
    auto& trophy = *map.btnLeaderboad;
    trophy.SetState(Me().CurrentLevelHexmap > 1 ? LeaderboadBtnState::State::Unlocked : trophy.currentState,
                    place);
    trophy.onClick.Add(*this, [this](LeaderboadBtnState::State state) {
        if (state != LeaderboadBtnState::State::Unlocked)
            return;
        showsClimb = false;
        ShowLeaderboard();
    });
    map.onToBattle.Add(
        *this, [this](const Battle& battle) { attack->Start(AttackOn(battle, ModeBattle::Classic)); });
    map.onBattleApply.Add(*this, [this](const Battle&) {
        header->Bar()->SetArmy(Me().TotalArmySize, true);
        OpenEarnedTabs();
    });
    map.onBonusTake.Add(*this, [this](Hexmap::HexBonusType bonus) { TakeBonus(bonus); });
    map.OnRedSettlement.Add(
        *this, [this](const Hexmap::HexCellState&) { changingLevel = StartTask(LeaveWonLevel()); });
}

void LobbyVisit::TakeBonus(Hexmap::HexBonusType bonus) {
    if (bonus == Hexmap::HexBonusType::CHEST)
        mapPage->ShowScreenGoldClaim(*game->Store, game->User->Info.Get(), *header->Bar(), goldInAChest);
    else if (const auto* kind = Hexmap::TroopOf(bonus))
        GiveTroop(kind->id);
    campaign->Save();
    Launch(WaitUntilTaken(HoldTurns()));
}

// The parameter is there for its lifetime: the coroutine owns it until the rewards are taken, and
// only then are the turns let go.
Routine LobbyVisit::WaitUntilTaken([[maybe_unused]] Owned<Tracked> turnsHeld) {
    co_await mapPage->WaitUntilTaken();
}

void LobbyVisit::GiveTroop(const std::string& kind) {
    mapPage->ShowScreenNewCard(*game->Store, Me().ID, game->Server, kind);
}

void LobbyVisit::GiveMissingTroops() {
    for (const auto& kind : TroopKind::All())
        GiveTroop(kind.id);
}

Routine LobbyVisit::CompleteArmy() {
    const Turn turn;
    co_await turn.Come();
    GiveMissingTroops();
    co_await mapPage->WaitUntilTaken();
}

Routine LobbyVisit::LeaveWonLevel() {
    const Turn turn(Page::Map);
    co_await turn.Come();
    Map()->TakeFreeBonuses();
    if (Me().CurrentLevelHexmap == 2)
        for (const char* kind : {TroopKind::TROOP5, TroopKind::TROOP6})
            GiveTroop(kind);
    if (Me().CurrentLevelHexmap >= Hexmap::HexMapLoader::LastLevel())
        GiveMissingTroops();
    // The new cards must be taken before the level changes beneath them.
    co_await mapPage->WaitUntilTaken();
    co_await ChangeLevel();
}
