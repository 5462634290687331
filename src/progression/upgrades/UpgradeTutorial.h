#pragma once

#include "engine/time/RoutineTask.h"

class Turn;

/// Leads the player through the first upgrade with tips: give it parts, fill the slot with the last, buy the
/// rank. A step whose goal is reached already is passed. Whoever has no gold left is sent to earn some.
class UpgradeTutorial : public Tracked {
public:
    struct Goals {
        std::function<int()> partsMissing; ///< Of the slot that is to be filled.
        std::function<bool()> canPay;      ///< For the rank of a slot that is full.
        std::function<bool()> rankIsBought;
    };

    Event<> onBegun, onRankBought, onFinished;

    /// Begins on the next frame.
    explicit UpgradeTutorial(Goals goals) : goals(std::move(goals)), task(StartTask(Teach())) {}

    bool IsOver() const { return goals.rankIsBought(); }

private:
    Routine Teach();
    Routine ShowUntil(Ref<const Turn> turn, std::string tip, std::function<bool()> reached);

    Goals goals;
    Task task;
};
