#pragma once

#include "player/profile/GroupUnitInfo.h"

struct HeroTeam;
struct TroopData;

/// Turns the ranks of a troop's slots into numbers: those the upgrade screen shows, and those it fights with.
namespace UpgraderTroop {

inline constexpr const char* attack = "attack";
inline constexpr const char* defence = "defence";
inline constexpr const char* captured = "captured";
inline constexpr const char* speed = "speed";
inline constexpr const char* rotate = "rotate";
inline constexpr const char* explosion = "explosion";
inline constexpr const char* armor = "armor";
inline constexpr const char* reload = "reload";

/// From `baseValue` at rank 0 to `maxValue` at rank 100. Higher ranks give nothing more.
float CalcLinearValue(int rank, float baseValue, float maxValue);

/// What a slot is worth at a rank, given the kind's numbers before any upgrade.
float GetSlotValue(std::string_view unitId, std::string_view nameSlot, int currentRank,
                   const TroopData& data);
/// The number that a slot starts from.
float BaseValue(const TroopData& data, std::string_view slotName, std::string_view troopKind);

/// Applies the unit's ranks, then the heroes that are in battle. Without a unit nothing changes.
void Customize(TroopData& data, const GroupUnitInfo::Unit* unit, const HeroTeam* team);

bool IsPartName(std::string_view idShip, std::string_view namePart);

} // namespace UpgraderTroop
