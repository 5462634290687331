#pragma once

#include "player/ShipRecord.h"

/// The kinds of ships, as saves and tables name them.
namespace ShipKind {

// Those that the rules of the sea ask for by name.
inline constexpr const char* shun = "shun";
inline constexpr const char* occupier = "occupier";
inline constexpr const char* ironclad = "ironclad";
inline constexpr const char* corvette = "corvette";
inline constexpr const char* kamikaze = "kamikaze";
inline constexpr const char* pyro = "pyro";
inline constexpr const char* remtoksmall = "remtoksmall"; ///< The repair ship.
inline constexpr const char* boarding = "boarding";
inline constexpr const char* frig = "frig";
inline constexpr const char* linkor = "linkor";
inline constexpr const char* mortar = "mortar";
inline constexpr const char* ram = "ram";
inline constexpr const char* aerocarrier = "aerocarrier"; ///< It is not sold, and has no record.

/// Every kind that is sold, in the order in which the player gets them.
const std::vector<ShipRecord>& All();
std::vector<std::string> Ids();

/// Case does not count. Null for any other text.
const ShipRecord* Find(std::string_view id);
/// The same, but a record without any trait for any other text.
const ShipRecord& Of(std::string_view id);

} // namespace ShipKind
