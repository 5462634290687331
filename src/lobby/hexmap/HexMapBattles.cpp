/*
 * Runs battles between two cells, from the first clash until the land changes hands. Each battle
 * sits in the map state's list, gets its end time and panel from BeginFighting, is reported by
 * ReportDueBattles when its time is up, and is settled when ApplyBattleResult receives an outcome.
 * The countdown runs on the game clock, but resuming compares the stamped start with UTC, so time
 * spent with the game closed counts too. Ending a battle erases it from the list, so loops that
 * may end battles walk over a copy. Outcomes are told from blue's side: a red attack that succeeds
 * is a Defeat.
 */
#include "lobby/hexmap/HexMapManager.h"

#include "engine/core/Random.h"
#include "foundation/info/GameInfo.h"
#include "foundation/log/Log.h"
#include "foundation/sound/SoundPlayer.h"
#include "platform/Console.h"
#include "platform/time/Clock.h"

namespace Orvik::Hexmap {

namespace {

constexpr double secondsBetweenChecks = 1;
constexpr double secondsToReadWhyItStaysRed = 5;

double GameNow() {
    return The<Clock>().Now(Clock::Kind::Game);
}

} // namespace

// Both sides need at least one soldier, otherwise nothing is created. The battle is listed before
// its panel is made, and listeners are told last, when end time and panel are in place.
void HexMapManager::CreateBattle(HexCellRender& attacker, HexCellRender& defender) {
    if (!currentHexMapState || attacker.State().Soldiers() < 1 || defender.State().Soldiers() < 1)
        return;
    const auto battle =
        std::make_shared<HexBattle>(HexBattle{.id = GameInfo::SeedInt(),
                                              .attackerCellId = attacker.cellId,
                                              .defenderCellId = defender.cellId,
                                              .attackerArmySize = attacker.State().Soldiers(),
                                              .defenderArmySize = defender.State().Soldiers()});
    battle->StampStart();
    currentHexMapState->ongoingBattles.push_back(battle);
    BeginFighting(battle, defaultBattleDuration);
    onBattleCreated.Raise(battle);
}

HexMapManager::Battle HexMapManager::AutoCreateBattle() {
    const auto raid = FindRaid();
    if (!raid)
        return nullptr;
    HandleHexCellDrop(*raid->from, *raid->to);
    // CreateBattle appends to the list, so the newest battle is the last one.
    return currentHexMapState->ongoingBattles.back();
}

// Looks for a raid in two passes, in the order of the cells. The first accepts only targets that
// are not stronger than the army that marches, the second accepts stronger ones as well. With
// armies of 5 and 9 beside red cells of 7, the first pass skips the 5 and sends the 9; with the 5
// alone, the second pass sends it against the 7.
std::optional<Raid> HexMapManager::FindRaid() const {
    for (const bool evenIfStronger : {false, true}) {
        for (const auto& own : Cells()) {
            if (!own->CanMarch())
                continue;
            const auto* target = FindIf(Cells(), [&](const auto& other) {
                return other->IsOpenToRaid(HexOwner::Red, *own) && other->State().Soldiers() > 0 &&
                       (evenIfStronger || other->State().Soldiers() <= own->State().Soldiers());
            });
            if (target)
                return Raid{own, *target};
        }
    }
    return {};
}

void HexMapManager::ResumeBattles() {
    const auto& clock = The<Clock>();
    // A copy, because CallOff erases from the list.
    for (const auto& battle : std::vector(currentHexMapState->ongoingBattles)) {
        const auto start = DateTime::ParseIso(battle->battleStartTime, {});
        if (!start) {
            Console::Warning("Failed to parse battleStartTime, removing battle.");
            CallOff(battle);
            continue;
        }
        const double passed = (clock.UtcNow() - *start).TotalSeconds();
        // The clock was set back. Counting from now keeps the next start from granting the whole time again.
        if (passed < 0)
            battle->StampStart();
        // With a duration of 60 seconds, 45 that passed leave 15, and 80 leave -20. A negative
        // rest puts the end time into the past, so the next check in ReportDueBattles finds the
        // battle due at once.
        const float left = float(defaultBattleDuration - std::max(passed, 0.0));
        BeginFighting(battle, left);
        if (left <= 0) {
            Log::Info("The time of a battle ran out while the game was closed.");
            continue;
        }
        // BeginFighting makes no panel when one of the cells is missing, and such a battle is not
        // announced.
        if (battle->infoPanel)
            onBattleCreated.Raise(battle);
        Log::Info("Battle loaded.");
    }
}

void HexMapManager::GiveBattlesTheirTimeAnew() {
    for (const auto& battle : currentHexMapState->ongoingBattles) {
        // Both clocks start again: the stamp for a later resume, the end time for the countdown
        // that runs now. Clearing endBattle lets a battle that was already reported come due a
        // second time.
        battle->StampStart();
        battle->endTime = GameNow() + defaultBattleDuration;
        battle->endBattle = false;
        if (battle->infoPanel)
            battle->infoPanel->ShowPanel(defaultBattleDuration, {}, {});
    }
    fightsNeedShowing = true;
}

void HexMapManager::BeginFighting(const Battle& battle, float secondsLeft) {
    // Set before the cells are looked up, so that a battle without its cells still comes due and
    // can be called off.
    battle->endTime = GameNow() + secondsLeft;
    battle->endBattle = false;
    const auto attacker = mapRender->FindCell(battle->attackerCellId);
    const auto defender = mapRender->FindCell(battle->defenderCellId);
    if (!attacker || !defender)
        return;
    for (const auto& cell : {attacker, defender})
        if (const auto army = cell->State().armyState)
            army->currentArmyState = ArmyStateType::Attacking;

    battle->infoPanel = infoBattle->CloneInstance(GetNode());
    battle->infoPanel->ShowPanel(secondsLeft, attacker->GetNode(), defender->GetNode());
    // Blue's soldiers come first, whoever attacks: a red army of 12 against a blue one of 7 is
    // shown as 7 and 12. The sizes are read anew at each call, so one function serves the changes
    // of both armies.
    const auto showArmies = [panel = battle->infoPanel, attacker, defender](const ArmyState&) {
        const auto& [blue, red] =
            attacker->Is(HexOwner::Blue) ? std::tie(attacker, defender) : std::tie(defender, attacker);
        panel->ShowArmies(blue->State().Soldiers(), red->State().Soldiers());
    };
    for (const auto& cell : {attacker, defender})
        if (const auto army = cell->State().armyState) {
            showArmies(*army);
            army->onChangeArmy.Add(*battle->infoPanel, showArmies);
        }
    // The handler holds a share of the battle, so a click can still hand it on.
    battle->infoPanel->OnPanelClicked.Add(*this, [this, battle] {
        SoundPlayer::PlaySound("click");
        onToBattle.Raise(battle);
    });
    // A battle that ran out while the game was closed gets its panel but no fight on the map.
    if (secondsLeft > 0)
        ShowFighting(*battle);
}

void HexMapManager::ShowFighting(const HexBattle& battle) {
    if (IsPointless(battle) || !battle.infoPanel || !battle.infoPanel->InBattle())
        return;
    mapRender->StartBattle(battle.attackerCellId, battle.defenderCellId);
}

// Looks for due battles about once a second, so a report can come up to a second late: after a
// check at 100.0, a battle that ends at 100.2 is reported at about 101. Needs a map state.
void HexMapManager::ReportDueBattles() {
    if (GameNow() < nextBattleCheck)
        return;
    nextBattleCheck = GameNow() + secondsBetweenChecks;
    // Listeners may settle a battle right away, which changes the list. The copy is walked from
    // the newest battle to the oldest, and endBattle keeps one that was reported from being
    // reported at each check.
    const auto battles = currentHexMapState->ongoingBattles;
    for (auto battle = battles.rbegin(); battle != battles.rend(); ++battle) {
        if ((*battle)->endBattle || (*battle)->endTime > GameNow())
            continue;
        OnHexBattleCompleted.Raise(*battle);
        (*battle)->endBattle = true;
    }
}

BattleOutcome HexMapManager::GetRandomResult(const Battle& battle) const {
    auto chance = The<Random>().Fork(The<Clock>().UtcNow().Second());
    return AutomaticOutcome(*battle, scaleChanceVictory, chance.Value());
}

// Settles a battle once: a second call finds it gone from the list and does nothing. The battle is
// passed by value, so it stays alive and unchanged while the list is edited.
void HexMapManager::ApplyBattleResult(Battle battle, BattleOutcome outcome) {
    if (!currentHexMapState || !Holds(currentHexMapState->ongoingBattles, battle))
        return;
    if (IsPointless(*battle))
        return CallOff(battle);

    // IsPointless has just made sure that both cells exist and have armies, so neither is checked
    // again.
    const auto from = mapRender->FindCell(battle->attackerCellId),
               to = mapRender->FindCell(battle->defenderCellId);
    auto &attacker = from->State(), &defender = to->State();
    const auto losses = LossesOf(outcome, attacker.owner, attacker.Soldiers(), defender.Soldiers());
    // Losses stop at zero: 5 soldiers with losses of 8 leave 0. Both sizes are written before
    // either change is raised, because the panel reads both sides at each change.
    attacker.armyState->currentSize = std::max(attacker.Soldiers() - losses.attacker, 0);
    defender.armyState->currentSize = std::max(defender.Soldiers() - losses.defender, 0);

    for (const auto* cell : {&attacker, &defender})
        cell->armyState->onChangeArmy.Raise(*cell->armyState);

    // The losses of a draw can leave a cell without defenders. Who takes it has won.
    battle->outcome = defender.Soldiers() > 0            ? outcome
                      : attacker.owner == HexOwner::Blue ? BattleOutcome::Victory
                                                         : BattleOutcome::Defeat;
    SoundPlayer::PlaySound(battle->outcome == BattleOutcome::Victory  ? battleWinSound
                           : battle->outcome == BattleOutcome::Defeat ? battleFailSound
                                                                      : battleDrawSound);
    if (battle->infoPanel)
        battle->infoPanel->ShowBattleResult(battle->outcome);
    for (const auto* cell : {&attacker, &defender})
        mapRender->RefreshCell(cell->cellId);
    // Comes before the capture and the loop below, so this battle is already off the list when
    // others are settled.
    EndBattle(battle);

    // Only an empty cell changes hands. A blue victory that leaves red defenders standing gets a
    // message that says why the cell stays red.
    if (defender.Soldiers() > 0) {
        mapRender->FinishBattle(attacker.cellId, defender.cellId);
        if (outcome == BattleOutcome::Victory && defender.owner == HexOwner::Red)
            to->Say("Map.NotTaken", secondsToReadWhyItStaysRed);
    } else {
        Capture(attacker, defender);
        MergeIfPossible(*from, *to, true);
    }
    onBattleApply.Raise(battle);
    // An army that fell in its own attack leaves nobody to those who attack it.
    for (const auto& other : std::vector(currentHexMapState->ongoingBattles))
        if (const auto held = FindCellStateById(other->defenderCellId); held && held->Soldiers() == 0)
            ApplyBattleResult(other, BattleOutcome::Draw);
}

// On a land that is won a late defeat would cost soldiers of the next.
bool HexMapManager::IsPointless(const HexBattle& battle) const {
    // Two blue armies may attack the same red cell. When the first takes it, both sides of the
    // second battle are blue and nothing is left to fight for.
    const auto attacker = FindCellStateById(battle.attackerCellId),
               defender = FindCellStateById(battle.defenderCellId);
    return !attacker || !defender || !attacker->HasArmy() || !defender->HasArmy() ||
           attacker->owner == defender->owner || TakenTown();
}

// Takes the battle off the list and frees its armies. The argument must not refer to an entry of
// the list itself, since it is used again after the erase.
void HexMapManager::EndBattle(const Battle& battle) {
    auto& battles = currentHexMapState->ongoingBattles;
    std::erase(battles, battle);
    battle->endBattle = true;
    for (const int id : {battle->attackerCellId, battle->defenderCellId}) {
        const auto cell = FindCellStateById(id);
        // If cells 4 and 5 both attack 8 and the first fight ends, 4 goes idle, while 8 keeps its
        // state and the remaining fight is marked to be shown again.
        if (FindIf(battles, [&](const Battle& other) { return other->Involves(id); }))
            fightsNeedShowing = true;
        else if (cell && cell->armyState)
            cell->armyState->currentArmyState = ArmyStateType::Idle;
    }
}

// Ends a battle without losses, outcome or sound.
void HexMapManager::CallOff(const Battle& battle) {
    if (battle->infoPanel)
        mapRender->FinishBattle(battle->attackerCellId, battle->defenderCellId);
    battle->Destroy();
    EndBattle(battle);
}

void HexMapManager::CallOffPointlessBattles() {
    for (const auto& battle : std::vector(currentHexMapState->ongoingBattles))
        if (IsPointless(*battle))
            CallOff(battle);
}

// Leaves the entries in the list, so the state still knows its battles afterwards.
void HexMapManager::DestroyBattles() {
    if (currentHexMapState)
        for (const auto& battle : currentHexMapState->ongoingBattles)
            battle->Destroy();
}

} // namespace Orvik::Hexmap
