#pragma once

#include "player/TroopRecord.h"

/// The kinds of troops, as saves and tables name them. The archers on a wall have a name of their own, and
/// so count as none of these.
namespace TroopKind {

// Those that lessons, heroes and walls ask for by name.
inline constexpr const char* TROOP1 = "troop1"; ///< Militia.
inline constexpr const char* TROOP2 = "troop2"; ///< Legion.
inline constexpr const char* TROOP3 = "troop3"; ///< Archers.
inline constexpr const char* TROOP4 = "troop4"; ///< Horsemen.
inline constexpr const char* TROOP5 = "troop5"; ///< Spearmen.
inline constexpr const char* TROOP6 = "troop6"; ///< Catapult.

/// Every kind, in the order of their ids.
const std::vector<TroopRecord>& All();
std::vector<std::string> Ids();

/// Null for any other text.
const TroopRecord* Find(std::string_view id);
/// A record without any trait for any other text.
const TroopRecord& Of(std::string_view id);
/// The place in `All`; -1 for any other text.
int IndexOf(std::string_view id);

} // namespace TroopKind

/// What a hit is made with; armour goes by these names.
namespace HitMaterial {

inline constexpr const char* sword = "sword";
inline constexpr const char* spear = "spear";
inline constexpr const char* swordHorsemen = "sword_horsemen";
inline constexpr const char* arrow = "arrow";
inline constexpr const char* ballstone = "ballstone";
inline constexpr const char* flame = "flame";

} // namespace HitMaterial
