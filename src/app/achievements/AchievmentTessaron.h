#pragma once

#include "engine/core/Owned.h"
#include "foundation/achievements/AchievmentSimple.h"

#include <map>

class Game;
class User;

/// Knows what counts towards each achievement. Whoever has seen something that may count names the
/// achievement.
class AchievmentTessaron {
public:
    /// Makes the game's achievements anew from its store and from what is saved of them.
    static void Load(Game& game);
    /// Throws `std::invalid_argument` for two of one name.
    static void Init(const OwnedList<AchievmentSimple>& achievments);
    /// Logs an error for a name that no achievement has.
    static void Update(std::string_view nameAchievment, const User& user);

private:
    std::map<std::string, Ref<AchievmentSimple>, std::less<>> byName;
};
