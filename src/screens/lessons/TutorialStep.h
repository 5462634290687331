#pragma once

#include <functional>
#include <limits>
#include <string>

/// A thing that a new player is to do, and the tip that tells him. Its questions are asked whenever its turn
/// may have come, and for as long as its tip is shown. One without a tip is only reported.
struct TutorialStep {
    std::string tip;                    ///< The tag of its `Dialogue` or `Tip`.
    std::function<std::string()> words; ///< Their key, where they are not always the tip's own.
    std::function<bool()> canBeDone = [] { return true; };
    std::function<bool()> isDone = [] { return false; };
    double delay = 1;
    double seconds = std::numeric_limits<double>::infinity(); ///< The tip goes by itself after them.
    std::string event, metric;                                ///< Reported when it is told.
    std::function<void()> onTold;                             ///< As the tip comes into view.
    std::function<void()> then;                               ///< Once he has closed the tip.
};
