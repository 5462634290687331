#pragma once

#include "player/fights/Verdict.h"

/// The stored step of difficulty, which wins raise and defeats and upgrades lower, and what else tells how
/// the player has fared lately.
namespace BattleCircle {

/// The step as the settings have it, or `whereAbsent`.
int StoredStep(int whereAbsent);
/// The step to use now: one lower than given, and 0 for a player who has not fought for five days. Notes
/// that he fights now.
int AgedStep(int step);

/// Draws count as defeats.
int DefeatsInARow();
/// The same without the battles that the player has given up.
int FoughtDefeatsInARow();

/// After a win the step is `stepAfterWin`. A defeat lowers it by two, and from eight on to six.
void Record(Verdict verdict, int stepAfterWin, bool givenUp = false);

/// Counts the fights since the last upgrade.
void CountFight();
int FightsSinceUpgrade();
/// An upgrade lowers the step by one, and the count begins anew.
void RecordUpgrade();

} // namespace BattleCircle
