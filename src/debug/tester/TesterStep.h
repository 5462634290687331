#pragma once

#include "engine/fields/Fields.h"

/// One step of a scenario of the full-game tester.
struct TesterStep {
    enum class Kind {
        // These wait for `event`, take a screenshot, and but for the last press the control tagged `element`.
        ButtonPress,
        TogglePress,
        TriggerPress,
        MakeScrTask,
        // These set the game up, and end the run.
        ClearServerCache,
        PrepareTestUser,
        RemovePlayer,
        InitGame,
        InitFastFight,
        FinishTest
    };

    int number = 0;
    Kind kind = Kind::ButtonPress;
    /// A screen that the game logs. Without one the step does not wait.
    std::string event;
    std::string element;
    /// Game seconds from the start of the step.
    float timeout = 0;
    /// The step presses after every `event`, until this one has come.
    std::string until;
    /// Whom `InitGame` signs in, if not the test's new user.
    std::string user;
    /// How `InitFastFight` lets the battles end.
    bool win = true;
    FIELDS(number, kind, event, element, timeout, until, user, win)

    bool WaitsForAScreen() const { return kind <= Kind::MakeScrTask; }
    /// Such as "step 4: lobby_opened lb_btn_tofight_1".
    std::string Describe() const;
    /// The steps of that scenario; null for an unknown name.
    static const std::vector<TesterStep>* OfScenario(const std::string& name);
};
