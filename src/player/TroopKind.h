#pragma once

#include <array>
#include <string_view>

/// The kinds of troops, as saves and tables name them. The archers on a wall have a name of their own, and
/// so count as none of these.
namespace TroopKind {

inline constexpr const char* TROOP1 = "troop1"; ///< Militia.
inline constexpr const char* TROOP2 = "troop2"; ///< Legion.
inline constexpr const char* TROOP3 = "troop3"; ///< Archers.
inline constexpr const char* TROOP4 = "troop4"; ///< Horsemen.
inline constexpr const char* TROOP5 = "troop5"; ///< Spearmen.
inline constexpr const char* TROOP6 = "troop6"; ///< Catapult.

inline constexpr std::array all{TROOP1, TROOP2, TROOP3, TROOP4, TROOP5, TROOP6};

/// The place in `all`; -1 for any other text.
constexpr int IndexOf(std::string_view kind) {
    for (size_t i = 0; i < all.size(); ++i)
        if (kind == all[i])
            return static_cast<int>(i);
    return -1;
}

constexpr bool Shoots(std::string_view kind) {
    return kind == TROOP3 || kind == TROOP6;
}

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
