#pragma once

#include "engine/paint/Sprites.h"
#include "platform/Console.h"
#include "platform/storage/Settings.h"

/// The faces of the player and of their opponents.
namespace AvatarPictures {

inline constexpr const char* standard = "user_avatar1";

/// The portrait of that name, or the standard one: for a name that comes from a stored record.
SpriteName Known(const std::string& name);

/// The face that this opponent had last time; the last ten are remembered. A new one gets one of the first
/// four pictures, of the first eight from a player's score of 500, and of all from 1000.
SpriteName OfOpponent(const std::string& playerName, int playerScore,
                      const std::vector<SpriteName>& pictures);

/// An empty record where none is stored. A damaged one is logged and counts as none.
template <class Record> Record ReadRecord(std::string_view key) {
    const auto text = The<Settings>().GetText(key);
    const auto record = text.empty() ? Record() : FromSmallJson<Record>(text);
    if (!record)
        Console::Error("The stored record \"{}\" is damaged", key);
    return record.value_or(Record());
}

} // namespace AvatarPictures
