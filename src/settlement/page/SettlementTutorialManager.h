#pragma once

#include "screens/lessons/Tutor.h"

class SettlementManager;
struct CommanderInfo;
struct SettlementManagerState;

/// Teaches a new player in three stages how his village works: the first wall; workers and a recruit; gate,
/// stores and cards. A stage lists its lessons, and how far he has come is part of the settlement's save.
class SettlementTutorialManager : public Tutor {
public:
    Required<SettlementManager> manager;

    SettlementTutorialManager() : Tutor(Page::Village) {}

    void Fields(FieldVisitor& v) override;
    void Start() override;
    void Update() override;

    /// Starts stage 1, 2 or 3 unless it was started last.
    void StartStage(int number);
    /// Whether there is something to tell now, without another `StartStage`.
    bool IsRunning() const { return HasNext(); }
    /// Whether the stage that is pending in such a village would go on if its player came.
    static bool IsWaiting(const SettlementManagerState& village, const CommanderInfo& player);

protected:
    bool CanBeFollowed(const TipBase&) const override { return true; }
    bool IsNeeded() const override { return true; }

private:
    std::vector<TutorialStep> StepsOf(int stage);
    /// From the panel on which the first wall is built until it stands.
    std::vector<TutorialStep> StepsOfFirstWall();
    void MakeWay() const;
    void Reach(std::pair<int, int> stageAndStep);
    bool IsInView() const;

    int lastRunedStage = -1;
    bool hasTaught = false; ///< Since the village came into view.
};
