#pragma once

#include "player/profile/BazaInfo.h"

/// The kinds of walls, and the walls that a generated opponent gets.
namespace WallKinds {

using Structures = std::vector<BazaInfo::Structure>;

struct Kind {
    std::string id;
    int fromExperience = 0;
    int buildSeconds = 0;
    int boostPrice = 0;

    FIELDS(id, fromExperience, buildSeconds, boostPrice)
};

/// Throws `std::out_of_range` for anything but a wall.
const Kind& Named(std::string_view id);

/// For beginners: one wall more, and the first one on another place, as far as places are free.
void ModifyStructureListBegin(Structures& structures, const std::string& maxWallKind);
/// Replaces all walls. On the way from one threshold to the next they turn into the stronger kind one by one.
void ModifyStructureList(Structures& structures, int experience);

} // namespace WallKinds
