#pragma once

#include "engine/scene/Node.h"

class ColonyUpgrade;
class DownMenuUI;
class SettlementManager;
class Workshop;

/// Walks a new player through the base in three stages: the first wall; workers and a recruit; gate, stores
/// and cards. Its progress is part of the settlement's save, so a stage that was cut short goes on where it
/// stopped.
class SettlementTutorialManager : public Component {
public:
    Required<SettlementManager> manager;

    /// The page sets these two before the first stage. A bench has no menu.
    Ref<::ColonyUpgrade> ColonyUpgrade;
    Ref<DownMenuUI> DownMenu;

    void Fields(FieldVisitor& v) override;
    void Start() override;
    void Update() override;

    /// Brings back the roll button and the gate button, and starts stage 1, 2 or 3 unless it was started
    /// last.
    void StartStage(int number);
    /// Whether a stage has steps to come without another `StartStage`.
    bool IsRunning() const { return currentTask && currentTask->Running(); }
    static void VisibleGachaButtons(bool visible);

private:
    Routine RunStage(int number);
    Routine TeachWalls();
    Routine LeadToFirstWall();
    Routine GuideFirstBuild();
    Routine GuideFirstBoost();
    /// While the panel is held it cannot be closed, and no other place can be selected.
    void HoldBuildPanel();
    void ReleaseBuildPanel();
    Routine TeachWork();
    Routine TeachStores();

    /// Until the tip is closed, or what it asks for is done or has become impossible.
    Routine ShowTip(int stage, int step, float delay = 0);
    /// Reports a step of the running stage to the analytics.
    void Report(int step) const;
    /// Reports the step, and shows its tip, if it can be followed, with the two buttons out of the way. Only
    /// the gate button returns.
    Routine Teach(int step, float delay);
    void EndStage();
    void FreePlayer();
    void SetTabsUsable(bool usable);
    int& Step() const;

    Ref<RoutineTask> currentTask;
    int lastRunedStage = -1;
    bool holdsTabs = false, holdsBackpack = false;
    /// Guides the first build, beside the routine of stage 1.
    Task tutorial;
};
