#pragma once

#include "battle/mode/lessons/TutorialTrainer.h"
#include "engine/scene/Node.h"

class BattleModeBase;
class UnitsBuilderRender;

/// The script of a lesson, laid over an ordinary battle on land or at sea: hints, waits for what the player
/// has to do, and moves of the enemy. It ends with the battle, and never ends the battle itself.
class LessonScript : public Tracked {
protected:
    using Tip = TutorialTrainer::Tip;

    /// The hints that point at a card find it on `bar`.
    LessonScript(const Ref<Node>& overlayPattern, BattleModeBase& battle, const Ref<UnitsBuilderRender>& bar);

    void Add(Tip tip) { trainer->tasks.push_back(std::move(tip)); }
    void Play();
    /// Tells the analytics that the player has come so far.
    static void SaveEvent(const std::string& step);

    /// A move of the enemy that runs beside the script.
    Task answer;

private:
    Ref<UnitsBuilderRender> bar;
    Owned<TutorialTrainer> trainer;
};
