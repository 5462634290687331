#pragma once

#include <array>

/// The kinds of ships, as saves and tables name them.
namespace Tessaron::ShipKind {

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
inline constexpr const char* aerocarrier = "aerocarrier"; ///< It is not sold, and has no pool.

inline constexpr std::array all{shun,     occupier, ironclad, corvette, kamikaze, pyro,       remtoksmall,
                                boarding, frig,     linkor,   mortar,   ram,      aerocarrier};

} // namespace Tessaron::ShipKind

/// The tags of the parts that ships tell apart.
namespace Tessaron::PartTag {

inline constexpr const char* bodyship = "bodyship";     ///< A hull.
inline constexpr const char* colonywall = "colonywall"; ///< The shore of an island.
inline constexpr const char* wall = "wall";             ///< What every kind steers round.

} // namespace Tessaron::PartTag
