#pragma once

#include "engine/data/DataRecords.h"
#include "engine/paint/Sprites.h"
#include "engine/scene/TemplateName.h"
#include "engine/text/Localization.h"
#include "player/profile/BazaInfo.h"

/// All that is said of one kind of wall: a file of `data/kinds/walls`.
struct WallRecord : DataRecord {
    NameIn<Localization> name;
    SpriteName portrait;
    TemplateName look, fall; ///< The wall, and the effect of its end.

    float health = 0;
    int wood = 0, citizens = 0; ///< What it takes to build.
    int buildSeconds = 0;
    int boostPrice = 0; ///< The gold for skipping the whole of that time.

    int fromExperience = 0; ///< Opponents have it once the player has this much.
    int paysExperience = 0; ///< For a fight against an opponent who has it.

    FIELDS(id, name, portrait, look, fall, health, wood, citizens, buildSeconds, boostPrice, fromExperience,
           paysExperience)
};

/// The kinds of walls, and the walls that a generated opponent gets.
namespace WallKinds {

using Structures = std::vector<BazaInfo::Structure>;

/// Weakest first: in the order of their ids, in which they are built.
const std::vector<WallRecord>& All();
/// Null for anything but a wall.
const WallRecord* Find(std::string_view id);
/// Throws `std::out_of_range` for anything but a wall.
const WallRecord& Named(std::string_view id);

/// For beginners: one wall more, and the first one on another place, as far as places are free.
void ModifyStructureListBegin(Structures& structures, const std::string& maxWallKind);
/// Replaces all walls. On the way from one threshold to the next they turn into the stronger kind one by one.
void ModifyStructureList(Structures& structures, int experience);

} // namespace WallKinds
