/*
 * Builds a side from a copy of the battle's data: `Muster` puts in heroes and upgrades, then
 * `Apply` lays the matching handicap rows over the result. The player gets at most one row, by
 * lesson. The enemy gets one for its lesson, or else up to three, by wins, level and defeats.
 * These follow one another, so their order decides which value stays where two rows set the same
 * one.
 */
#include "battle/mode/difficulty/SidePreparation.h"

#include "battle/mode/BattleTroopsModeData.h"
#include "battle/mode/difficulty/Difficulty.h"
#include "battle/mode/difficulty/Handicaps.h"
#include "battle/sides/RandomElements.h"
#include "player/GameData.h"
#include "player/cards/GachaUser.h"
#include "progression/troops/UpgraderTroop.h"

namespace {

using Units = std::vector<GroupUnitInfo::Unit>;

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
        // Speed and damage multiply what is there, so rows build on each other: damage factors of
        // 0.5 and 0.8 leave 0.4. Capture and health are worked out afresh from `base`, so a later
        // row that sets them replaces both the upgraded value and that of an earlier row.
        troop.Melee().damage *= factors.damage;
        troop.Missile().mass *= factors.damage;
        factors.ApplyTo(troop, *base.GetData(kind));
        troops.SetData(kind, std::move(troop));
    }
    row->ApplyTo(side.counterPeopleData, side.collectPeople);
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
        // The card is copied because its `Place` may change below, and the user's own card must
        // keep its place.
        auto& place = team.List.emplace_back(std::make_shared<HeroCard>(*hero))->Place;
        // The list comes in random order, so the first three counted here are a random pick. A
        // player's hero that already has a place keeps it and uses up none of the three.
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

    // Drawn once and kept: the heroes that strengthen the castle must be the same ones that
    // `Customize` gets below.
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
    // Read after the loop, so that the archers on the wall get the customized numbers.
    made.wallArchers = troops.GetData(TroopKind::TROOP3);
    return made;
}

} // namespace

OrvikBattlePlayerData SidePreparation::ForPlayer(const BattleTroopsModeData& data,
                                                 const Difficulty& difficulty) {
    auto side = Muster(data, data.troopsPlayer1, Side::First);
    Apply(Handicaps::OnLand().playerByLesson, difficulty.lesson, data.troops, side);
    return side;
}

OrvikBattlePlayerData SidePreparation::ForEnemy(const BattleTroopsModeData& data,
                                                const Difficulty& difficulty) {
    auto side = Muster(data, data.troopsPlayer2, Side::Second);
    if (data.modePlay == ModePlay::EvE)
        return side;
    const Handicaps& table = Handicaps::OnLand();
    side.collectPeople.IntervalTakeResource = difficulty.secondsPerItem;
    if (difficulty.IsLesson()) {
        Apply(table.enemyByLesson, difficulty.lesson, data.troops, side);
    } else {
        Apply(table.enemyByWins, difficulty.wins, data.troops, side);
        // Overwrites a `collectFactor` from the wins row, while the level and defeats rows below
        // may still replace this one.
        side.collectPeople.precent01CollectPeople = difficulty.collectFactor;
        Apply(table.enemyByLevel, difficulty.level, data.troops, side);
        Apply(table.enemyByDefeats, difficulty.defeats, data.troops, side);
    }
    return side;
}
