/*
 * Describes the strategy map in two families of records. FightStats, LandedStats and ColorPlayer
 * carry numbers, by which GameDataSerializer writes and finds their members; the others list
 * theirs through FIELDS. MapStateMessage keeps its contents as one packed text, which WriteEntites
 * replaces and ReadEntites unpacks anew on each call.
 */
#pragma once

#include "naval/combat/messages/AwardSystem.h"
#include "naval/combat/messages/MapContent.h"
#include "naval/combat/messages/NavyData.h"
#include "naval/combat/packing/Package.h"

/// The state of the strategy map, and the statistics of what happens on it.
namespace Tessaron::StrategyMapData {

struct FightStats {
    int ComplexId = 0;
    // Members are found by number and not by place, so gaps do not matter. Changing a number would
    // lose the member in messages already written.
    std::vector<NavyData::ShipType> NavyDataFirst, NavyDataSecond;

    static constexpr std::tuple numbered{Numbered{1, &FightStats::ComplexId},
                                         Numbered{20, &FightStats::NavyDataFirst},
                                         Numbered{40, &FightStats::NavyDataSecond}};
};

struct LandedStats {
    int IDTerritory = 0;
    std::optional<DateTimeProto> LastActivity;
    std::vector<std::string> Players;

    static constexpr std::tuple numbered{Numbered{1, &LandedStats::IDTerritory},
                                         Numbered{2, &LandedStats::LastActivity},
                                         Numbered{3, &LandedStats::Players}};
};

struct ColorPlayer {
    std::optional<std::string> UserID;
    // Zero is left out of the numbered form, and this default puts it back on reading.
    int Color = 0;

    static constexpr std::tuple numbered{Numbered{1, &ColorPlayer::UserID}, Numbered{2, &ColorPlayer::Color}};
};

struct AttackInfo {
    std::optional<AwardSystem::ItemData> battle, autobattle;
    std::optional<NavyData::NavyDataMessage> navyfirstside, navysecondside;
    int chanceautobattle = 0;

    FIELDS(battle, autobattle, navyfirstside, navysecondside, chanceautobattle)
};

struct PlayerStrategyMap {
    std::string ID;
    int Color = 0;

    FIELDS(ID, Color)
};

struct ResultAttackTroop {
    float Amount = 0;
    bool Occupation = false;

    FIELDS(Amount, Occupation)
};

struct MapStateMessage {
    int ID = 0;
    int Version = 0;
    std::string Map; ///< The packed text of all contents.
    std::string Name;
    std::vector<std::string> Players;
    std::vector<PlayerStrategyMap> PlayersMap;

    // Replaces the whole map; to change one entry, read the contents, alter them and write them
    // all back.
    void WriteEntites(std::vector<MapContent> contents);
    /// Nothing for a map without contents. Throws `PackError`.
    std::optional<std::vector<MapContent>> ReadEntites() const;

    FIELDS(ID, Version, Map, Name, Players, PlayersMap)
};

} // namespace Tessaron::StrategyMapData
