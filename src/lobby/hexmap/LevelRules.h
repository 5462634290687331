#pragma once

#include "engine/scene/Node.h"

namespace Orvik::Hexmap {

/// What is wrong with the template of that level, a line for each fault. `./play --check` asks this of every
/// level.
std::vector<std::string> FaultsOfLevel(const Node& level, int number);

} // namespace Orvik::Hexmap
