#pragma once

#include "battle/mode/lessons/LessonSteps.h"
#include "battle/mode/lessons/TutorialTrainer.h"
#include "engine/scene/Node.h"

/// The script of one of the two lessons, laid over an ordinary battle: hints, waits for what the player has
/// to do, and moves of the enemy. It ends with the battle, and never ends the battle itself.
class TutorialBattleTroops final : public Tracked {
public:
    /// Prepares the field for the stage 1 or 2; any other stage has no script.
    TutorialBattleTroops(const Ref<Node>& overlayPattern, Ref<BattleTroopsMode> mode, int tutorialStage);

    /// Right after the battle has started. The enemy sleeps until the script wakes it.
    void Start();

private:
    using Tip = TutorialTrainer::Tip;

    void WriteFirstLesson();
    void WriteSecondLesson();
    void Add(Tip tip) { trainer->tasks.push_back(std::move(tip)); }
    /// Sends militia against the newest of the player's squads, if he has that many.
    void AnswerSquad(size_t squadsAtLeast);

    Ref<BattleTroopsMode> mode;
    LessonSteps steps;
    Owned<TutorialTrainer> trainer;
    Task answer;
};
