/*
 * Works out the numbers for both sides of a naval battle. A side starts as a copy of the shared
 * tuning, and is then changed by the ranks of its fleet and by rows of a table, chosen by lesson
 * or by wins. The enemy also gets its gathering from the stored results of earlier battles, unless
 * two machines play. The last two functions give the rules that the shared difficulty code follows
 * at sea.
 */
#include "naval/combat/mode/SeaDifficulty.h"

#include "app/config/RemoteConfig.h"
#include "battle/mode/difficulty/Handicaps.h"
#include "engine/data/DataTable.h"
#include "naval/combat/TessaronModeData.h"
#include "naval/combat/mode/SeaBattleSetup.h"
#include "naval/ships/growth/CircleComplexyManager.h"
#include "naval/ships/growth/UpgraderShip.h"
#include "player/ShipKind.h"

namespace Tessaron {

namespace {

struct ShortFight {
    int from = 0, to = 0;
    float seconds = 0;

    FIELDS(from, to, seconds)
};

struct SeaHandicaps : Handicaps {
    std::vector<ShortFight> fightsByWins;

    FIELDS_AFTER(Handicaps, fightsByWins)
};

const DataTable<SeaHandicaps> seaHandicaps("tables/sea-handicaps.json");

/// Every newcomer meets the shun, so that alone is changed.
void Apply(const Handicaps::Rows& rows, int number, const SourceShipsData& base, BattlePlayerData& side) {
    // Without a row for this number the side stays as it is.
    const auto* row = Handicaps::Find(rows, number);
    if (!row)
        return;
    row->FactorsOf(ShipKind::shun).ApplyTo(side.builderData.sourceData.shun, base.shun);
    row->ApplyTo(side.counterPeopleData, side.collectPeople);
}

BattlePlayerData Unranked(const TessaronModeData& data, const std::vector<GroupUnitInfo::Unit>& fleet,
                          Side side) {
    BattlePlayerData made = data.player;
    made.side = side;
    made.priceShips = data.priceShips;
    made.builderData.sourceData = data.ships;
    // The copied player may already name ships; what counts is the fleet, in its order.
    made.kindShips.clear();
    for (const auto& unit : fleet)
        made.kindShips.push_back(unit.id);
    return made;
}

void GrowShips(BattlePlayerData& side, const std::vector<GroupUnitInfo::Unit>& fleet) {
    for (const auto& kind : ShipKind::All())
        UpgraderShip::Customize(side.builderData.sourceData, kind.id,
                                FindBy(fleet, &GroupUnitInfo::Unit::id, kind.id));
}

/// The first win changes nothing yet.
float CollectFactorAt(int level) {
    const float easy = RemoteConfig::Float("ComplexyEasy_float");
    if (level <= 1)
        return easy;
    if (level >= RemoteConfig::Int("ComplexyMaxWin_int"))
        return RemoteConfig::Float("ComplexyHavy_float");
    // With 1.4 for easy and a step of 0.12, level 3 gives 1.4 - 2 * 0.12 = 1.16. The steps need
    // not end at the hard value: from the top level on, that is taken straight from the
    // configuration.
    return easy - RemoteConfig::Float("ComplexyStep_float") * static_cast<float>(level - 1);
}

} // namespace

BattlePlayerData SeaDifficulty::ForPlayer(const TessaronModeData& data, const SeaBattleSetup& setup) {
    auto side = Unranked(data, data.shipsPlayer1, Side::First);
    Apply(seaHandicaps->playerByLesson, setup.tutorial, data.ships, side);
    GrowShips(side, data.shipsPlayer1);
    return side;
}

BattlePlayerData SeaDifficulty::ForEnemy(const TessaronModeData& data, const SeaBattleSetup& setup) {
    auto side = Unranked(data, data.shipsPlayer2, Side::Second);
    GrowShips(side, data.shipsPlayer2);
    // The second side then keeps its grown ships, without handicaps or a stored pace.
    if (data.modePlay == ModePlay::EvE)
        return side;

    side.collectPeople.IntervalTakeResource = StoredDifficulty::TakeEnemyInterval(StoredAtSea());
    // A lesson has its own table and leaves the gathering factor as the tuning had it; elsewhere
    // wins choose the row and the stored level sets the factor.
    if (setup.IsLesson()) {
        Apply(seaHandicaps->enemyByLesson, setup.tutorial, data.ships, side);
    } else {
        Apply(seaHandicaps->enemyByWins, setup.stats.FightsWin, data.ships, side);
        side.collectPeople.precent01CollectPeople =
            CollectFactorAt(StoredDifficulty::EnemyLevel(StoredAtSea()));
    }
    return side;
}

float SeaDifficulty::SecondsOfFight(int wins, float usual) {
    const auto* row = Handicaps::Find(seaHandicaps->fightsByWins, wins);
    return row ? row->seconds : usual;
}

Waves::Rules SeaDifficulty::WavesAtSea() {
    return {.endingShare = 0.75f,
            .swings = {{140, 1.4f}, {160, 1}, {180, 1.6f}, {200, 0.9f}, {240, 1.6f}},
            .lastSwing = 1.8f,
            .isDeadlock = [](Waves::Colony first, Waves::Colony second) {
                // Lost cannons do not break a deadlock: two islands with equal house losses are in
                // one, whatever their scores.
                return first.lostHouses == second.lostHouses;
            }};
}

StoredDifficulty::Rules SeaDifficulty::StoredAtSea() {
    return {.levelsLostByDefeat = 1, .freshLevel = 0, .freshAfterAbsence = false, .countBattle = [] {
                CircleComplexyManager::My().SaveWin();
            }};
}

} // namespace Tessaron
