#pragma once

#include <string>
#include <vector>

/// One run of a bench, as a row of a table: `CHECK(run.Faults() == "")`.
struct BenchRun {
    /// The caption of a debug button or control, which is waited for; or seconds to let pass.
    struct Step {
        std::string caption;
        double seconds = 0;

        Step(const char* caption) : caption(caption) {}
        Step(double seconds) : seconds(seconds) {}
    };

    std::string scene;
    std::vector<Step> steps;
    /// Pieces of lines that the console gets, in this order.
    std::vector<std::string> lines = {};
    /// How long the lines may take after the last step.
    double atMostSeconds = 7;

    /// Plays the scene in a headless game of its own, and tells what did not happen. Empty if all did.
    std::string Faults() const;
};
