#pragma once

#include "player/fights/Verdict.h"

#include <functional>

/// The stored step of difficulty, which wins raise and defeats and upgrades lower, and what else tells how
/// the player has fared lately. A battle that he has given up counts for none of it: it makes the next enemy
/// neither weaker nor stronger.
namespace BattleCircle {

int Step(int whereAbsent);
/// The step to use now: one lower than given, and 0 for a player who has not fought for five days. Notes
/// that he fights now.
int AgedStep(int given);
/// Draws count as defeats.
int DefeatsInARow();
int FightsSinceUpgrade();

/// `stepAfterWin` answers the step that follows one. A defeat lowers it by two, and from eight on to six.
void Record(Verdict verdict, const std::function<int(int)>& stepAfterWin, bool givenUp = false);
/// An upgrade lowers the step by one.
void RecordUpgrade();

} // namespace BattleCircle
