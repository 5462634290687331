#pragma once

#include "debug/tester/ScreenshotFolder.h"
#include "debug/tester/TesterStep.h"
#include "engine/time/Routine.h"

/// Plays the steps that wait for a screen. It listens all the time, so a step also sees what the press before
/// it has caused at once.
class StepPlayer : public Tracked {
public:
    explicit StepPlayer(ScreenshotFolder screenshots);

    /// Throws `std::runtime_error` where the screen does not come in time, or the control is not there.
    Routine Play(TesterStep step);

private:
    bool HasHeard(const std::string& event) const;
    void Press(const TesterStep& step);

    ScreenshotFolder screenshots;
    /// The screens that were logged since the last press or screenshot step.
    std::vector<std::string> heard;
};
