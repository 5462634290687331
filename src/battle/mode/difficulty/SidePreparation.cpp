#include "battle/mode/difficulty/SidePreparation.h"

#include "app/config/RemoteConfig.h"
#include "battle/mode/BattleSetup.h"
#include "battle/mode/BattleTroopsModeData.h"
#include "battle/mode/difficulty/Handicaps.h"
#include "battle/mode/difficulty/StoredDifficulty.h"
#include "battle/sides/RandomElements.h"
#include "engine/data/DataTable.h"
#include "platform/Console.h"
#include "player/GameData.h"
#include "player/cards/GachaUser.h"
#include "player/fights/BattleCircle.h"
#include "progression/troops/UpgraderTroop.h"

namespace {

using Units = std::vector<GroupUnitInfo::Unit>;

const DataTable<Handicaps> handicaps("tables/handicaps.json");

constexpr int heroesInBattle = 3;

void Apply(const Handicaps::Rows& rows, int number, const SourceTroopsData& base,
           OrvikBattlePlayerData& side) {
    const auto* row = Handicaps::Find(rows, number);
    if (!row)
        return;
    auto& troops = side.builderData.sourceData;
    for (const auto& kind : TroopKind::Ids()) {
        const auto& factors = row->FactorsOf(kind);
        TroopData troop = *troops.GetData(kind);
        troop.Melee().damage *= factors.damage;
        troop.Missile().mass *= factors.damage;
        factors.ApplyTo(troop, *base.GetData(kind));
        troops.SetData(kind, std::move(troop));
    }
    row->ApplyTo(side.counterPeopleData, side.collectPeople);
    if (row->resetsLevel)
        StoredDifficulty::SetLevel(0);
}

/// Copies of the player's heroes, some of the idle ones sent to battle. For the enemy all are idle.
HeroTeam DrawHeroes(Side side) {
    HeroTeam team;
    const auto user = The<GameData>().Objects.Get<GachaUser>();
    if (!user)
        return team;
    const auto& owned = user->Heroes().List;
    int drawn = 0;
    for (const auto& hero : GetRandomElements(owned, owned.size())) {
        auto& place = team.List.emplace_back(std::make_shared<HeroCard>(*hero))->Place;
        if (side == Side::Second || place == HeroPlace::None)
            place = drawn++ < heroesInBattle ? HeroPlace::Battle : HeroPlace::None;
    }
    return team;
}

OrvikBattlePlayerData Muster(const BattleTroopsModeData& data, const Units& units, Side side) {
    OrvikBattlePlayerData made = data.player;
    made.side = side;
    made.priceUnits = data.prices;
    made.kindUnits.clear();
    for (const auto& unit : units)
        made.kindUnits.push_back(unit.id);

    const HeroTeam heroes = DrawHeroes(side);
    for (const auto& hero : heroes.List)
        if (hero->Place == HeroPlace::Battle)
            made.castleStrength *= hero->GetWallArmorAddMultiplier();
    auto& troops = made.builderData.sourceData = data.troops;
    for (const auto& kind : TroopKind::Ids()) {
        TroopData troop = *troops.GetData(kind);
        UpgraderTroop::Customize(troop, FindBy(units, &GroupUnitInfo::Unit::id, kind), &heroes);
        troops.SetData(kind, std::move(troop));
    }
    made.wallArchers = troops.GetData(TroopKind::TROOP3);
    return made;
}

float CollectFactor(int level) {
    const float easy = RemoteConfig::Float("ComplexyEasy_float");
    const int topLevel = RemoteConfig::Int("ComplexyMaxWin_int");
    const float factor = level >= topLevel
                             ? RemoteConfig::Float("ComplexyHavy_float")
                             : easy - RemoteConfig::Float("ComplexyStep_float") * static_cast<float>(level);
    Console::Info("{}", easy);
    Console::Info("{}", topLevel);
    Console::Info("precent01CollectPeople:  {}", factor);
    return factor;
}

} // namespace

OrvikBattlePlayerData SidePreparation::ForPlayer(const BattleTroopsModeData& data, const BattleSetup& setup) {
    auto side = Muster(data, data.troopsPlayer1, Side::First);
    Apply(handicaps->playerByLesson, setup.tutorial, data.troops, side);
    return side;
}

OrvikBattlePlayerData SidePreparation::ForEnemy(const BattleTroopsModeData& data, const BattleSetup& setup) {
    auto side = Muster(data, data.troopsPlayer2, Side::Second);
    if (data.modePlay == ModePlay::EvE)
        return side;
    side.collectPeople.IntervalTakeResource = StoredDifficulty::TakeEnemyInterval();
    if (setup.IsLesson()) {
        Apply(handicaps->enemyByLesson, setup.tutorial, data.troops, side);
    } else {
        Apply(handicaps->enemyByWins, setup.stats.FightsWin, data.troops, side);
        const int level = StoredDifficulty::EnemyLevel();
        side.collectPeople.precent01CollectPeople = CollectFactor(level);
        Apply(handicaps->enemyByLevel, level, data.troops, side);
        Apply(handicaps->enemyByDefeats, BattleCircle::DefeatsInARow(), data.troops, side);
    }
    return side;
}
