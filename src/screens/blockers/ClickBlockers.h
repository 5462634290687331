#pragma once

#include <string>

/// Keeps taps from the map and the settlement while a pop-up holds a name here. The blockers are the markers
/// tagged "Block3DHexMap" and "Block3D". Names are counted and not callers: two pop-ups of one name count
/// once.
namespace ClickBlockers {

/// Does nothing for an empty name, or while one of the two markers is not registered.
void EnableBlockClick3D(const std::string& nameBlocker);
void DisableBlockClick3D(const std::string& nameBlocker);
/// Lets go of all names, for when their pop-ups have been taken away.
void Clear();

} // namespace ClickBlockers
