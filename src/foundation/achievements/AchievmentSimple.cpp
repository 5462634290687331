/*
 * Follows a score until it reaches its target.
 */
#include "foundation/achievements/AchievmentSimple.h"

void AchievmentSimple::Update(int score) {
    if (IsCompleted())
        return;
    StateData.currentScore = static_cast<float>(score);
    if (StateData.currentScore < data.targetScore)
        return;
    // Set before the event, so that a handler which calls `Update` again returns at once.
    StateData.isCompleted = true;
    onComplete.Raise(*this);
}
