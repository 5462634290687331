#pragma once

#include "engine/time/Routine.h"

/// Fills the world of quests for a player who has been loaded.
namespace Quests::InitWorld {

void Load(const std::string& idUser);
/// Asks every ten seconds until the server has told the key of the turret mode, and registers that.
Routine LoadKeyTurretMode(std::string id);

} // namespace Quests::InitWorld
