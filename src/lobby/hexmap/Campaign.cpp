#include "lobby/hexmap/Campaign.h"

#include "app/user/User.h"
#include "lobby/hexmap/views/CameraHexMap.h"
#include "player/TroopKind.h"
#include "player/fights/LastFight.h"
#include "player/local/FakeServerAPI.h"
#include "screens/registry/GameRegister.h"
#include "screens/turns/Reading.h"
#include "screens/turns/Turn.h"

namespace Orvik::Hexmap {

namespace {

constexpr auto saveVersion = "1";
constexpr int mapWinsForTheGeneral = 4, mapWinsForFreeFights = 3;
/// Whoever was elsewhere when the time of a battle ran out sees it for that long before it is decided.
constexpr double secondsToSeeAMissedBattle = 2, secondsToMissABattle = 1.5;
constexpr double secondsToSeeTheOutcome = 3;

std::vector<HexBonusType> BonusesOfOwnedTroops(CommanderInfo& player) {
    std::vector<HexBonusType> used;
    for (const auto& kind : TroopKind::All())
        if (!kind.prize.look.empty() && player.Fleet.units.Find(kind.id))
            used.push_back(HexBonusType{kind.prize.saved});
    return used;
}

/// Only a player who is under way in the older first two levels keeps them.
const std::string& ChooseTemplateSuffix(CommanderInfo& player) {
    if (player.Stats.HexMapWinBattle == 0 || player.CurrentLevelHexmap > 2)
        player.LastLoadHexmap = HexMapLoader::newestLevels;
    return player.LastLoadHexmap;
}

void TurnCameraHome(const HexMapManager& map) {
    const auto camera = map.Camera->GetNode().Get<CameraHexMap>();
    const auto* home = FindIf(map.Cells(), [](const auto& cell) {
        return cell->Is(HexOwner::Blue) && cell->State().settlementState;
    });
    if (camera && home && HexMapBonusManager::GetNextTypeBonusForCamera(map.Cells()))
        camera->SetNewXPosition((*home)->Position().x);
}

std::optional<BattleOutcome> OutcomeOf(Verdict verdict) {
    switch (verdict) {
    case Verdict::WIN:
        return BattleOutcome::Victory;
    case Verdict::DRAW:
        return BattleOutcome::Draw;
    case Verdict::FAIL:
        return BattleOutcome::Defeat;
    default:
        return {};
    }
}

bool CanAttack(const HexMapState& map) {
    return std::ranges::any_of(
        map.hexCells, [](const auto& cell) { return cell->owner == HexOwner::Blue && cell->Soldiers() > 1; });
}

} // namespace

Campaign::Campaign(HexMapLoader& loader, Ref<User> player, Ref<FakeServerAPI> keeper)
    : loader(loader), player(std::move(player)), server(std::move(keeper)), lastFight(LastFight::Stored()) {
    if (lastFight)
        turnOfLastFight = Make<Turn>(Page::Map);
    if (server)
        server->onSave.Add(*this, [this] { WriteMap(); });
}

CommanderInfo& Campaign::Me() const {
    return player->Profile();
}

bool Campaign::SetupHexMap() {
    auto& me = Me();
    me.CurrentLevelHexmap = std::max(me.CurrentLevelHexmap, 1);
    if (!loader->LoadHexMapTemplate(me.CurrentLevelHexmap, ChooseTemplateSuffix(me)))
        return false;
    level = me.CurrentLevelHexmap;
    loader->PlayerID = me.ID;
    auto& map = *Map();
    const auto saved = loader->LoadMap(std::to_string(level), me.ID, saveVersion);
    map.InitializeMap(saved, me.ID, me.ArmySettlementHex, BonusesOfOwnedTroops(me));
    // Whether the level is new or its save was lost, the whole army stands at home.
    if (saved || me.TotalArmySize > 0)
        map.UpdateSettlement(saved ? me.ArmySettlementHex : me.TotalArmySize, me.ID);
    if (lastFight)
        map.GiveBattlesTheirTimeAnew();
    Listen(map);
    Save();

    CallGeneral();
    if (me.Stats.HexMapWinBattle >= mapWinsForTheGeneral)
        TurnCameraHome(map);
    onLevel.Raise(map);
    return true;
}

void Campaign::CallGeneral() {
    Map()->player->SetActiveAI(Me().Stats.HexMapWinBattle >= mapWinsForTheGeneral);
}

void Campaign::Listen(HexMapManager& map) {
    map.mayRaid = Me().Stats.HexMapWinBattle >= mapWinsForFreeFights;
    map.onBattleCreated.Add(*this, [this](const Battle&) { Save(); });
    map.OnHexBattleCompleted.Add(*this, [this](const Battle& battle) { OnTimeUp(battle); });
    map.onBattleApply.Add(*this, [this](const Battle& battle) { Count(*battle); });
    map.onChangeMap.Add(*this, [this] { Save(); });
}

void Campaign::OnTimeUp(const Battle& battle) {
    // `SettleLastFight` is still to come, and gives every battle its time anew.
    if (!lastFight)
        Launch(DecideInTurn(battle));
}

Routine Campaign::DecideInTurn(Battle battle) {
    while (IsOngoing(battle)) {
        const Turn turn(Page::Map);
        co_await turn.Come();
        const auto& clock = The<Clock>();
        if (clock.Reached(Clock::Kind::Game, battle->endTime + secondsToMissABattle))
            co_await GameSeconds(secondsToSeeAMissedBattle);
        if (!turn.IsServed() || IsReading() || !IsOngoing(battle))
            continue;
        Map()->ApplyBattleResult(battle, Map()->GetRandomResult(battle));
        PostBattleEntered();
        Save();
        co_await GameSeconds(secondsToSeeTheOutcome);
    }
}

Routine Campaign::ShowOutcome(Owned<Turn> turn) {
    co_await turn->Come();
    co_await GameSeconds(secondsToSeeTheOutcome);
}

void Campaign::PostBattleEntered() {
    using enum TutorialActions;
    for (const auto action : {FirstEnterBattle, SecondEnterBattle, ThirdEnterBattle})
        The<GameRegister>().Post(action);
}

void Campaign::Count(const HexBattle& battle) {
    auto& stats = Me().Stats;
    ++stats.HexMapBattle;
    stats.HexMapWinBattle += battle.outcome == BattleOutcome::Victory;
    stats.HexMapFailBattle += battle.outcome == BattleOutcome::Defeat;
    Map()->mayRaid = stats.HexMapWinBattle >= mapWinsForFreeFights;
    if (battle.outcome != BattleOutcome::Victory)
        LowerGarrison(battle);
    Save();
}

// A victory costs the defenders only as many as the player brings, so who has lost his army at a strong cell
// would have to win there again and again.
void Campaign::LowerGarrison(const HexBattle& battle) {
    int most = 0;
    for (const auto& cell : Map()->currentHexMapState->hexCells)
        if (cell->owner == HexOwner::Blue)
            most += std::max(cell->Soldiers() - 1, 0);
    const auto garrison = Map()->mapRender->FindCell(battle.defenderCellId);
    const int surplus = garrison->State().Soldiers() - std::max(most, 1);
    if (!garrison->Is(HexOwner::Red) || surplus <= 0)
        return;
    ArmyLogic(garrison->State()).ApplyDamage(surplus);
    if (garrison->armyRender)
        garrison->armyRender->LoseUnseen(surplus);
}

void Campaign::TakeIn(int recruits) {
    if (const auto home = Map() ? Map()->currentHexMapState->HomeOf(Me().ID) : nullptr)
        Map()->UpdateSettlement(home->Soldiers() + recruits, Me().ID);
    Save();
}

// A beginner has to start a battle on the map first. One who has nobody left to send may fight without it,
// and so earn the village that gives him new soldiers.
bool Campaign::MayFight() const {
    if (IsChangingLevel() || (Map() && Map()->TakenTown()))
        return false;
    const auto state = Map() ? Map()->currentHexMapState : nullptr;
    return !state || Map()->mayRaid || !CanAttack(*state) || !state->ongoingBattles.empty();
}

bool Campaign::IsOngoing(const Battle& battle) const {
    return Map() && Holds(Map()->currentHexMapState->ongoingBattles, battle);
}

void Campaign::BeginFight(int idFight) {
    LastFight::Store({.idFight = idFight});
}

void Campaign::SettleLastFight() {
    auto turn = std::move(turnOfLastFight);
    if (!lastFight)
        return;
    LastFight::Forget();
    const auto fight = *std::exchange(lastFight, {});
    if (!Map())
        return;
    const auto isFought = [&](const Battle& battle) { return battle->id == fight.idFight; };
    const auto* battle = FindIf(Map()->currentHexMapState->ongoingBattles, isFought);
    if (const auto outcome = OutcomeOf(fight.verdict); battle && outcome) {
        Map()->ApplyBattleResult(*battle, *outcome);
        Launch(ShowOutcome(std::move(turn)));
    }
    Map()->GiveBattlesTheirTimeAnew();
    Save();
}

void Campaign::ChangeLevel() {
    const int next = ++Me().CurrentLevelHexmap;
    Save();
    loader->ChangeLevel(
        next, [this] { return SetupHexMap(); },
        [this](bool built) {
            if (!built)
                onOver.Raise();
        });
}

void Campaign::Save() {
    CountArmy();
    server ? server->Save() : WriteMap();
}

void Campaign::CountArmy() const {
    if (!Map())
        return;
    auto& me = Me();
    const auto& state = *Map()->currentHexMapState;
    me.TotalArmySize = state.SoldiersOf(HexOwner::Blue);
    if (const auto home = state.HomeOf(me.ID))
        me.ArmySettlementHex = home->Soldiers();
}

void Campaign::WriteMap() const {
    CountArmy();
    if (Map())
        loader->SaveMap(Map()->currentHexMapState, std::to_string(level), Me().ID, saveVersion);
}

} // namespace Orvik::Hexmap
