/*
 * Gives the part kinds shared names; being plain pointers, they must be compared as strings and
 * not with `==` on each other.
 */
#pragma once

/// The kinds of parts that troops are upgraded with.
namespace PartTypes {

inline constexpr const char* attack = "attack";
inline constexpr const char* defence = "defence";
inline constexpr const char* captured = "captured";
inline constexpr const char* speed = "speed";
inline constexpr const char* reload = "reload";
// `PartRules::ConvertPartIDtoSlotName` leads all five armour kinds to the same slot.
inline constexpr const char* armorMilitia = "armorMilitia";
inline constexpr const char* armorArcher = "armorArcher";
inline constexpr const char* armorSpearmen = "armorSpearmen";
inline constexpr const char* armorHorsesword = "armorHorsesword";
inline constexpr const char* armorLegion = "armorLegion";

} // namespace PartTypes
