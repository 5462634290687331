#pragma once

#include <functional>
#include <string>

/// A random identifier such as "1b4e28ba-2fa1-41d2-883f-0016d3cca427". `below(n)` answers one of 0 to n - 1.
std::string NewGuid(const std::function<int(int)>& below);
