#pragma once

#include "engine/time/RoutineTask.h"

/// Leads the player through the first upgrade with tips: use a part, fill the slot, buy the rank. A step
/// whose goal is reached already is passed.
class UpgradeTutorial : public Tracked {
public:
    struct Goals {
        std::function<bool()> slotIsFull, rankIsBought;
    };

    Event<> onBegun, onRankBought, onFinished;

    /// Begins on the next frame.
    UpgradeTutorial(Event<const std::string&>& onUsePart, Goals goals);

private:
    Routine Teach();
    Routine ShowUntil(std::string tip, std::function<bool()> reached);

    Goals goals;
    bool usedPart = false;
    Task task;
};
