#pragma once

#include "player/fights/Verdict.h"

#include <functional>

/// The stored step of difficulty, which wins raise and defeats and upgrades lower, and what else tells how
/// the player has fared lately. The enemy goes by what was fought: a battle that the player has given up
/// makes the next neither easier nor harder.
namespace BattleCircle {

int StoredStep();
int FoughtStep(int whereAbsent);
/// The step to use now: one lower than given, and 0 for a player who has not fought for five days. Notes
/// that he fights now.
int AgedStep(int given);

/// Draws count as defeats.
int DefeatsInARow();
int FoughtDefeatsInARow();

/// `stepAfterWin` answers the step that follows one. A defeat lowers it by two, and from eight on to six.
void Record(Verdict verdict, const std::function<int(int)>& stepAfterWin, bool givenUp = false);

/// Counts the fights since the last upgrade.
void CountFight(bool givenUp);
int FoughtSinceUpgrade();
/// An upgrade lowers the step by one, and the count begins anew.
void RecordUpgrade();

} // namespace BattleCircle
