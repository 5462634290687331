#pragma once

#include "battle/mode/lessons/LessonScript.h"
#include "battle/mode/lessons/LessonSteps.h"

/// The two lessons on land.
class TutorialBattleTroops final : public LessonScript {
public:
    /// Prepares the field for the stage 1 or 2; any other stage has no script.
    TutorialBattleTroops(const Ref<Node>& overlayPattern, Ref<BattleTroopsMode> mode, int tutorialStage);

    /// Right after the battle has started. The enemy sleeps until the script wakes it.
    void Start();

private:
    void WriteFirstLesson();
    void WriteSecondLesson();
    /// Sends militia against the newest of the player's squads, if he has that many.
    void AnswerSquad(size_t squadsAtLeast);

    Ref<BattleTroopsMode> mode;
    LessonSteps steps;
};
