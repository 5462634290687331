#pragma once

#include "battle/mode/lessons/LessonStepsBase.h"
#include "battle/mode/lessons/TutorialTrainer.h"
#include "engine/scene/Node.h"

namespace Tessaron {

class TessaronMode;

/// The script of one of the two lessons at sea, laid over an ordinary battle: hints, waits for what the
/// player has to do, and moves of the enemy. It ends with the battle, and never ends the battle itself.
class TutorialTessaron final : public LessonStepsBase {
public:
    /// Any other stage than 1 or 2 has no script.
    TutorialTessaron(const Ref<Node>& overlayPattern, Ref<TessaronMode> mode, int tutorialStage);

    /// Right after the battle has started.
    void Start();

private:
    using Tip = TutorialTrainer::Tip;

    void WriteFirstLesson();
    void WriteSecondLesson();
    void Add(Tip tip) { trainer->tasks.push_back(std::move(tip)); }
    void Stop();

    /// The enemy launches shuns side by side, paid for by the lesson; with `pause` all his ships then stand.
    Routine MakeBuildShip(Vec3 position, int count, bool pause);
    Routine MakePauseShip(Side side);
    Routine MakeUnpauseShip(Side side);

    Routine ValidBuildShip(std::string kind);
    static Routine ValidDestroyBuildingOnIsland(Side side);
    /// Until the side has that many ships fewer than now.
    static Routine ValidDestroyShip(int count, Side side);

    Ref<TessaronMode> mode;
    Owned<TutorialTrainer> trainer;
    Task answer;
};

} // namespace Tessaron
