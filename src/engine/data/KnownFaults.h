#pragma once

#include <map>
#include <string>

/// What the running data check has found wrong in each file so far. A broken file that many others need is
/// read once, instead of again for each of them.
struct KnownFaults {
    bool checking = false;
    std::map<std::string, std::string> first; ///< The first fault of a file, by its path.
};
