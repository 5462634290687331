#pragma once

#include "engine/data/DataRecords.h"
#include "engine/paint/Sprites.h"
#include "engine/scene/TemplateName.h"
#include "engine/text/Localization.h"

/// All that is said of one kind of wall: a file of `data/kinds/walls`.
struct WallRecord : DataRecord {
    NameIn<Localization> name;
    SpriteName portrait;
    TemplateName look, fall; ///< The wall, and the effect of its end.

    float health = 0;
    int wood = 0, citizens = 0; ///< What it takes to build.
    int buildSeconds = 0;
    int boostPrice = 0; ///< The gold for skipping the whole of that time.

    /// Past this much of the player's, his opponents change to it, wall by wall. They never get the last
    /// kind.
    int fromExperience = 0;
    int paysExperience = 0; ///< For a fight against an opponent who has it.

    FIELDS(id, name, portrait, look, fall, health, wood, citizens, buildSeconds, boostPrice, fromExperience,
           paysExperience)
};

/// The kinds of walls, as saves name them.
namespace WallKind {

/// Weakest first: in the order of their ids, in which they are built.
const std::vector<WallRecord>& All();
/// Null for anything but a wall.
const WallRecord* Find(std::string_view id);
/// Throws `std::out_of_range` for anything but a wall.
const WallRecord& Named(std::string_view id);

} // namespace WallKind
