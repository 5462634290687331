#pragma once

#include "engine/fields/NameIn.h"
#include "engine/paint/Sprites.h"
#include "engine/text/Localization.h"

namespace Tessaron {

/// How a kind of ship is shown, the same on every screen.
struct ShipLook {
    std::string kind;
    NameIn<Localization> localizeKey;
    SpriteName preview, previewEnemy;

    FIELDS(kind, localizeKey, preview, previewEnemy)

    /// From `tables/ship-looks.json`, whatever the letter case. Null for a kind without a row.
    static const ShipLook* Of(std::string_view kind);
    /// The name in capitals.
    std::string Title() const;
};

} // namespace Tessaron
