#pragma once

#include <map>
#include <string>
#include <vector>

/// Finds controls that a player can use but hardly hit, because another control of their page lies over a
/// third of them.
class CoveredControls {
public:
    /// A line for each that has been covered for over a second, as far as the looks since then tell.
    std::vector<std::string> Look();

private:
    /// By the line, when it was first true.
    std::map<std::string, double> since;
};
