/*
 * Runs the battles of a map on top of the list in the saved state. A battle enters through
 * `Begin`, or through `Resume` after loading, and `Start` gives it an end on the game clock and a
 * panel. `Update` looks for those whose time is over and launches `RunOut`, which waits for the
 * player's attention and lets chance decide. Every outcome goes through `Decide`, which takes the
 * losses, removes the battle and then hands over the cell or lowers its garrison. Battles without
 * sense leave through `CallOff` instead. Both ways end in `End`, which frees the armies.
 */
#include "lobby/hexmap/MapBattles.h"

#include "engine/core/Loop.h"
#include "engine/core/Random.h"
#include "engine/time/Waits.h"
#include "foundation/info/GameInfo.h"
#include "foundation/log/Log.h"
#include "foundation/sound/SoundPlayer.h"
#include "lobby/hexmap/HexMapManager.h"
#include "platform/Console.h"
#include "platform/time/Clock.h"
#include "screens/registry/GameRegister.h"
#include "screens/turns/Reading.h"
#include "screens/turns/Turn.h"

namespace Orvik::Hexmap {

namespace {

// Shorter than `secondsToMissABattle`, so that a battle which ends in view and gets its turn at
// once is not taken for a missed one.
constexpr double secondsBetweenChecks = 1;
/// Whoever was elsewhere when the time of a battle ran out sees it for that long before it is decided.
constexpr double secondsToSeeAMissedBattle = 2, secondsToMissABattle = 1.5;
constexpr double secondsToReadWhyItStaysRed = 5;

} // namespace

MapBattles::MapBattles(HexMapManager& map) : map(map) {
    // Time spent away does not count: each battle is postponed by it, and the map is told once, if
    // there are battles at all.
    The<Loop>().onAbsence.Add(*this, [this](double seconds) {
        for (const auto& battle : All())
            battle->Postpone(seconds);
        if (Any())
            this->map.onChangeMap.Raise();
    });
}

// The list itself, for changes. It needs a loaded state, which `All` tests for.
std::vector<MapBattles::Battle>& MapBattles::Saved() const {
    return map.currentHexMapState->ongoingBattles;
}

// A copy, so that loops over it survive when a battle is erased from the save on the way. It also
// keeps those battles alive until the loop ends.
std::vector<MapBattles::Battle> MapBattles::All() const {
    return map.currentHexMapState ? Saved() : std::vector<Battle>();
}

bool MapBattles::IsOngoing(const Battle& battle) const {
    return Holds(All(), battle);
}

MapBattles::Battle MapBattles::WithId(int idFight) const {
    const auto all = All();
    const auto* found = FindIf(all, [&](const Battle& battle) { return battle->id == idFight; });
    return found ? *found : nullptr;
}

MapBattles::Battle MapBattles::Begin(HexCellRender& attacker, HexCellRender& defender) {
    if (!map.currentHexMapState || attacker.State().Soldiers() < 1 || defender.State().Soldiers() < 1)
        return nullptr;
    // These are the sizes at the start. `Decide` reckons the losses from the soldiers who are on
    // the cells by then.
    const auto battle =
        std::make_shared<HexBattle>(HexBattle{.id = GameInfo::SeedInt(),
                                              .attackerCellId = attacker.cellId,
                                              .defenderCellId = defender.cellId,
                                              .attackerArmySize = attacker.State().Soldiers(),
                                              .defenderArmySize = defender.State().Soldiers()});
    // It joins the list before `onBegun`, so that listeners already find it ongoing.
    Saved().push_back(battle);
    Start(battle, The<Clock>().UtcNow());
    onBegun.Raise(battle);
    return battle;
}

void MapBattles::Resume() {
    for (const auto& battle : All()) {
        const auto start = battle->StartTime();
        if (!start) {
            Console::Warning("Failed to parse battleStartTime, removing battle.");
            CallOff(battle);
            continue;
        }
        // Where the clock was set back it counts from now, or the next start would grant the whole time
        // again.
        Start(battle, std::min(*start, The<Clock>().UtcNow()));
        // No panel means that a cell was not found, and then nobody is told.
        if (battle->infoPanel && battle->infoPanel->InBattle())
            onBegun.Raise(battle);
        Log::Info("Battle loaded.");
    }
}

// This also clears `endBattle`. A `RunOut` that still waits finds the battle no longer over and
// gives up.
void MapBattles::StartAnew() {
    for (const auto& battle : All())
        Start(battle, The<Clock>().UtcNow());
}

// The start is in UTC, which outlasts a session, and the end on the game clock. With a duration of
// 60, a battle begun 45 seconds ago gets 15 more. One begun 100 seconds ago gets -40: its end is
// already past, and the next check finds it.
void MapBattles::Start(const Battle& battle, DateTime start) {
    const double passed = (The<Clock>().UtcNow() - start).TotalSeconds();
    const float left = float(map.defaultBattleDuration - passed);
    battle->StampStart(start);
    battle->endTime = The<Clock>().Now(Clock::Kind::Game) + left;
    battle->endBattle = false;
    const auto attacker = map.mapRender->FindCell(battle->attackerCellId);
    const auto defender = map.mapRender->FindCell(battle->defenderCellId);
    // The times are set by now, so the battle runs out even without cells to show it on.
    if (!attacker || !defender)
        return;
    for (const auto& cell : {attacker, defender})
        if (const auto army = cell->State().armyState)
            army->currentArmyState = ArmyStateType::Attacking;
    // A battle that starts anew keeps its panel, or its listeners would be added twice.
    if (!battle->infoPanel)
        PutUpPanel(battle, attacker, defender);
    battle->infoPanel->ShowPanel(left, attacker->GetNode(), defender->GetNode());
    SendOut();
}

void MapBattles::PutUpPanel(const Battle& battle, const Ref<HexCellRender>& attacker,
                            const Ref<HexCellRender>& defender) {
    const auto panel = battle->infoPanel = map.infoBattle->CloneInstance(map.GetNode());
    // The panel wants blue first, whoever attacks. As either army may have changed, the argument
    // is ignored and both cells are read again.
    const auto showArmies = [panel, attacker, defender](const ArmyState&) {
        const auto& [blue, red] =
            attacker->Is(HexOwner::Blue) ? std::tie(attacker, defender) : std::tie(defender, attacker);
        panel->ShowArmies(blue->State().Soldiers(), red->State().Soldiers());
    };
    for (const auto& cell : {attacker, defender})
        if (const auto army = cell->State().armyState) {
            showArmies(*army);
            army->onChangeArmy.Add(*panel, showArmies);
        }
    panel->OnPanelClicked.Add(*this, [this, battle] {
        SoundPlayer::PlaySound("click");
        onTapped.Raise(battle);
    });
}

void MapBattles::Update() {
    const auto all = All();
    // However many ends asked for it, the figures are sent out once, in the next frame. The flag
    // is cleared first, so a request made meanwhile waits for the frame after.
    if (std::exchange(figuresRest, false))
        for (const auto& battle : all)
            if (!IsPointless(*battle) && battle->infoPanel && battle->infoPanel->InBattle())
                map.mapRender->StartBattle(battle->attackerCellId, battle->defenderCellId);

    const double now = The<Clock>().Now(Clock::Kind::Game);
    if (now < nextCheck)
        return;
    nextCheck = now + secondsBetweenChecks;
    // From the back, so the newest of several due battles is launched first. `endBattle` keeps a
    // battle that already has its `RunOut` from getting another.
    for (auto battle = all.rbegin(); battle != all.rend(); ++battle)
        if (!(*battle)->endBattle && (*battle)->endTime <= now)
            Launch(RunOut(*battle));
}

// Nobody has led it. Chance decides, but only before the player's eyes, and nothing else comes until he has
// seen the outcome.
Routine MapBattles::RunOut(Battle battle) {
    // The battle comes by value because the coroutine outlives the call; a reference would point
    // into a list that `Update` has long dropped.
    onDue.Raise(battle);
    battle->endBattle = true;
    const auto isOverFor = [&](double seconds) {
        return IsOngoing(battle) && The<Clock>().Reached(Clock::Kind::Game, battle->endTime + seconds);
    };
    // While he is elsewhere it may be called off, or be given its time again.
    while (isOverFor(0)) {
        const Turn turn(Page::Map);
        co_await turn.Come();
        // With an end at 100, a turn that comes at 101 goes straight on, while one that comes at
        // 102 first shows the battle for 2 seconds.
        if (isOverFor(secondsToMissABattle))
            co_await GameSeconds(secondsToSeeAMissedBattle);
        // Anything may have happened during the waits. Back at the top, a battle that is gone or
        // has new time ends the loop; one that is still due asks for another turn.
        if (!turn.IsServed() || IsReading() || !isOverFor(0))
            continue;
        Decide(battle, Chance(*battle));
        PostBattleEntered();
        // `turn` lives to the end of this block, so it is held while the outcome is on view.
        // `Decide` has taken the battle off the list, and the loop ends.
        co_await GameSeconds(secondsToSeeTheOutcome);
    }
}

BattleOutcome MapBattles::Chance(const HexBattle& battle) const {
    // The seed is the second of the minute, so asking again within it cannot fetch a better roll.
    auto chance = The<Random>().Fork(The<Clock>().UtcNow().Second());
    return AutomaticOutcome(battle, map.ScaleChanceVictory(), chance.Value());
}

void MapBattles::PostBattleEntered() {
    using enum TutorialActions;
    for (const auto action : {FirstEnterBattle, SecondEnterBattle, ThirdEnterBattle})
        The<GameRegister>().Post(action);
}

// The copy keeps the battle alive after `End` has erased it from the save.
void MapBattles::Decide(Battle battle, BattleOutcome outcome) {
    if (!IsOngoing(battle))
        return;
    if (IsPointless(*battle))
        return CallOff(battle);

    const auto from = map.mapRender->FindCell(battle->attackerCellId),
               to = map.mapRender->FindCell(battle->defenderCellId);
    auto &attacker = from->State(), &defender = to->State();
    // In a draw of 15 blue attackers against 3, the defenders lose three tenths of 15, rounded to
    // 4, and stop at 0. The attackers lose 0.9, so 1, and 14 remain. The cell is empty, and the
    // draw becomes a victory.
    const auto losses = LossesOf(outcome, attacker.owner, attacker.Soldiers(), defender.Soldiers());
    attacker.armyState->currentSize = std::max(attacker.Soldiers() - losses.attacker, 0);
    defender.armyState->currentSize = std::max(defender.Soldiers() - losses.defender, 0);
    // Only now, with both sizes set, are the listeners told, because the panel reads both armies
    // at each call.
    for (const auto* cell : {&attacker, &defender})
        cell->armyState->onChangeArmy.Raise(*cell->armyState);

    // The losses of a draw can leave a cell without defenders. Who takes it has won.
    battle->outcome = defender.Soldiers() > 0            ? outcome
                      : attacker.owner == HexOwner::Blue ? BattleOutcome::Victory
                                                         : BattleOutcome::Defeat;
    ShowOutcome(*battle, outcome == BattleOutcome::Draw);
    // From here on the battle is no longer ongoing, neither for the capture below nor for those
    // who hear `onDecided`.
    End(battle);

    if (defender.Soldiers() > 0) {
        map.mapRender->FinishBattle(attacker.cellId, defender.cellId);
        if (outcome == BattleOutcome::Victory && defender.owner == HexOwner::Red)
            to->Say("Map.NotTaken", secondsToReadWhyItStaysRed);
    } else {
        map.Capture(attacker, defender);
        map.MergeIfPossible(*from, *to, true);
    }
    if (battle->outcome != BattleOutcome::Victory)
        LowerGarrison(*battle);
    // Listeners hear of this battle before the ones that follow from it. Each further call takes a
    // battle off the list, so the recursion comes to an end.
    onDecided.Raise(battle);
    // An army that fell in its own attack leaves nobody to those who attack it.
    for (const auto& other : All())
        if (const auto held = map.FindCellStateById(other->defenderCellId); held && held->Soldiers() == 0)
            Decide(other, BattleOutcome::Draw);
}

void MapBattles::ShowOutcome(const HexBattle& battle, bool isByDraw) const {
    SoundPlayer::PlaySound(battle.outcome == BattleOutcome::Victory  ? map.battleWinSound
                           : battle.outcome == BattleOutcome::Defeat ? map.battleFailSound
                                                                     : map.battleDrawSound);
    if (battle.infoPanel)
        battle.infoPanel->ShowBattleResult(battle.outcome, isByDraw);
    for (const int id : {battle.attackerCellId, battle.defenderCellId})
        map.mapRender->RefreshCell(id);
}

// Where the player was beaten stay no more soldiers than he can still send. A victory costs the defenders
// only as many as he brings, so who has lost his army at a strong cell would have to win there again and
// again. Nobody falls for that before his eyes: where he has watched the battle, the number is lower when the
// map is next put up.
void MapBattles::LowerGarrison(const HexBattle& battle) const {
    // One soldier has to stay on each cell. Blue cells with 6, 1 and 4 can send 5 + 0 + 3 = 8, so
    // a garrison of 12 loses 4.
    int most = 0;
    for (const auto& cell : map.Cells())
        if (cell->Is(HexOwner::Blue))
            most += std::max(cell->State().Soldiers() - 1, 0);
    const auto garrison = map.mapRender->FindCell(battle.defenderCellId);
    // At least 1 defender remains, even if the player can send nobody.
    const int surplus = garrison->State().Soldiers() - std::max(most, 1);
    if (!garrison->Is(HexOwner::Red) || surplus <= 0)
        return;
    ArmyLogic(garrison->State()).ApplyDamage(surplus);
    if (garrison->armyRender && !battle.wasLed)
        garrison->armyRender->LoseUnseen(surplus);
}

// On a land that is won a late defeat would cost soldiers of the next.
bool MapBattles::IsPointless(const HexBattle& battle) const {
    const auto attacker = map.FindCellStateById(battle.attackerCellId),
               defender = map.FindCellStateById(battle.defenderCellId);
    return !attacker || !defender || !attacker->HasArmy() || !defender->HasArmy() ||
           attacker->owner == defender->owner || map.TakenTown();
}

void MapBattles::CallOffPointless() {
    for (const auto& battle : All())
        if (IsPointless(*battle))
            CallOff(battle);
}

// A panel exists only where both cells were found, so without one there is no fight on the map to
// finish.
void MapBattles::CallOff(const Battle& battle) {
    if (battle->infoPanel)
        map.mapRender->FinishBattle(battle->attackerCellId, battle->defenderCellId);
    battle->Destroy();
    End(battle);
}

void MapBattles::End(const Battle& battle) {
    // It must be gone before the loop, or it would count itself among the battles that still hold
    // the two cells.
    std::erase(Saved(), battle);
    battle->endBattle = true;
    for (const int id : {battle->attackerCellId, battle->defenderCellId}) {
        const auto cell = map.FindCellStateById(id);
        // An army in another battle keeps fighting, and its figure is sent out again. Only one
        // without any battle left becomes idle.
        if (std::ranges::any_of(All(), [&](const Battle& other) { return other->Involves(id); }))
            SendOut();
        else if (cell && cell->armyState)
            cell->armyState->currentArmyState = ArmyStateType::Idle;
    }
}

// The list is left as it is, so the battles stay in the state.
void MapBattles::Clear() {
    for (const auto& battle : All())
        battle->Destroy();
}

} // namespace Orvik::Hexmap
