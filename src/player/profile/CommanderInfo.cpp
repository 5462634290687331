/*
 * Stores and restores the player's profile, either whole or one member at a time as JSON text. The
 * order of visits in `Fields` is the order of the keys in the stored text, with those of
 * `PersonalInfo` last. Each setter replaces its whole member, so nothing of the former content is
 * merged in.
 */
#include "player/profile/CommanderInfo.h"

#include "engine/fields/HandMade.h"

void CommanderInfo::Statistics::Fields(FieldVisitor& v) {
    VISIT(v, CountRace, CountWinRace, GlobalMapPos, FightsStart, FightsDraw, FightsFinish, FightsWin,
          FightsFail, BazaUpgradesStart, BazaUpgradesFinish, BazaUpgradesUseBoost, ViewRewardAds, ShipED,
          ShipPL, TroopsED, TroopsPL, BuildingED, CannonsED, WallsED, HexMapWinBattle, HexMapFailBattle,
          HexMapBattle);
    // An empty list is stored as null, unlike the lists passed to VISIT.
    NullWhenEmpty(v, "ShipFavorite", ShipFavorite);
}

void CommanderInfo::Fields(FieldVisitor& v) {
    VISIT(v, Stats, Fleet, AttackShips, Baza, PartsShip, Payments, DalyDeals, TotalArmySize,
          ArmySettlementHex, CurrentLevelHexmap);
    // The VISIT calls are split around the fields that need null, because gathering them in one
    // place would change the key order that the test of the stored profile compares.
    NullWhenEmpty(v, "LastLoadHexmap", LastLoadHexmap);
    VISIT(v, TransactionHistory);
    NullWhenEmpty(v, "GachaUserJson", GachaUserJson);
    // This `Fields` hides the one of the base, so without the explicit call the ID, name,
    // experience and money would not be stored.
    PersonalInfo::Fields(v);
}

void CommanderInfo::AddParts(const std::vector<PartShipData>& parts) {
    // A kind that is listed twice counts twice: a stack of 3 that gets entries of 2 and 4 ends at
    // 9.
    for (const auto& part : parts)
        if (auto* stack = FindPart(part.ID))
            stack->Count += part.Count;
}

std::string CommanderInfo::BazaJson() const {
    return ToJson(Baza);
}

std::string CommanderInfo::FleetJson() const {
    return ToJson(Fleet);
}

std::string CommanderInfo::AttackJson() const {
    return ToJson(AttackShips);
}

std::string CommanderInfo::PartsShipJson() const {
    return ToJson(PartsShip);
}

std::string CommanderInfo::StatsJson() const {
    return ToJson(Stats);
}

std::string CommanderInfo::DalyDealsJson() const {
    return ToJson(DalyDeals);
}

void CommanderInfo::SetBazaJson(std::string_view json) {
    // Parsing ends before the assignment, so a broken text throws while the old base is still in
    // place. The other setters work the same way.
    Baza = ParseOrEmpty<BazaInfo>(json);
}

void CommanderInfo::SetFleetJson(std::string_view json) {
    Fleet = ParseOrEmpty<FleetInfo>(json);
}

void CommanderInfo::SetAttackJson(std::string_view json) {
    AttackShips = ParseOrEmpty<std::vector<std::string>>(json);
}

void CommanderInfo::SetPartsShipJson(std::string_view json) {
    PartsShip = ParseOrEmpty<std::vector<PartShipData>>(json);
}

void CommanderInfo::SetStatsJson(std::string_view json) {
    Stats = ParseOrEmpty<Statistics>(json);
}

void CommanderInfo::SetDalyDealsJson(std::string_view json) {
    // Parsing an empty text would give an empty object and forget which offers were shown or
    // purchased. The `::` is needed because the member of the same name hides the type.
    if (!json.empty())
        DalyDeals = ParseOrEmpty<::DalyDeals>(json);
}
