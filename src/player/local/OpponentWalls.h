#pragma once

#include "player/profile/BazaInfo.h"

/// The walls that a generated opponent gets.
namespace OpponentWalls {

using Structures = std::vector<BazaInfo::Structure>;

/// For beginners: one wall more, and the first one on another place, as far as places are free.
void ModifyStructureListBegin(Structures& structures, const std::string& maxWallKind);
/// Replaces all walls. On the way from one threshold to the next they turn into the stronger kind one by one.
void ModifyStructureList(Structures& structures, int experience);

} // namespace OpponentWalls
