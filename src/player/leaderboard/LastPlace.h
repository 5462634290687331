#pragma once

/// The place that the player had when he last saw the leaderboard.
namespace LastPlace {

void Store(int place);
int Stored(int whereAbsent = 0);

} // namespace LastPlace
