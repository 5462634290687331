/*
 * Keeps the level on the map, the player's record and the stored last fight in step. SetupHexMap
 * builds the level that the record names, fills it from its save and subscribes to the map, whose
 * battles and changes then lead to Save. Save counts the army into the record first; the map
 * itself is written through the server's onSave event, or directly where there is no server. A
 * fight the player leads outlives this object as a LastFight, which the constructor reads and
 * SettleLastFight turns into an outcome once a map stands.
 */
#include "lobby/hexmap/Campaign.h"

#include "app/user/User.h"
#include "lobby/hexmap/views/CameraHexMap.h"
#include "player/TroopKind.h"
#include "player/fights/LastFight.h"
#include "player/local/FakeServerAPI.h"
#include "screens/turns/Turn.h"

namespace Orvik::Hexmap {

namespace {

constexpr auto saveVersion = "1";
// Both are reached with the win that makes the number full: the third win sets `mayRaid`, the
// fourth brings the general.
constexpr int mapWinsForTheGeneral = 4, mapWinsForFreeFights = 3;

std::vector<HexBonusType> BonusesOfOwnedTroops(CommanderInfo& player) {
    std::vector<HexBonusType> used;
    for (const auto& kind : TroopKind::All())
        if (!kind.prize.look.empty() && player.Fleet.units.Find(kind.id))
            used.push_back(HexBonusType{kind.prize.saved});
    return used;
}

/// Only a player who is under way in the older first two levels keeps them.
const std::string& ChooseTemplateSuffix(CommanderInfo& player) {
    // With one win on level 2 the player keeps his set; without a win, or on level 3, he gets the
    // newest.
    if (player.Stats.HexMapWinBattle == 0 || player.CurrentLevelHexmap > 2)
        player.LastLoadHexmap = HexMapLoader::newestLevels;
    return player.LastLoadHexmap;
}

void TurnCameraHome(const HexMapManager& map) {
    const auto camera = map.Camera->GetNode().Get<CameraHexMap>();
    // The first blue cell with a settlement counts as home. Without one the camera stays where it
    // is.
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
    // Any other verdict decides nothing, and SettleLastFight lets the battle go on.
    default:
        return {};
    }
}

bool CanAttack(const HexMapState& map) {
    // A blue cell with 1 soldier does not count, one with 2 does.
    return std::ranges::any_of(
        map.hexCells, [](const auto& cell) { return cell->owner == HexOwner::Blue && cell->Soldiers() > 1; });
}

} // namespace

Campaign::Campaign(HexMapLoader& loader, Ref<User> player, Ref<FakeServerAPI> keeper)
    : loader(loader), player(std::move(player)), server(std::move(keeper)), lastFight(LastFight::Stored()) {
    if (lastFight)
        turnOfLastFight = Make<Turn>(Page::Map);
    // The map is written whenever the server saves, also when the save was not asked for here.
    if (server)
        server->onSave.Add(*this, [this] { WriteMap(); });
}

CommanderInfo& Campaign::Me() const {
    return player->Profile();
}

bool Campaign::SetupHexMap() {
    auto& me = Me();
    // A record that still says 0 starts at level 1.
    me.CurrentLevelHexmap = std::max(me.CurrentLevelHexmap, 1);
    if (!loader->LoadHexMapTemplate(me.CurrentLevelHexmap, ChooseTemplateSuffix(me)))
        return false;
    // From here on `level` names the save, not the record. ChangeLevel raises the record while the
    // old map still stands, and that map must not be written under the next number.
    level = me.CurrentLevelHexmap;
    loader->PlayerID = me.ID;
    auto& map = *Map();
    // Say the record has 12 soldiers in all and 5 at home: with a save, home gets 5 and the other
    // cells keep theirs; without one, home gets all 12.
    const auto saved = loader->LoadMap(std::to_string(level), me.ID, saveVersion);
    map.InitializeMap(saved, me.ID, me.ArmySettlementHex, BonusesOfOwnedTroops(me));
    // Whether the level is new or its save was lost, the whole army stands at home.
    if (saved || me.TotalArmySize > 0)
        map.UpdateSettlement(saved ? me.ArmySettlementHex : me.TotalArmySize, me.ID);
    // The calendar ran on during the fight, so the battles get new time before one can fall due
    // ahead of SettleLastFight.
    if (lastFight)
        map.battles->StartAnew();
    // Only after the map is filled, so that the changes made while building it do not save it half
    // done.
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
    map.onBattleApply.Add(*this, [this](const Battle& battle) { Count(*battle); });
    map.onChangeMap.Add(*this, [this] { Save(); });
}

Routine Campaign::ShowOutcome(Owned<Turn> turn) {
    co_await turn->Come();
    co_await GameSeconds(MapBattles::secondsToSeeTheOutcome);
}

void Campaign::Count(const HexBattle& battle) {
    auto& stats = Me().Stats;
    ++stats.HexMapBattle;
    // The comparison adds 1 or 0. A draw therefore raises only the number of battles.
    stats.HexMapWinBattle += battle.outcome == BattleOutcome::Victory;
    stats.HexMapFailBattle += battle.outcome == BattleOutcome::Defeat;
    // Two wins and a victory make three, so free fights open with this very battle.
    Map()->mayRaid = stats.HexMapWinBattle >= mapWinsForFreeFights;
    Save();
}

void Campaign::TakeIn(int recruits) {
    // UpdateSettlement takes the new total and not the increase: 5 at home and 3 recruits pass 8.
    // Without a map the record alone keeps them.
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
    // A beginner with no battle on the map and 2 soldiers on a blue cell is refused; with at most
    // 1 on each blue cell he may fight.
    return !state || Map()->mayRaid || !CanAttack(*state) || Map()->battles->Any();
}

void Campaign::BeginFight(int idFight) {
    LastFight::Store({.idFight = idFight});
}

void Campaign::SettleLastFight() {
    // Moved out first, so that the turn is given up on each early return too.
    auto turn = std::move(turnOfLastFight);
    if (!lastFight)
        return;
    // Forgotten before it is applied, so that one fight cannot be settled twice.
    LastFight::Forget();
    const auto fight = *std::exchange(lastFight, {});
    if (!Map())
        return;
    auto& battles = *Map()->battles;
    const auto battle = battles.WithId(fight.idFight);
    if (const auto outcome = OutcomeOf(fight.verdict); battle && outcome) {
        // Set before Decide, so that whoever handles the decision can already see it.
        battle->wasLed = true;
        battles.Decide(battle, *outcome);
        Launch(ShowOutcome(std::move(turn)));
    }
    battles.StartAnew();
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
    // Without a home cell the record keeps its last number.
    if (const auto home = state.HomeOf(me.ID))
        me.ArmySettlementHex = home->Soldiers();
}

void Campaign::WriteMap() const {
    CountArmy();
    if (Map())
        loader->SaveMap(Map()->currentHexMapState, std::to_string(level), Me().ID, saveVersion);
}

} // namespace Orvik::Hexmap
