#pragma once

#include "engine/scene/Node.h"
#include "screens/lessons/Tutor.h"

class SettlementManager;
struct CommanderInfo;
struct SettlementManagerState;
struct VillageLesson;

/// Teaches a new player in three stages how his village works: the first wall; workers and a recruit; gate,
/// stores and cards. How far he has come is part of the settlement's save.
class SettlementTutorialManager : public Tutor {
public:
    Required<SettlementManager> manager;
    /// Points at the button that finishes the first wall for gold.
    Required<Node> handOfBoost;

    SettlementTutorialManager() : Tutor(Page::Village) {}

    void Fields(FieldVisitor& v) override;
    void Start() override;
    void Update() override;

    /// At each showing of the page. Starts that stage unless it was started last.
    void StartStage(int number);
    /// Whether there is something to tell now, without another `StartStage`.
    bool IsRunning() const { return turn || Next(); }
    /// Whether he was told of something that he had left undone, since the page was shown.
    bool HasReminded() const { return reminder; }
    /// Whether the stage that is pending in such a village would go on if its player came.
    static bool IsWaiting(const SettlementManagerState& village, const CommanderInfo& player);

protected:
    bool CanBeFollowed(const TipBase&) const override { return true; }
    bool IsNeeded() const override { return true; }

private:
    Routine GoThroughStage(int number);
    TutorialStep StepOf(const VillageLesson& lesson);
    /// Whether the next lesson may begin.
    bool IsTurnOf(const VillageLesson& lesson) const;
    /// Whether he has left it undone, and is told so in this visit.
    bool IsReminder(const VillageLesson& lesson) const;
    /// Whether he could do it now, and has not closed its tip.
    bool IsLeft(const VillageLesson& lesson) const;
    bool IsNewcomer() const;
    /// A lesson waits while he has a wall's panel open.
    bool IsAtPanel() const;
    void OnTold(const VillageLesson& lesson);
    void Reach(std::pair<int, int> stageAndStep);

    int lastRunedStage = -1;
    const VillageLesson* turn = nullptr; ///< The lesson that the stage has come to. Null while it waits.
    // Since the page was shown.
    const VillageLesson* reminder = nullptr;
    bool hasTaught = false;
};
