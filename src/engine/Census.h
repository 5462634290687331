#pragma once

#include <iosfwd>
#include <string>

/// How much is alive in the engine. Two that are taken at the same point of two rounds show what a round
/// leaves behind. Compare with one taken after the first round, which fills pools and makes the globals.
struct Census {
    int nodes = 0, components = 0, tasks = 0, timers = 0, tweens = 0, handlers = 0;

    static Census Take();

    bool operator==(const Census&) const = default;
    /// "nodes 12, components 30, tasks 1, timers 0, tweens 2, handlers 41"
    std::string ToString() const;
};

std::ostream& operator<<(std::ostream& out, const Census& census);
