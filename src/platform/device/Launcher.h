#pragma once

#include <string>
#include <vector>

/// Starts helper programs of the desktop without a shell, and does not wait for them.
class Launcher {
public:
    /// False when the program, the first argument, cannot be started.
    bool Start(std::vector<std::string> arguments);

private:
    std::vector<int> children;
};
