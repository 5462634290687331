#pragma once

/// The tags of the parts that ships tell apart.
namespace Tessaron::PartTag {

inline constexpr const char* bodyship = "bodyship";     ///< A hull.
inline constexpr const char* colonywall = "colonywall"; ///< The shore of an island.
inline constexpr const char* wall = "wall";             ///< What every kind steers round.

} // namespace Tessaron::PartTag
