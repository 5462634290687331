#pragma once

#include "player/deals/DalyDeals.h"
#include "player/deals/TransactionsHistory.h"
#include "player/profile/BazaInfo.h"
#include "player/profile/GroupUnitInfo.h"
#include "player/profile/PartShipData.h"
#include "player/profile/PersonalInfo.h"

/// The player's profile: one object that the server, the user and the screens share and change in place.
/// Its lists grow and may be replaced, so keep the id of a unit, stack or place, never a pointer to it.
struct CommanderInfo : PersonalInfo {
    struct Statistics {
        int CountRace = 0;
        int CountWinRace = 0;
        int GlobalMapPos = 0;
        int FightsStart = 0;
        int FightsDraw = 0;
        int FightsFinish = 0;
        int FightsWin = 0;
        int FightsFail = 0;
        int BazaUpgradesStart = 0;
        int BazaUpgradesFinish = 0;
        int BazaUpgradesUseBoost = 0;
        int ViewRewardAds = 0;
        int ShipED = 0;
        int ShipPL = 0;
        int TroopsED = 0;
        int TroopsPL = 0;
        int BuildingED = 0;
        int CannonsED = 0;
        int WallsED = 0;
        int HexMapWinBattle = 0;
        int HexMapFailBattle = 0;
        int HexMapBattle = 0;
        std::vector<int> ShipFavorite;

        bool operator==(const Statistics&) const = default;

        void Fields(FieldVisitor& v);
    };

    Statistics Stats;
    FleetInfo Fleet;
    std::vector<std::string> AttackShips;
    BazaInfo Baza;
    std::vector<PartShipData> PartsShip;
    int Payments = 0;
    int TotalPay = 0; ///< Of this run only: it is not stored.
    ::DalyDeals DalyDeals;
    int TotalArmySize = 0;
    int ArmySettlementHex = 0;
    int CurrentLevelHexmap = 0;
    std::string LastLoadHexmap;
    TransactionsHistory TransactionHistory;
    std::string GachaUserJson; ///< The card inventory as of the last save.

    CommanderInfo() = default;
    /// Explicit, so that nobody works on a copy by accident.
    explicit CommanderInfo(const CommanderInfo&) = default;
    CommanderInfo(CommanderInfo&&) = default;
    CommanderInfo& operator=(CommanderInfo&&) = default;

    /// Null where the player has no stack of that kind.
    PartShipData* FindPart(std::string_view id) { return FindBy(PartsShip, &PartShipData::ID, id); }
    /// Kinds that the player has no stack for are lost.
    void AddParts(const std::vector<PartShipData>& parts);

    // Single members as JSON. An empty text sets an empty member, a broken one throws `JsonError`.
    std::string BazaJson() const;
    std::string FleetJson() const;
    std::string AttackJson() const;
    std::string PartsShipJson() const;
    std::string StatsJson() const;
    std::string DalyDealsJson() const;
    void SetBazaJson(std::string_view json);
    void SetFleetJson(std::string_view json);
    void SetAttackJson(std::string_view json);
    void SetPartsShipJson(std::string_view json);
    void SetStatsJson(std::string_view json);
    /// Here an empty text changes nothing.
    void SetDalyDealsJson(std::string_view json);

    void Fields(FieldVisitor& v);
};
