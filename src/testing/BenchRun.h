#pragma once

#include <functional>
#include <string>
#include <vector>

/// One run of a bench, as a row of a table: `CHECK(run.Faults() == "")`.
struct BenchRun {
    /// The caption of a debug button or control, which is waited for; or seconds to let pass; or something
    /// that has to come true.
    struct Step {
        std::string caption;
        double seconds = 0;
        std::function<bool()> condition;

        Step(const char* caption) : caption(caption) {}
        Step(double seconds) : seconds(seconds) {}
        Step(std::string what, std::function<bool()> condition)
            : caption(std::move(what)), condition(std::move(condition)) {}
    };

    std::string scene;
    std::vector<Step> steps;
    /// Pieces of lines that the console gets, in this order.
    std::vector<std::string> lines = {};
    /// How long a condition may take, and the lines after the last step.
    double atMostSeconds = 7;

    /// Plays the scene in a headless game of its own, and tells what did not happen. Empty if all did.
    std::string Faults() const;
};

/// Steps that wait for the scene to look some way. Only what is switched on counts.
namespace Expect {

/// Some label reads exactly so, or none does.
BenchRun::Step Shows(const std::string& text);
BenchRun::Step Hides(const std::string& text);
/// A node of that name is there, or is not.
BenchRun::Step Has(const std::string& node);
BenchRun::Step Lacks(const std::string& node);
/// A finger can reach that control, or cannot: the way to tell whether its window is open.
BenchRun::Step Offers(const std::string& caption);
BenchRun::Step Withholds(const std::string& caption);

} // namespace Expect
