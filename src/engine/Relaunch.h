#pragma once

#include <any>
#include <optional>

/// Lets a scene that plays itself have the program start again, on the same saves and calendar. The scene
/// sets `wish` and quits the loop.
struct Relaunch {
    enum class Wish {
        None,
        Orderly,
        /// What the engine saves as it ends is lost. Only saves that are kept in memory can be treated so.
        Abrupt
    };

    Wish wish = Wish::None;
    /// Whatever the scene leaves here, it finds here after the next start.
    std::any memory;
    /// What was left of `--seconds` at this start.
    std::optional<double> secondsLeft;
};
