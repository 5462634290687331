#pragma once

#include "player/leaderboard/LeaderboardMulty.h"
#include "player/profile/FlagStats.h"

struct FlagScore : FlagStats {
    void Copy(const FlagScore& user) { *this = user; }
};

/// The invented players that fill the local leaderboard.
namespace Rivals {

using Board = LeaderboardMulty<FlagScore>;

/// The rivals of `tables/scores.csv`, one for each score, and the player. Empty where that table is missing.
Board LoadBoard(const FlagStats& player);

/// Commas inside double quotes belong to the field, and so does a quote after a backslash.
std::vector<std::string> SplitCSVLine(std::string_view line);

/// On a board of fewer than twenty, everybody but the player gains points, once in twelve hours at most.
void UpdateTop20Scores(Board& board, const std::string& playerID);

} // namespace Rivals
