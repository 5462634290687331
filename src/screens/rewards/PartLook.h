#pragma once

#include "engine/paint/Sprites.h"
#include "engine/text/Localization.h"

/// How a kind of troop part is shown, the same in box, dock, backpack and cards.
struct PartLook {
    std::string tag; ///< The id of the part.
    NameIn<Localization> name, desc, rares;
    Color rareColor; ///< In which its rarity is written.
    SpriteName prevewImage;

    FIELDS(tag, name, desc, rares, rareColor, prevewImage)

    /// From `tables/part-looks.json`, whatever the letter case. A part without a row is logged once, and
    /// shown with its id and the icon "scrap".
    static PartLook Of(const std::string& id);
    static std::string Icon(const std::string& id) { return Of(id).prevewImage; }
};
