/*
 * Takes the lobby from the start button into a battle, and brings the result back to the campaign
 * map. An attack takes up an ongoing battle or has the map create one, and keeps it in
 * currentBattleSelect until StartFight passes on its id. Later that id ties the fight's result to
 * the ongoing battle, which is then settled and saved. The start button is locked as an attack
 * begins; a cancelled attack unlocks it, and UnlockFightIfDue does so where its conditions allow.
 */
#include "app/store/ITessaronStore.h"
#include "app/user/User.h"
#include "battle/mode/StateOrvikBattle.h"
#include "lobby/StateOrvikLobby.h"
#include "lobby/hexmap/HexMapManager.h"
#include "lobby/page/OrvikLobbyRender.h"
#include "platform/storage/Settings.h"
#include "screens/prematch/StartMatchRender.h"
#include "screens/tabs/DownMenuUI.h"
#include "screens/top/TopMenuUI.h"

namespace {

/// The battle state stores its result here before it shows the rewards.
constexpr auto storedFightKey = "LastFightForRaceTrack";
// Passed as the id of a fight for which no battle on the map was selected.
constexpr int fightOffTheMap = 100;
constexpr int mapWinsForFreeFights = 3;
constexpr double secondsToSeeTheArmiesMeet = 1;

/// The last fight of this run, or one that a player quit on before it was settled.
std::optional<ResultBattle> LastFight(const User& user) {
    if (user.lastFight)
        return *user.lastFight;
    return FromSmallJson<ResultBattle>(The<Settings>().GetText(storedFightKey));
}

std::optional<Hexmap::BattleOutcome> OutcomeOf(Verdict verdict) {
    switch (verdict) {
    case Verdict::WIN:
        return Hexmap::BattleOutcome::Victory;
    case Verdict::DRAW:
        return Hexmap::BattleOutcome::Draw;
    case Verdict::FAIL:
        return Hexmap::BattleOutcome::Defeat;
    // A battle that was given up has no outcome, so it is not settled and stays on the map.
    default:
        return {};
    }
}

bool CanAttack(const Hexmap::HexMapState& map) {
    return std::ranges::any_of(map.hexCells, [](const auto& cell) {
        // A blue cell with a single soldier does not count; it takes at least two.
        return cell->owner == Hexmap::HexOwner::Blue && cell->Soldiers() > 1;
    });
}

} // namespace

void StateOrvikLobby::RequestAttack(ModeBattle mode) {
    StartAttack(AttackOn({}, mode));
}

Routine StateOrvikLobby::AttackByButton() {
    // Locked before the wait, so that a second press cannot start another attack meanwhile.
    lobbyRender->LockStartBattle();
    co_await Until([this] { return !IsLoading(); });
    Battle battle;
    // During a change of level no battle is picked; AttackOn checks for that again and leaves.
    if (const auto map = IsChangingLevel() ? nullptr : Map()) {
        const auto& ongoing = map->currentHexMapState->ongoingBattles;
        const bool startsOne = ongoing.empty();
        battle = startsOne ? map->AutoCreateBattle() : ongoing.front();
        // The button may have been unlocked while this routine waited for the loading.
        lobbyRender->LockStartBattle();
        if (startsOne)
            co_await GameSeconds(secondsToSeeTheArmiesMeet);
    }
    co_await AttackOn(battle, ModeBattle::Classic);
}

Routine StateOrvikLobby::AttackOn(Battle battle, ModeBattle mode) {
    co_await Until([this] { return !IsLoading(); });
    if (IsChangingLevel())
        co_return;
    // The battle may have been settled during the wait; the attack is then dropped. An empty
    // battle passes, as it stands for a fight off the map.
    if (battle && !(Map() && Holds(Map()->currentHexMapState->ongoingBattles, battle)))
        co_return UnlockFightIfDue();
    currentBattleSelect = battle;
    lobbyRender->LockStartBattle();
    co_await GoToAttack(defultUserForAttack, mode);
}

Owned<Screen> StateOrvikLobby::OpenVersus(const FlagStats& enemy, std::function<void(bool)> answer) {
    auto versus = Make<StartMatchRender>(game->Store->Screen("Attack"));
    if (const auto map = Map())
        map->Hide();
    const auto closeWith = [&](bool attacks) {
        // These callbacks run after this method has returned, so they copy the answer, and refer
        // to the window without owning it; the caller holds it through the returned pointer.
        return [window = Ref<StartMatchRender>(versus), answer, attacks] {
            window->Close();
            answer(attacks);
        };
    };
    const auto& me = UserInfo();
    versus->Open(closeWith(false), closeWith(true), me.Name, enemy.NameUser, me.AvatarURL, me.Experience,
                 enemy.Score);
    return versus;
}

void StateOrvikLobby::OnAttackCancelled() {
    lobbyRender->UnlockStartBattle();
    // On another page the lobby stays hidden, and only the button is released.
    if (renderDownMenu->OpenMap()->IsOn())
        lobbyRender->Show();
}

Vec3 StateOrvikLobby::CurtainOrigin() const {
    return lobbyRender->StartFight().GetNode().Position();
}

void StateOrvikLobby::EnterBattleState() {
    game->StateControllerGame.SetState<StateOrvikBattle>();
}

void StateOrvikLobby::StartFight(const std::string& idUserEnemy, ModeBattle mode) {
    // Null unless the battle state has been entered first; no fight starts then.
    const auto battle = game->StateControllerGame.State().As<StateOrvikBattle>();
    if (!battle)
        return;
    battle->topMenuRender = topMenuResource;
    battle->Attack(idUserEnemy, currentBattleSelect ? currentBattleSelect->id : fightOffTheMap, mode, {},
                   [] {});
}

bool StateOrvikLobby::WasFought(const Battle& battle) const {
    const auto fight = LastFight(*game->User);
    return fight && fight->idFight == battle->id;
}

void StateOrvikLobby::SettleFoughtBattle() {
    const auto fight = LastFight(*game->User);
    const auto outcome = fight ? OutcomeOf(fight->verdict) : std::nullopt;
    if (!outcome)
        return;
    // Deleted once it has an outcome, even without a map to apply it to, so that a later run does
    // not read it again.
    The<Settings>().Delete(storedFightKey);
    if (!Map())
        return;
    const auto isFought = [&](const Battle& battle) { return battle->id == fight->idFight; };
    // A fight off the map matches no ongoing battle, and so changes nothing here.
    if (const auto* battle = FindIf(Map()->currentHexMapState->ongoingBattles, isFought)) {
        Map()->ApplyBattleResult(*battle, *outcome);
        SaveCampaign();
    }
}

// A beginner has to start a battle on the map first. One who has nobody left to send may fight without it,
// and so earn the village that gives him new soldiers.
void StateOrvikLobby::UnlockFightIfDue() {
    if (IsChangingLevel())
        return;
    const auto state = Map() ? Map()->currentHexMapState : nullptr;
    const auto waitsForALeader = [this](const Battle& battle) {
        // WasFought has to come first, since it establishes that there is a last fight to read. A
        // battle that was given up still counts as waiting.
        return !WasFought(battle) || !OutcomeOf(LastFight(*game->User)->verdict);
    };
    // With two wins, a blue cell of five soldiers and no battle waiting, the button stays locked;
    // a third win, or no cell above one soldier, unlocks it.
    if (!state || UserInfo().Stats.HexMapWinBattle >= mapWinsForFreeFights || !CanAttack(*state) ||
        std::ranges::any_of(state->ongoingBattles, waitsForALeader))
        lobbyRender->UnlockStartBattle();
}
